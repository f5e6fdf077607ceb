// randomUUID is missing on pages that are not served over https.
export const randomUuid = (): string | null => globalThis.crypto?.randomUUID?.() ?? null;

export const randomBytes = (count: number): Uint8Array => {
  const bytes = new Uint8Array(count);
  if (globalThis.crypto) return globalThis.crypto.getRandomValues(bytes);
  return bytes.map(() => Math.floor(Math.random() * 256));
};
