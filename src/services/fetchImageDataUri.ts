import { api } from './api';

const IMAGE_TIMEOUT_MS = 8000;

/** A picture that the server shows to its owner alone: image views send no token, so it becomes a data address. */
export async function fetchImageDataUri(address: string, signal?: AbortSignal): Promise<string> {
  const { data, headers } = await api.get(address, {
    signal,
    timeout: IMAGE_TIMEOUT_MS,
    responseType: 'arraybuffer',
    // Whoever shows pictures has something else to show in their place.
    tellsOwnErrors: true,
  });
  const [type] = String(headers['content-type'] ?? 'image/png').split(';');
  const bytes = Array.from(new Uint8Array(data as ArrayBuffer), (byte) => String.fromCharCode(byte));
  return `data:${type};base64,${btoa(bytes.join(''))}`;
}
