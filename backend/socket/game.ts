import { entryNews } from '../match/entryNews';
import { matchResult } from '../match/matchResult';
import { tableView } from '../match/tableView';
import type { Service } from '../service';
import type { Connection, Payload } from './connection';

/** An event that a shaky line delivers twice draws one tile; the client sends at most one a second. */
const DRAW_GAP_MS = 500;

export function gameEvents(connection: Connection, { matches, players, clock }: Service): void {
  const { playerId } = connection;
  const matchOf = ({ gameId }: Payload) => matches.find(gameId, playerId);

  /** To this connection alone: the player's other ones have seen the table. */
  const showTable = (payload: Payload, fullSync: boolean): void => {
    const match = matchOf(payload);
    // Named, for it can arrive when the player sits at the next table.
    const refuse = (reason: object) => connection.send('game:error', { gameId: payload.gameId, ...reason });
    if (!match) return refuse({ message: 'Game not found' });
    if (players.isConnected(playerId)) match.enter(playerId);
    if (!match.hasBegun && match.winnerTeam === null) return connection.send(...entryNews(match));
    const isOver = match.stage === 'over';
    if (!isOver && !match.isIn(playerId))
      return refuse({ code: 'FFA_FORFEITED', message: 'Você saiu da partida' });
    connection.send('game:state', { ...tableView(match, playerId), ...(fullSync && { fullSync }) });
    if (!isOver) return;
    // The player may have missed the last tile, and how the match ended.
    connection.send('game:ended', matchResult(match, playerId));
    refuse({ message: 'Game not active' });
  };

  matches.welcome(playerId);
  connection.onClosed(() => {
    if (!players.isConnected(playerId)) matches.miss(playerId);
  });

  connection.on('game:join', (payload) => showTable(payload, false));
  connection.on('game:sync_request', (payload, answer) => {
    showTable(payload, true);
    answer({ ok: true });
  });
  connection.on('game:move', (payload, answer) =>
    answer(matchOf(payload)?.play(playerId, payload) ?? { ok: false, code: 'GAME_NOT_ACTIVE' }),
  );
  connection.on('game:pass', (payload) => matchOf(payload)?.pass(playerId, payload.seat));
  connection.on('game:leave', (payload) => matchOf(payload)?.leave(playerId));

  let drewAt = -Infinity;
  connection.on('game:draw', (payload) => {
    if (clock.now() - drewAt < DRAW_GAP_MS) return;
    drewAt = clock.now();
    matchOf(payload)?.draw(playerId);
  });
}
