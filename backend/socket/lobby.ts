import type { Service } from '../service';
import type { Connection } from './connection';

/** Who waits for a table, and the tables to which players are called. */
export function lobbyEvents(connection: Connection, { lobbyNews, openTables, queue }: Service): void {
  const { playerId } = connection;
  connection.on('queue:stats:request', () => lobbyNews.tell(playerId, 'queue'));
  connection.on('liquidity:counts:request', () => lobbyNews.tell(playerId, 'counts'));

  connection.on('open-table:get', ({ openTableId }, answer) => {
    const openTable = openTables.read(openTableId);
    answer({ ok: openTable !== null, openTable });
  });
  connection.on('open-table:join', ({ openTableId }, answer) => {
    answer(openTables.join(playerId, openTableId, connection.session));
    // Only now: a search is confirmed before it ends in a game.
    queue.meet(playerId);
  });
}
