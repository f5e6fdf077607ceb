package com.pedravox.apkinstaller

import android.content.Context
import android.content.pm.PackageInfo
import android.content.pm.PackageManager
import android.content.pm.Signature
import android.os.Build
import java.io.File
import java.security.MessageDigest

/** Throws unless the file is exactly the expected one, and a newer build of this very app. */
internal fun checkApk(context: Context, file: File, sha256: String, versionCode: Long) {
  if (sha256Of(file) != sha256) throw refusal("SHA256")
  val packages = context.packageManager
  val found = packages.getPackageArchiveInfo(file.path, SIGNERS) ?: throw refusal("PACKAGE")
  val installed = packages.getPackageInfo(context.packageName, SIGNERS)
  if (found.packageName != installed.packageName) throw refusal("PACKAGE")
  if (versionCodeOf(found) != versionCode || versionCode <= versionCodeOf(installed)) throw refusal("VERSION")
  val signers = signersOf(found)
  if (signers.isEmpty() || signers != signersOf(installed)) throw refusal("CERT")
}

private fun sha256Of(file: File): String {
  val digest = MessageDigest.getInstance("SHA-256")
  file.forEachBlock { chunk, count -> digest.update(chunk, 0, count) }
  return digest.digest().joinToString("") { "%02x".format(it) }
}

/** The newer flag is not understood for files on every Android that the app runs on. */
@Suppress("DEPRECATION")
private const val SIGNERS = PackageManager.GET_SIGNATURES

@Suppress("DEPRECATION")
private fun signersOf(info: PackageInfo): Set<Signature> = info.signatures?.toSet().orEmpty()

@Suppress("DEPRECATION")
private fun versionCodeOf(info: PackageInfo): Long =
  if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.P) info.longVersionCode else info.versionCode.toLong()
