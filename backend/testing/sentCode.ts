import type { Backend } from '../startBackend';

/** The code of the newest message to a phone or an address. */
export function sentCode(backend: Backend, to: string): string {
  const code = /\b\d{6}\b/.exec(backend.service.inbox.read(to)[0]?.text ?? '')?.[0];
  if (!code) throw new Error(`No code was sent to ${to}`);
  return code;
}
