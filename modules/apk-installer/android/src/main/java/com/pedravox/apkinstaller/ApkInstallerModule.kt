package com.pedravox.apkinstaller

import android.Manifest
import android.content.Context
import android.content.Intent
import android.content.pm.PackageManager
import android.net.Uri
import android.os.Build
import android.os.UserManager
import android.provider.Settings
import expo.modules.kotlin.exception.CodedException
import expo.modules.kotlin.exception.Exceptions
import expo.modules.kotlin.functions.Coroutine
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition
import kotlinx.coroutines.Dispatchers
import kotlinx.coroutines.withContext
import java.io.File

/** The codes are those that `src/updates/model/apkInstallPhase.ts` has words for. */
internal fun refusal(code: String) = CodedException(code, "The package was not installed: $code", null)

/**
 * Loads a newer package of this app and hands it to the system, if it is the expected one. Asynchronous functions start
 * on one thread, in the order of their calls: only they touch `download`.
 */
class ApkInstallerModule : Module() {
  private val context: Context
    get() = appContext.reactContext ?: throw Exceptions.ReactContextLost()

  private var download: ApkDownload? = null

  private var isInFront = true

  /** The system's question to the player, who is in another app: Android would open no screen over that one. */
  @Volatile
  private var question: Intent? = null

  override fun definition() = ModuleDefinition {
    Name("ApkInstaller")
    Events("onDownloadProgress", "onInstallStatus")

    Function("getInstallerInfo") {
      val isDeclared = isPermissionDeclared()
      mapOf(
        "available" to !isInstallingForbidden(),
        "packageName" to context.packageName,
        "sdkInt" to Build.VERSION.SDK_INT,
        "permissionDeclared" to isDeclared,
        "canRequestPackageInstalls" to (isDeclared && mayInstall())
      )
    }

    AsyncFunction("download") Coroutine { url: String, size: Long ->
      download?.cancel()
      val next = ApkDownload(url, size, File(context.cacheDir, "apk-update"))
      download = next
      withContext(Dispatchers.IO) {
        next.run { bytes -> sendEvent("onDownloadProgress", mapOf("bytesRead" to bytes, "bytesTotal" to size)) }
      }
    }

    AsyncFunction("cancelDownload") {
      download?.cancel()
      question = null
    }

    AsyncFunction("validateAndInstall") Coroutine { sha256: String, versionCode: Long ->
      val loaded = download ?: throw refusal("INSTALL")
      withContext(Dispatchers.IO) {
        val file = loaded.loadedFile()
        try {
          checkApk(context, file, sha256, versionCode)
          installApk(
            context,
            file,
            isCancelled = { loaded.isCancelled },
            confirm = { screen -> !loaded.isCancelled && ask(screen) },
            onLaterStatus = { status -> sendEvent("onInstallStatus", mapOf("status" to status)) }
          )
        } finally {
          file.delete()
        }
      }
    }

    AsyncFunction("openUnknownAppSourcesSettings") {
      val activity = appContext.currentActivity ?: throw Exceptions.MissingActivity()
      val ownPackage = Uri.parse("package:${context.packageName}")
      activity.startActivity(Intent(Settings.ACTION_MANAGE_UNKNOWN_APP_SOURCES, ownPackage))
    }

    OnActivityEntersForeground {
      isInFront = true
      question?.let { ask(it) }
    }

    OnActivityEntersBackground {
      isInFront = false
    }
  }

  /** Runs, like all that touches `isInFront`, on the main thread. False when there is nowhere to ask. */
  private fun ask(screen: Intent): Boolean {
    val activity = appContext.currentActivity ?: return false
    question = if (isInFront) null else screen
    if (isInFront) activity.startActivity(screen)
    return true
  }

  /** By whoever manages the device. */
  private fun isInstallingForbidden(): Boolean {
    val user = context.getSystemService(Context.USER_SERVICE) as UserManager
    return user.hasUserRestriction(UserManager.DISALLOW_INSTALL_APPS) ||
      user.hasUserRestriction(UserManager.DISALLOW_INSTALL_UNKNOWN_SOURCES) ||
      (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q &&
        user.hasUserRestriction(UserManager.DISALLOW_INSTALL_UNKNOWN_SOURCES_GLOBALLY))
  }

  private fun isPermissionDeclared(): Boolean =
    context.packageManager
      .getPackageInfo(context.packageName, PackageManager.GET_PERMISSIONS)
      .requestedPermissions
      ?.contains(Manifest.permission.REQUEST_INSTALL_PACKAGES) == true

  private fun mayInstall(): Boolean =
    Build.VERSION.SDK_INT < Build.VERSION_CODES.O || context.packageManager.canRequestPackageInstalls()
}
