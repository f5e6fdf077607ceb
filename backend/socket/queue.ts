import { fillWithComputers } from '../matchmaking/computerTable';
import { readWish } from '../matchmaking/wish';
import type { Service } from '../service';
import type { Connection } from './connection';

export function queueEvents(connection: Connection, service: Service): void {
  const { players, queue, openTables } = service;
  const { playerId } = connection;
  /** The lobby may be open on another device too. */
  const tellOthers = () => players.send(playerId, 'queue:sync', {}, (other) => other !== connection);

  queue.welcome(playerId);
  connection.onClosed(() => {
    if (!players.isConnected(playerId)) queue.miss(playerId);
  });

  connection.on('queue:join', (payload) => {
    const { background, cardSearchId } = payload;
    const refusal = queue.join(playerId, readWish(payload), {
      background: background === true,
      // The lobby always sends the field.
      isAtTable: background === undefined,
      session: connection.session,
      cardSearchId: typeof cardSearchId === 'string' ? cardSearchId : undefined,
    });
    if (refusal) return connection.send('queue:error', refusal);
    const openTable = openTables.noticeFor(playerId);
    connection.send('queue:joined', openTable ? { openTable } : {});
    // Only now: a search is confirmed before it ends in a game.
    queue.meet(playerId);
    if (queue.find(playerId)) tellOthers();
  });

  connection.on('queue:leave', () => {
    queue.leave(playerId);
    tellOthers();
  });

  connection.on('queue:background', (_payload, answer) => answer({ background: queue.hide(playerId) }));

  connection.on('queue:fill-with-bot', () => fillWithComputers(service, playerId));
}
