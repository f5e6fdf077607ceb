/*
 * Checks that a table keeps its footing when the line breaks, answers fail to come, or events
 * arrive late or twice. The tests drive one simulated socket: they drop and reconnect it, send
 * states through showTurn, and then look at the sent events and at the table's state. The turn
 * count of a state decides the fate of a played tile: while it is still 0 the tile is on its way,
 * and at 1 it has been taken in. Other tests cover the turn clock, late endings and giving up.
 */
import { openWire } from '../../../tests/helpers/openWire';
import { tableOnTurn } from '../../../tests/helpers/tableOnTurn';
import { assignSocket } from '../../services/realtime/socketState';
import { useAuthStore } from '../../store/auth.store';
import { useGameStore } from '../../store/game.store';
import { useSettingsStore } from '../../store/settings.store';
import type { GameSnapshot, Tile } from '../rules/types';
import { doLeave } from './ends/leaveTable';
import type { GameTable } from './gameTable';
import { bindTableEvents } from './join/bindTableEvents';
import type { MoveRequest } from './moves/moveGate';
import { playTile } from './moves/playTile';

jest.mock('../../platform/audio', () => ({}));

const HAND: Tile[] = [
  [1, 1],
  [4, 2],
];
/**
 * Device time at the start of each test; the server times below are given relative to it.
 */
const NOW = Date.parse('2027-01-01T12:00:00Z');

let wire: ReturnType<typeof openWire>;
let table: GameTable;

beforeEach(() => {
  jest.useFakeTimers({ now: NOW });
  wire = openWire();
  table = tableOnTurn(HAND);
  table.isOpen = true;
  table.link.socket = wire.socket;
  // The stores belong to the module and outlive a test, so a result or banner left by one would
  // show up in the next.
  useGameStore.setState({ gameResult: null, roundBanner: null });
  useAuthStore.setState({ refreshUser: async () => true });
  useSettingsStore.setState({ soundOn: false });
  // The same socket goes to the table's link and to the shared socket state, so code that reads
  // either one talks to this wire.
  assignSocket(wire.socket);
  bindTableEvents(table, wire.socket);
});

afterEach(() => jest.useRealTimers());

/**
 * Counted on across the tests without a reset, so each state has a higher number than the one
 * before and is not refused as old.
 */
let seq = 0;

/** A state of the second round, in which the viewer has every even turn. */
const showTurn = (turnCount: number, given: GameSnapshot = {}) =>
  wire.say('game:state', {
    gameId: 'g1',
    id: 'g1',
    seq: (seq += 1),
    mode: 'INDIVIDUAL_1V1',
    players: [
      { userId: 'me', seat: 0, hand: turnCount === 0 ? HAND : HAND.slice(1) },
      { userId: 'other', seat: 1, hand: [null] },
    ],
    roundNumber: 2,
    turnCount,
    currentPlayerIndex: turnCount % 2,
    ...given,
  });

const sent = (name: string) => wire.sent.filter((event) => event.name === name);

test('an accepted tile stays on its way until a state shows it on the table', async () => {
  showTurn(0);
  await playTile(table, HAND[0], { side: 'left', flipped: false });
  sent('game:move')[0].answer({ ok: true });
  // The server has said yes, but this state still has turn 0 and the tile in the hand. Letting go
  // here would allow the same tile to be played twice.
  showTurn(0);
  expect(table.state.getState().isMoving).toBe(true);
  showTurn(1);
  expect(table.state.getState().isMoving).toBe(false);
});

describe('a tile that is on its way', () => {
  const moves = () => sent('game:move').map(({ payload }) => payload as MoveRequest);
  const play = () => playTile(table, HAND[0], { side: 'left', flipped: false });

  test('goes out with every new connection while its turn runs, however often the line breaks', async () => {
    showTurn(0);
    await play();
    // Each round adds one sending, so five breaks make six with the first. The breaks last 15
    // seconds together, and still no error comes up.
    for (let breaks = 1; breaks <= 5; breaks += 1) {
      wire.drop();
      jest.advanceTimersByTime(3000);
      wire.connect();
      showTurn(0);
      expect(moves()).toHaveLength(breaks + 1);
    }
    // All six sendings carry one clientMoveId, which marks them as the same move and not as six.
    expect(new Set(moves().map(({ clientMoveId }) => clientMoveId)).size).toBe(1);
    expect(table.state.getState()).toMatchObject({ isMoving: true, error: null });

    wire.drop();
    wire.connect();
    // The turn has passed by the time the line is back, so the tile is released without a seventh
    // sending.
    showTurn(1);
    expect(moves()).toHaveLength(6);
    expect(table.state.getState()).toMatchObject({ isMoving: false, error: null });
  });

  test("is the player's again when the server has kept silent on it three times", async () => {
    showTurn(0);
    await play();
    // The connection holds this time; only the answers are missing. After 8 seconds of silence the
    // next state sends the move again, twice in all, and the third silence gives it up with an
    // error.
    for (let silences = 1; silences <= 3; silences += 1) {
      expect(moves()).toHaveLength(silences);
      jest.advanceTimersByTime(8000);
      showTurn(0);
    }
    // The first sending has no count; the repeats are numbered 1 and 2.
    expect(moves().map(({ autoResends }) => autoResends)).toEqual([undefined, 1, 2]);
    expect(table.state.getState()).toMatchObject({
      isMoving: false,
      error: { text: 'A jogada não chegou. Jogue de novo.' },
    });
  });
});

test('a state that was long under way does not lengthen the turn', () => {
  const turnOf = (startsAt: number) => ({ turnStartedAt: startsAt, turnDeadlineAt: startsAt + 30_000 });
  showTurn(0, { ...turnOf(NOW), serverNow: NOW });
  jest.setSystemTime(NOW + 8000);
  // Sent at 5 seconds by the server's clock and received at 8, so it was 3 seconds under way. The
  // deadline stays at 5 + 30 = 35 seconds; taking the delay for a clock difference would make it
  // 38.
  showTurn(1, { ...turnOf(NOW + 5000), serverNow: NOW + 5000 });
  expect(table.state.getState().turnEndsAt).toBe(NOW + 35_000);

  // The player sets the clock of the device back: from now on it is a minute slow.
  jest.setSystemTime(NOW - 50_000);
  // The server is at +10 seconds and the device at -50, a minute apart. The server's deadline of
  // +40 is therefore -20 on the device.
  showTurn(2, { ...turnOf(NOW + 10_000), serverNow: NOW + 10_000 });
  expect(table.state.getState().turnEndsAt).toBe(NOW - 20_000);
  jest.setSystemTime(NOW + 20_000);
  // Both clocks read +20 seconds again, so the minute's difference must be dropped and the
  // deadline of +50 holds as it is.
  showTurn(3, { ...turnOf(NOW + 20_000), serverNow: NOW + 20_000 });
  expect(table.state.getState().turnEndsAt).toBe(NOW + 50_000);
});

test('what comes after the end, or once more, changes nothing on screen', () => {
  showTurn(0);
  const result = { gameId: 'g1', status: 'FINISHED', winnerTeam: 1 };
  wire.say('game:ended', result);
  expect(table.state.getState().resultOpen).toBe(true);

  // The player has closed the result to look at the board. The repeated ending below must not take
  // that view away.
  table.state.setState({ viewingBoard: true });
  wire.say('game:round_ended', { gameId: 'g1', roundNumber: 2, matchOver: true });
  // Long enough for a notice or banner that the late round end might have put on a timer to
  // appear.
  jest.advanceTimersByTime(60_000);
  wire.say('game:ended', result);
  wire.say('game:error', { message: 'Game not active' });
  expect(useGameStore.getState()).toMatchObject({ roundBanner: null, gameResult: result });
  expect(table.state.getState()).toMatchObject({
    viewingBoard: true,
    error: null,
    matchOverNoticeOpen: false,
  });
});

test('a late word about the game before does not end this one', () => {
  const isOn = { matchOverNoticeOpen: false, error: null };
  table.link.lastJoinAt = NOW;
  // This error names no game and comes right after a join, so it may be about the one before. The
  // state that follows shows that the game is on.
  wire.say('game:error', { message: 'Game not active' });
  showTurn(0);
  expect(table.state.getState()).toMatchObject(isOn);
  // One that names its game does not even wait for the next state.
  wire.say('game:error', { gameId: 'g0', message: 'Game not active' });
  expect(table.state.getState()).toMatchObject(isOn);
});

test('who gives up says so again on every new connection, until the server has answered on one', () => {
  doLeave(table);
  wire.drop();
  wire.connect();
  expect(sent('game:leave')).toHaveLength(2);
  // The second ping went out on the second connection. Its answer proves that the server was
  // reached there, so the third connection sends no further leave.
  sent('conn:ping')[1].answer();
  wire.drop();
  wire.connect();
  expect(sent('game:leave')).toHaveLength(2);
});
