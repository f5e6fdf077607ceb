import { ROOMS, type Connection } from './connection';

/** Who hears what is new in the chat and on the wall. */
export function socialEvents(connection: Connection): void {
  for (const room of ROOMS) {
    connection.on(`social:${room}:join`, () => void connection.rooms.add(room));
    connection.on(`social:${room}:leave`, () => void connection.rooms.delete(room));
  }
}
