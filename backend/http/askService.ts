import { ApiError } from './errors';

const TIMEOUT_MS = 5000;

/** Asks a service elsewhere. When it fails, the player hears the apology and may try again. */
export async function askService(url: string, apology: string, init?: RequestInit): Promise<unknown> {
  try {
    const reply = await fetch(url, { ...init, signal: AbortSignal.timeout(TIMEOUT_MS) });
    if (reply.ok) return await reply.json();
  } catch {
    // Not reached, too slow or not understood: for the player it is all one.
  }
  throw new ApiError(503, 'TEMPORARILY_UNAVAILABLE', apology);
}
