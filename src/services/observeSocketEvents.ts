import { asRecord } from '../utils/readFields';
import { observeSocket } from './socket';

/** Hears the server's events on whatever socket. A payload that is no record reads as an empty one. */
export const observeSocketEvents = (
  handlers: Readonly<Record<string, (payload: ReturnType<typeof asRecord>) => void>>,
): (() => void) =>
  observeSocket((socket) => {
    const listeners = Object.entries(handlers).map(
      ([event, handle]) => [event, (payload: unknown) => handle(asRecord(payload))] as const,
    );
    listeners.forEach(([event, hear]) => socket.on(event, hear));
    return () => listeners.forEach(([event, hear]) => socket.off(event, hear));
  });
