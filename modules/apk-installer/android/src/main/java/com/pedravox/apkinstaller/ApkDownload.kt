package com.pedravox.apkinstaller

import android.system.ErrnoException
import android.system.OsConstants
import java.io.File
import java.io.IOException
import java.io.InputStream
import java.io.OutputStream
import java.net.HttpURLConnection
import java.net.URL
import javax.net.ssl.HttpsURLConnection

private const val TIMEOUT_MS = 20_000
private const val CHUNK_BYTES = 64 * 1024

/** One package on its way into the app's own cache. A new one starts from nothing. */
internal class ApkDownload(private val url: String, private val size: Long, private val folder: File) {
  @Volatile
  var isCancelled = false
    private set

  @Volatile
  private var loaded: File? = null

  fun cancel() {
    isCancelled = true
  }

  fun loadedFile(): File = loaded ?: throw refusal("SIZE")

  fun run(onProgress: (bytes: Long) -> Unit) {
    folder.deleteRecursively()
    folder.mkdirs()
    // An earlier download may still be ending: each has a file of its own.
    val file = File.createTempFile("update", ".apk", folder)
    try {
      fetch { input -> file.outputStream().use { output -> copy(input, output, onProgress) } }
      loaded = file
    } catch (failure: IOException) {
      val isFull = (failure.cause as? ErrnoException)?.errno == OsConstants.ENOSPC
      throw refusal(if (isFull) "ENOSPC" else "NETWORK")
    } finally {
      if (loaded == null) file.delete()
    }
  }

  private fun fetch(read: (InputStream) -> Unit) {
    val connection = URL(url).openConnection() as? HttpsURLConnection ?: throw refusal("UNSAFE_URL")
    // The app has checked this address, and none that it may lead to.
    connection.instanceFollowRedirects = false
    connection.connectTimeout = TIMEOUT_MS
    connection.readTimeout = TIMEOUT_MS
    connection.setRequestProperty("Accept-Encoding", "identity")
    try {
      if (connection.responseCode != HttpURLConnection.HTTP_OK) throw refusal("NETWORK")
      connection.inputStream.use(read)
    } finally {
      connection.disconnect()
    }
  }

  private fun copy(input: InputStream, output: OutputStream, onProgress: (bytes: Long) -> Unit) {
    val chunk = ByteArray(CHUNK_BYTES)
    var bytes = 0L
    var percent = 0L
    while (true) {
      if (isCancelled) throw refusal("CANCELLED")
      val count = input.read(chunk)
      if (count < 0) break
      bytes += count
      if (bytes > size) throw refusal("SIZE")
      output.write(chunk, 0, count)
      if (bytes * 100 / size > percent) {
        percent = bytes * 100 / size
        onProgress(bytes)
      }
    }
    if (bytes != size) throw refusal("SIZE")
  }
}
