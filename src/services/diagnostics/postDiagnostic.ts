const UPLOAD_TIMEOUT_MS = 3000;

/** Posts a JSON text that must not tell who sent it; gives the status, or null when no answer came in time. */
export async function postDiagnostic(address: string, body: string): Promise<number | null> {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), UPLOAD_TIMEOUT_MS);
  try {
    const reply = await fetch(address, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      credentials: 'omit',
      signal: controller.signal,
      body,
    });
    return reply.status;
  } catch {
    return null;
  } finally {
    clearTimeout(timer);
  }
}

export const isSuccessStatus = (status: number | null): boolean =>
  status !== null && status >= 200 && status < 300;
