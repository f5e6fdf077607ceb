import type { Backend } from '../startBackend';

/** The token in the link of the newest message to an address. */
export function sentToken(backend: Backend, to: string): string {
  const token = /token=([\w-]+)/.exec(backend.service.inbox.read(to)[0]?.text ?? '')?.[1];
  if (!token) throw new Error(`No link was sent to ${to}`);
  return token;
}
