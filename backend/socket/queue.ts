import { readWish } from '../matchmaking/wish';
import type { Service } from '../service';
import type { Connection } from './connection';

export function queueEvents(connection: Connection, { players, queue }: Service): void {
  const { playerId } = connection;
  queue.welcome(playerId);
  connection.onClosed(() => {
    if (!players.isConnected(playerId)) queue.miss(playerId);
  });

  connection.on('queue:join', (payload) => {
    const refusal = queue.join(playerId, readWish(payload));
    if (refusal) return connection.send('queue:error', refusal);
    connection.send('queue:joined', {});
    // Only now: a search is confirmed before it ends in a game.
    queue.meet(playerId);
  });
  connection.on('queue:leave', () => queue.leave(playerId));
}
