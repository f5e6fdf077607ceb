import type { Service } from '../service';
import { ROOMS, type Connection } from './connection';

/** An app reads the list while it is on its way here: what was written in between is on neither side. */
const ARRIVAL_MS = 10_000;

/** Who hears what is new in the chat and on the wall. */
export function socialEvents(connection: Connection, { clock, social }: Service): void {
  for (const room of ROOMS) {
    connection.on(`social:${room}:join`, () => {
      connection.rooms.add(room);
      if (social[room].hasNewsSince(clock.now() - ARRIVAL_MS)) connection.send(`social:${room}:changed`, {});
    });
    connection.on(`social:${room}:leave`, () => void connection.rooms.delete(room));
  }
}
