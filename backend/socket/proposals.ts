import type { Service } from '../service';
import type { Connection } from './connection';

export function proposalEvents(connection: Connection, { proposals }: Service): void {
  const { playerId } = connection;
  proposals.remind(playerId);
  connection.on('match:accept', ({ gameId }) => proposals.accept(playerId, gameId));
  connection.on('match:decline', ({ gameId }) => proposals.decline(playerId, gameId));
}
