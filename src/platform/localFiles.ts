import { File, Paths } from 'expo-file-system';

interface FormFile {
  uri: string;
  mime: string;
  filename: string;
}

export const localFileExists = async (uri: string): Promise<boolean> => new File(uri).exists;

/** Deletes what the app has written for itself. A picture at its original place is the player's, and stays. */
export function deleteCachedFile(uri: string): void {
  if (!uri.startsWith(Paths.cache.uri)) return;
  try {
    new File(uri).delete();
  } catch {
    // The system has cleared the cache before.
  }
}

/** The platform reads the file as the form goes out. */
export async function appendFileToForm(
  form: FormData,
  name: string,
  { uri, mime, filename }: FormFile,
): Promise<void> {
  form.append(name, { uri, type: mime, name: filename } as unknown as Blob);
}
