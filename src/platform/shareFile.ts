import { requireOptionalNativeModule } from 'expo';
import { File, Paths } from 'expo-file-system';

interface SharedFile {
  /** Where the file is fetched from, without credentials. */
  address: string;
  filename: string;
  mime: string;
  title: string;
}

interface ShareSheet {
  shareAsync: (uri: string, options: { mimeType: string; dialogTitle: string }) => Promise<void>;
}

const sheet = requireOptionalNativeModule<ShareSheet>('ExpoSharing');

async function shareWith(
  { shareAsync }: ShareSheet,
  { address, filename, mime, title }: SharedFile,
): Promise<boolean> {
  const copy = new File(Paths.cache, filename);
  try {
    await File.downloadFileAsync(address, copy, { idempotent: true });
  } catch (failure) {
    if ((failure as { code?: unknown }).code === 'ERR_UNABLE_TO_DOWNLOAD') return false;
    throw failure;
  }
  await shareAsync(copy.uri, { mimeType: mime, dialogTitle: title });
  return true;
}

/**
 * Opens the system's share sheet for a file of the web; false where the server refuses the file.
 * Null in builds without the package expo-sharing: React Native's own sheet takes only text.
 */
export const shareFile = sheet && ((file: SharedFile) => shareWith(sheet, file));
