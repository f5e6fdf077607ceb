package com.pedravox.apkinstaller

import android.app.PendingIntent
import android.content.BroadcastReceiver
import android.content.Context
import android.content.Intent
import android.content.pm.PackageInstaller
import android.os.Build
import kotlinx.coroutines.CompletableDeferred
import java.io.File
import java.io.IOException

/** Hears from the system how an installation goes on. */
class InstallStatusReceiver : BroadcastReceiver() {
  override fun onReceive(context: Context, intent: Intent) {
    listener?.invoke(intent)
  }

  companion object {
    @Volatile
    internal var listener: ((Intent) -> Unit)? = null
  }
}

/**
 * Hands the file to the system. Returns its first word: mostly that it asks the player, for which `confirm` opens its
 * screen. What follows goes to `onLaterStatus`.
 */
internal suspend fun installApk(
  context: Context,
  file: File,
  isCancelled: () -> Boolean,
  confirm: (screen: Intent) -> Boolean,
  onLaterStatus: (status: String) -> Unit
): String {
  val firstStatus = CompletableDeferred<String>()
  val installer = context.packageManager.packageInstaller
  val options = PackageInstaller.SessionParams(PackageInstaller.SessionParams.MODE_FULL_INSTALL)
  options.setAppPackageName(context.packageName)
  options.setSize(file.length())
  try {
    val id = installer.createSession(options)
    InstallStatusReceiver.listener = { status ->
      if (status.getIntExtra(PackageInstaller.EXTRA_SESSION_ID, -1) == id) {
        val text = statusText(status, confirm)
        if (!firstStatus.complete(text)) onLaterStatus(text)
      }
    }
    installer.openSession(id).use { session ->
      copyInto(session, file)
      if (isCancelled()) {
        session.abandon()
        throw refusal("CANCELLED")
      }
      session.commit(statusSender(context, id).intentSender)
    }
  } catch (failure: IOException) {
    // The package lies in the cache already: what is missing is the room for the system's own copy.
    throw refusal("STORAGE")
  }
  return firstStatus.await()
}

private fun copyInto(session: PackageInstaller.Session, file: File) {
  try {
    session.openWrite("update.apk", 0, file.length()).use { output ->
      file.inputStream().use { input -> input.copyTo(output) }
      session.fsync(output)
    }
  } catch (failure: IOException) {
    session.abandon()
    throw failure
  }
}

private fun statusSender(context: Context, id: Int): PendingIntent {
  // The system adds the status to it.
  val mutable = if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.S) PendingIntent.FLAG_MUTABLE else 0
  val receiver = Intent(context, InstallStatusReceiver::class.java)
  return PendingIntent.getBroadcast(context, id, receiver, PendingIntent.FLAG_UPDATE_CURRENT or mutable)
}

private fun statusText(status: Intent, confirm: (screen: Intent) -> Boolean): String =
  when (status.getIntExtra(PackageInstaller.EXTRA_STATUS, PackageInstaller.STATUS_FAILURE)) {
    PackageInstaller.STATUS_SUCCESS -> "success"
    PackageInstaller.STATUS_PENDING_USER_ACTION ->
      if (isConfirmOpened(status, confirm)) "awaiting-user" else "confirm-blocked"
    PackageInstaller.STATUS_FAILURE_ABORTED -> "aborted"
    PackageInstaller.STATUS_FAILURE_BLOCKED -> "blocked"
    PackageInstaller.STATUS_FAILURE_STORAGE -> "storage"
    else -> "failed"
  }

@Suppress("DEPRECATION")
private fun isConfirmOpened(status: Intent, confirm: (screen: Intent) -> Boolean): Boolean =
  try {
    status.getParcelableExtra<Intent>(Intent.EXTRA_INTENT)?.let(confirm) == true
  } catch (failure: RuntimeException) {
    false
  }
