import { luck } from '../../../../tests/helpers/luck';
import { createTilePlayScreen, tilePlayer, type ShownGame } from '../../../../tests/helpers/tilePlayScreen';
import { canonicalTileKey } from '../../board/tileKeys';
import type { BoardEntry, Tile } from '../../rules/types';

const COURSES = 2000;
const STEPS = 60;

const ALL_TILES = [0, 1, 2, 3, 4, 5, 6].flatMap((a) => Array.from({ length: a + 1 }, (_, b): Tile => [a, b]));

/** A server that plays any tile, a line that loses and delays, and a screen whose views are not always there. */
function playCourse(seed: number) {
  const { below, happens, pick, shuffled } = luck(seed);
  const seats = pick([
    ['me', 'b'],
    ['me', 'b', 'c'],
    ['me', 'b', 'c', 'd'],
    // One user with two hands.
    ['me', 'b', 'me', 'b'],
  ]);
  const deal = (roundNumber: number) => {
    const tiles = shuffled(ALL_TILES);
    const hands = seats.map((_, seat) => tiles.slice(seat * 6, seat * 6 + 6));
    return { roundNumber, hands, board: [] as BoardEntry[], turnCount: 1, seq: 0 };
  };
  let server = deal(1);
  let seq = 0;
  const turn = () => server.turnCount % seats.length;
  const view = (): ShownGame => ({
    id: 'g1',
    roundNumber: server.roundNumber,
    turnCount: server.turnCount,
    board: server.board,
    players: seats.map((id, seat) =>
      tilePlayer(id, id === 'me' ? server.hands[seat] : server.hands[seat].map(() => null)),
    ),
    currentPlayerIndex: turn(),
  });

  const sometimes =
    <Args extends unknown[], Answer>(measure: (...args: Args) => Answer) =>
    (...args: Args) =>
      happens(0.03) ? null : measure(...args);
  const screen = createTilePlayScreen(view(), {
    measureOverlayOrigin: sometimes(() => ({ x: 0, y: 10 })),
    measureBoardOrigin: sometimes(() => ({ x: 20, y: 110 })),
    measureSeatAnchor: sometimes((playerIndex) => ({ x: 100 * playerIndex, y: 10 })),
    requestSync: () => happens(0.7) && later(600, () => show(view(), ++seq, true)),
  });
  const { plays } = screen;
  const later = (maxMs: number, event: () => void) =>
    setTimeout(() => frame(event), below(happens(0.05) ? 10 * maxMs : maxMs));

  let seenSeq = 0;
  const show = (next: ShownGame, atSeq: number, resync = false) => {
    if (atSeq <= seenSeq) return;
    seenSeq = atSeq;
    const isNewRound = next.roundNumber !== screen.game.roundNumber;
    if (isNewRound && happens(0.5)) plays.reset();
    screen.receive(next, { resync, ...(isNewRound && { prev: null }) });
  };
  const tell = () => {
    const state = view();
    const atSeq = ++seq;
    if (happens(0.9)) later(300, () => show(state, atSeq));
  };
  const put = (seat: number, { tile, side, flipped }: BoardEntry) => {
    const hands = server.hands.map((hand, at) =>
      at === seat ? hand.filter((held) => canonicalTileKey(held) !== canonicalTileKey(tile)) : hand,
    );
    const board = [...server.board, { tile, side, flipped }];
    server = { ...server, hands, board, turnCount: server.turnCount + 1 };
    tell();
  };

  const flown = new Set<number>();
  const arrived = new Set<number>();
  /** The flight layer tells of each flight in time, late, twice or never. */
  const follow = () => {
    const { flights, impacts } = plays.getState();
    for (const { id, durationMs, landed } of flights) {
      if (flown.has(id) || landed) continue;
      flown.add(id);
      const arrive = () => {
        arrived.add(id);
        plays.flightArrived(id);
      };
      if (happens(0.8)) setTimeout(() => frame(arrive), durationMs);
      if (happens(0.1)) later(1200, arrive);
      if (happens(0.05)) later(300, () => plays.flightCancelled(id));
    }
    for (const id of flown)
      if (!flights.some((flight) => flight.id === id)) {
        flown.delete(id);
        if (!arrived.has(id)) plays.flightCancelled(id);
      }
    if (impacts[0] && happens(0.3)) plays.clearImpact(impacts[0].id);
  };

  const frame = (event: () => void) => {
    event();
    // A busy device draws later; what it showed before still stands.
    if (happens(0.1)) return;
    screen.draw();
    follow();
    screen.draw();
    expectEachTileOnce();
  };
  const expectEachTileOnce = () =>
    screen.places().forEach((place, key) => {
      if (!['hand', 'board', 'local', 'remote', 'return'].includes(place))
        throw new Error(`Course ${seed}: ${key} is seen in "${place}"`);
    });

  const playOwn = () => {
    const { id: gameId, roundNumber, turnCount, board, players, currentPlayerIndex: seat } = screen.game;
    const { userId, hand } = players[seat];
    const tile = pick(hand);
    if (userId !== 'me' || !tile || plays.isLocalPending()) return;
    const clientMoveId = `${seed}-${roundNumber}-${turnCount}-${below(1e9)}`;
    const entry: BoardEntry = { tile, side: pick(['left', 'right']), flipped: happens(0.5) };
    const originRect = happens(0.5) ? { x: 300, y: 300, width: 50, height: 100 } : null;
    const input = { clientMoveId, gameId, roundNumber, turnCount, ...entry, originRect };
    expect(plays.beginLocal({ ...input, authoritativeBoard: board })).toBe(true);
    expect(plays.beginLocal({ ...input, authoritativeBoard: board })).toBe(false);
    if (happens(0.15)) later(3000, () => plays.giveUp(happens(0.5) ? clientMoveId : undefined));
    if (happens(0.1)) return;
    later(500, () => {
      const isLate = server.turnCount !== turnCount || server.roundNumber !== roundNumber;
      const refuse = () =>
        happens(0.3) ? plays.rejectPending() : plays.reject(clientMoveId, { silent: happens(0.4) });
      if (isLate || happens(0.2)) {
        later(300, refuse);
        return;
      }
      put(seat, entry);
      if (happens(0.9)) later(400, () => plays.ackOk(clientMoveId));
      if (happens(0.1)) later(2000, () => plays.ackOk(clientMoveId));
    });
  };
  const playOther = () => {
    const seat = turn();
    const tile = pick(server.hands[seat]);
    // The server also plays for a viewer who is too slow.
    if (tile && (seats[seat] !== 'me' || happens(0.2))) put(seat, { tile, side: 'right', flipped: false });
  };
  const takeBack = () => {
    const last = server.board.at(-1);
    if (!last) return;
    const seat = (turn() + seats.length - 1) % seats.length;
    const hands = server.hands.map((hand, at) => (at === seat ? [...hand, last.tile] : hand));
    server = { ...server, hands, board: server.board.slice(0, -1), turnCount: server.turnCount - 1 };
    tell();
  };

  const usual = [playOwn, playOwn, playOwn, playOther, playOther, playOther];
  const unusual = [
    takeBack,
    tell,
    () => show(view(), ++seq, true),
    () => plays.rejectPending(),
    () => plays.reset(),
    () => {
      plays.dispose();
      plays.activate();
    },
    () => expect(plays.settleForRoundEnd()).toBeLessThanOrEqual(300),
    () => {
      screen.boardX += below(60);
    },
    () => {
      screen.isStill = !screen.isStill;
    },
    () => {
      server = deal(server.roundNumber + 1);
      tell();
    },
  ];
  for (let step = 0; step < STEPS; step += 1) {
    frame(pick(happens(0.8) ? usual : unusual));
    jest.advanceTimersByTime(below(happens(0.1) ? 6000 : 500));
  }
  jest.runAllTimers();
  frame(() => undefined);
  jest.runAllTimers();

  const { flights, hiddenBoardKeys, hiddenHandKeys, previewBoard } = plays.getState();
  expect({ seed, flights, previewBoard }).toEqual({ seed, flights: [], previewBoard: null });
  expect([...hiddenBoardKeys, ...hiddenHandKeys]).toEqual([]);
}

test('whatever happens, each tile is seen in one place, and in the end all is as the server has it', () => {
  jest.useFakeTimers();
  for (let seed = 50001; seed <= 50001 + 15000; seed += 1) playCourse(seed);
});
