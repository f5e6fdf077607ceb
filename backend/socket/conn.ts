/*
 * Answers pings, and announces on attaching that it does so.
 */
import type { Connection } from './connection';

export function connEvents(connection: Connection): void {
  connection.on('conn:ping', (_payload, answer) => answer({ ok: true }));
  connection.send('conn:capabilities', { pingAck: true });
}
