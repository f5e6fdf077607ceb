import { openWire } from '../../../../tests/helpers/openWire';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { clearActiveGamePollSession, fetchActiveGame } from '../../../services/activeGamePoll';
import { api } from '../../../services/api';
import { useGameStore } from '../../../store/game.store';
import { bindTableEvents } from './bindTableEvents';
import { rejoin } from './rejoin';

jest.mock('../../../platform/audio', () => ({}));

const NOW = Date.parse('2027-01-01T12:00:00Z');
const isoAfter = (ms: number) => new Date(NOW + ms).toISOString();

beforeEach(() => jest.useFakeTimers({ now: NOW }));
afterEach(() => {
  clearActiveGamePollSession();
  jest.useRealTimers();
});

function joinPaidTable() {
  const wire = openWire();
  const table = tableOnTurn([]);
  useGameStore.getState().clearGame();
  table.isOpen = true;
  table.link.socket = wire.socket;
  bindTableEvents(table, wire.socket);
  rejoin(table, wire.socket, 'join');
  return { ...wire, table, state: table.state.getState };
}

test.each([
  ['the deadline', isoAfter(12_000), 12_000],
  ['the usual time, with a clock that is fast', isoAfter(-300_000), 20_000],
  ['the usual time, with a clock that is slow', isoAfter(300_000), 20_000],
  ['the usual time, without a deadline', undefined, 20_000],
])('waits for the others until %s', (_, deadlineAt, waitMs) => {
  const { say, state } = joinPaidTable();
  say('game:waiting_for_players', { gameId: 'another', deadlineAt });
  expect(state().entryWaitEndsAt).toBeNull();
  say('game:waiting_for_players', { gameId: 'g1', deadlineAt });
  expect(state()).toMatchObject({ entryWaitEndsAt: NOW + waitMs, awaitingState: false });

  jest.advanceTimersByTime(waitMs + 7900);
  expect(state()).toMatchObject({ cancelNotice: null, error: null, connectionLost: false });
  jest.advanceTimersByTime(200);
  expect(state()).toMatchObject({
    entryWaitEndsAt: null,
    cancelNotice: 'Um jogador não entrou a tempo. A partida foi cancelada.',
  });
});

test.each([
  ['a paid table', { betAmount: 5 }, true],
  ['a free table', { betAmount: 0 }, false],
  ['a tournament', { betAmount: 0, tournamentId: 't1' }, true],
])('%s waits for its players: %j, %s', async (_, game, waits) => {
  const { say, state } = joinPaidTable();
  jest.spyOn(api, 'get').mockResolvedValueOnce({ data: { game: { id: 'g1', ...game } } } as never);
  await fetchActiveGame();
  say('game:waiting_for_players', { gameId: 'g1', deadlineAt: isoAfter(20_000) });
  expect(state().entryWaitEndsAt !== null).toBe(waits);
});

test('a tournament’s table waits for two minutes, and its match is never called off', async () => {
  const { say, state } = joinPaidTable();
  const game = { id: 'g1', betAmount: 0, tournamentId: 't1' };
  jest.spyOn(api, 'get').mockResolvedValueOnce({ data: { game } } as never);
  await fetchActiveGame();
  say('game:waiting_for_players', { gameId: 'g1', deadlineAt: isoAfter(119_000) });
  expect(state().entryWaitEndsAt).toBe(NOW + 119_000);
  jest.advanceTimersByTime(130_000);
  expect(state()).toMatchObject({ cancelNotice: null, connectionLost: true });
});

test('the match ends the wait, and takes back what was only guessed', () => {
  const { say, state } = joinPaidTable();
  say('queue:error', { code: 'WAITING_FOR_PLAYERS' });
  jest.advanceTimersByTime(30_000);
  expect(state().cancelNotice).not.toBeNull();
  const players = [{ userId: 'me', seat: 0, hand: [] }];
  say('game:state', { gameId: 'g1', id: 'g1', status: 'playing', seq: 1, players });
  const running = { entryWaitEndsAt: null, cancelNotice: null };
  expect(state()).toMatchObject(running);
  // Late on a shaky line.
  say('game:waiting_for_players', { gameId: 'g1' });
  jest.advanceTimersByTime(60_000);
  expect(state()).toMatchObject(running);
});

test('a game that the server does not know any more is not waited for', () => {
  const { say, connect, drop, state } = joinPaidTable();
  say('game:waiting_for_players', { gameId: 'g1', deadlineAt: isoAfter(20_000) });
  drop();
  connect();
  say('game:error', { message: 'Game not found' });
  expect(state()).toMatchObject({ entryWaitEndsAt: null, error: { text: 'Esta partida já terminou.' } });
});

test.each([
  ['entry_no_show', true, true, 'A entrada foi estornada. A partida não pôde ser iniciada.'],
  ['entry_no_show', false, true, 'Um jogador não entrou a tempo. Você voltou para a fila.'],
  ['entry_no_show', false, false, 'Um jogador não entrou a tempo. A partida foi cancelada.'],
  ['entry_charge_failed', false, false, 'Não foi possível iniciar a partida.'],
  ['entry_presence_expired', false, true, 'O prazo para iniciar a partida expirou. Você voltou para a fila.'],
  ['entry_presence_expired', false, false, 'O prazo para iniciar a partida expirou.'],
  ['declined', true, false, null],
])('called off: %s, refunded %s, requeued %s', (reason, refunded, afterEntryNoShow, notice) => {
  const { say, state } = joinPaidTable();
  say('game:waiting_for_players', { gameId: 'g1', deadlineAt: isoAfter(20_000) });
  say('queue:joined', { afterEntryNoShow });
  say('match:cancelled', { gameId: 'g1', reason, refunded });
  expect(state().cancelNotice).toBe(notice);
  expect(state().entryWaitEndsAt === null).toBe(notice !== null);
});
