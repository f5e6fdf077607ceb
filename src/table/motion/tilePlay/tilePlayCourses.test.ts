/*
 * Plays 2000 random courses of a game between an in-memory server and the real tile plays on a
 * simulated screen, all under fake timers. Plays, answers and views travel by timers that may be
 * late or get lost, and each event runs through one function that draws the screen and checks
 * where every tile is seen. After the last step all timers run out, and the screen must hold no
 * leftovers and show the server's own board. All chance comes from the seed, so a failing course
 * can be played again by its number.
 */
import { luck } from '../../../../tests/helpers/luck';
import { createTilePlayScreen, tilePlayer, type ShownGame } from '../../../../tests/helpers/tilePlayScreen';
import type { BoardEntry, Tile } from '../../rules/types';

const COURSES = 2000;
const STEPS = 25;

/**
 * The second count never exceeds the first, so each tile occurs once: 1 + 2 + ... + 7 = 28 tiles.
 */
const ALL_TILES = [0, 1, 2, 3, 4, 5, 6].flatMap((a) => Array.from({ length: a + 1 }, (_, b): Tile => [a, b]));
/** The last table is that of a duo: one user has two hands. */
const TABLES = [
  ['me', 'b'],
  ['me', 'b', 'c'],
  ['me', 'b', 'c', 'd'],
  ['me', 'b', 'me', 'b'],
];

type Luck = ReturnType<typeof luck>;

/** Lets anybody play any tile. */
function createServer({ pick, shuffled }: Luck) {
  const seats = pick(TABLES);
  const game = { roundNumber: 0, turnCount: 0, board: [] as BoardEntry[], hands: [] as Tile[][] };
  const server = {
    game,
    seatOnTurn: () => game.turnCount % seats.length,
    isOwnTurn: () => seats[server.seatOnTurn()] === 'me',
    deal() {
      const tiles = shuffled(ALL_TILES);
      // Six tiles a seat: four seats take 24 of the 28, so the slices never run short.
      game.hands = seats.map((_, seat) => tiles.slice(seat * 6, seat * 6 + 6));
      game.board = [];
      game.roundNumber += 1;
    },
    play(entry: BoardEntry) {
      const seat = server.seatOnTurn();
      // Tiles are compared by identity. An entry with a copy of the tile would leave the original
      // in the hand.
      game.hands = game.hands.map((hand, at) =>
        at === seat ? hand.filter((tile) => tile !== entry.tile) : hand,
      );
      game.board = [...game.board, entry];
      game.turnCount += 1;
    },
    takeBack() {
      const last = game.board.at(-1);
      if (!last) return;
      game.board = game.board.slice(0, -1);
      game.turnCount -= 1;
      // Read after the count has gone down, so it names the seat that made the last play: with two
      // seats, a count of 3 becomes 2 and the tile returns to seat 0.
      const seat = server.seatOnTurn();
      game.hands = game.hands.map((hand, at) => (at === seat ? [...hand, last.tile] : hand));
    },
    view: (): ShownGame => ({
      id: 'g1',
      roundNumber: game.roundNumber,
      turnCount: game.turnCount,
      board: game.board,
      players: seats.map((id, seat) =>
        tilePlayer(id, id === 'me' ? game.hands[seat] : game.hands[seat].map(() => null)),
      ),
      currentPlayerIndex: server.seatOnTurn(),
    }),
  };
  server.deal();
  return server;
}

/** A line that loses and delays, a flight layer that forgets, and views that are not always there. */
function playCourse(seed: number) {
  const chance = luck(seed);
  const { below, happens, pick } = chance;
  const server = createServer(chance);

  // One event in twenty draws its delay from a range ten times as wide, so a later message can
  // overtake an earlier one.
  const later = (maxMs: number, event: () => void) =>
    setTimeout(() => frame(event), below(happens(0.05) ? 10 * maxMs : maxMs));
  const screen = createTilePlayScreen(server.view(), {
    setTimer: (callback, ms) => setTimeout(() => frame(callback), ms),
    measureOverlayOrigin: () => (happens(0.03) ? null : { x: 0, y: 10 }),
    measureFeltCenter: () => (happens(0.03) ? null : { x: 120, y: 150 }),
    measureSeatAnchor: () => (happens(0.03) ? null : { x: 100, y: 10 }),
    requestSync: () => happens(0.7) && later(600, () => show(server.view(), ++sentSeq, true)),
  });
  const { plays } = screen;

  // Every event goes through here, the timers of the tile plays included. The second drawing is
  // needed because following the flights may itself cancel one or clear a burst.
  function frame(event: () => void) {
    event();
    // A busy device draws later; what it showed before still stands.
    if (happens(0.1)) return;
    screen.draw();
    followFlights();
    screen.draw();
    // A tile seen nowhere or twice has none of these place names. The seed in the message tells
    // which course to repeat.
    screen.places().forEach((place, key) => {
      if (!['hand', 'board', 'local', 'remote', 'return'].includes(place))
        throw new Error(`Course ${seed}: ${key} is seen in "${place}"`);
    });
  }

  const inAir = new Set<number>();
  function followFlights() {
    const { flights, impacts } = plays.getState();
    for (const { id, durationMs } of flights) {
      if (inAir.has(id)) continue;
      // Noted before the reports are planned, so that later frames do not plan them again for the
      // same flight.
      inAir.add(id);
      const arrive = () => plays.flightArrived(id);
      // The three chances are independent: 0.2 × 0.9 × 0.95 leaves about 17 flights in 100 without
      // any report. Those rely on the timer that was set at launch.
      if (happens(0.8)) setTimeout(() => frame(arrive), durationMs);
      if (happens(0.1)) later(1200, arrive);
      if (happens(0.05)) later(300, () => plays.flightCancelled(id));
    }
    // A flight that has gone from the state is also gone from the layer, which reports it as
    // cancelled even though nothing waits for that any more.
    for (const id of inAir)
      if (!flights.some((flight) => flight.id === id)) {
        inAir.delete(id);
        plays.flightCancelled(id);
      }
    if (impacts[0] && happens(0.3)) plays.clearImpact(impacts[0].id);
  }

  let sentSeq = 0;
  let shownSeq = 0;
  function show(next: ShownGame, seq: number, resync = false) {
    // Views may arrive out of order. Once number 5 is shown, a late number 4 is dropped, or the
    // board would go back in time.
    if (seq <= shownSeq) return;
    shownSeq = seq;
    const isNewRound = next.roundNumber !== screen.game.roundNumber;
    if (isNewRound && happens(0.5)) plays.reset();
    screen.receive(next, { resync, ...(isNewRound && { prev: null }) });
  }
  function tell() {
    // View and number are fixed at sending, so a delayed view is an old one. The answer to a sync
    // request reads the server on arrival instead.
    const view = server.view();
    const seq = ++sentSeq;
    if (happens(0.9)) later(300, () => show(view, seq));
  }

  // Plays from what the screen shows, which may lag behind the server. The turn and round seen
  // here are therefore compared with the server's when the move arrives.
  function playOwn() {
    const { id: gameId, roundNumber, turnCount, board, players, currentPlayerIndex } = screen.game;
    const { userId, hand } = players[currentPlayerIndex];
    const tile = pick(hand);
    if (userId !== 'me' || !tile || plays.isLocalPending()) return;
    const clientMoveId = `${roundNumber}-${turnCount}-${below(1e9)}`;
    const entry: BoardEntry = { tile, side: pick(['left', 'right']), flipped: happens(0.5) };
    const originRect = happens(0.5) ? { x: 300, y: 300, width: 50, height: 100 } : null;
    const move = { clientMoveId, gameId, roundNumber, turnCount, ...entry };
    plays.beginLocal({ ...move, authoritativeBoard: board, originRect });
    if (happens(0.15)) later(3000, () => plays.giveUp(pick([clientMoveId, undefined])));
    // The move is lost on its way: neither an acknowledgement nor a rejection will follow.
    if (happens(0.1)) return;
    later(500, () => {
      const { game } = server;
      if (game.turnCount !== turnCount || game.roundNumber !== roundNumber || happens(0.2)) {
        later(300, () => plays.reject(clientMoveId, { silent: happens(0.4) }));
        return;
      }
      server.play(entry);
      tell();
      // The two chances are separate, so an acknowledgement may be missing, come once or come
      // twice.
      if (happens(0.9)) later(400, () => plays.ackOk(clientMoveId));
      if (happens(0.1)) later(2000, () => plays.ackOk(clientMoveId));
    });
  }
  function playOther() {
    const tile = pick(server.game.hands[server.seatOnTurn()]);
    // The server also plays for a viewer who is too slow.
    if (!tile || (server.isOwnTurn() && happens(0.8))) return;
    server.play({ tile, side: 'right', flipped: false });
    tell();
  }

  const unusual = [
    tell,
    () => show(server.view(), ++sentSeq, true),
    () => plays.rejectPending(),
    () => plays.reset(),
    () => {
      plays.dispose();
      plays.activate();
    },
    () => plays.settleForRoundEnd(),
    () => {
      screen.boardX += below(60);
    },
    () => {
      screen.isStill = !screen.isStill;
    },
    () => {
      server.takeBack();
      tell();
    },
    () => {
      server.deal();
      tell();
    },
  ];
  for (let step = 0; step < STEPS; step += 1) {
    frame(happens(0.8) ? pick([playOwn, playOther]) : pick(unusual));
    // Usually less than half a second passes, so the next event often falls into a flight. The
    // long pauses let the timeouts run out.
    jest.advanceTimersByTime(below(happens(0.1) ? 6000 : 500));
  }
  jest.runAllTimers();
  screen.draw();
  const { flights, hiddenBoardKeys, hiddenHandKeys, previewBoard } = plays.getState();
  const left = { flights, hidden: [...hiddenBoardKeys, ...hiddenHandKeys], previewBoard };
  // The seed stands on both sides so that a failed comparison prints it.
  expect({ seed, ...left }).toEqual({ seed, flights: [], hidden: [], previewBoard: null });
  // Shown directly and with the highest number, so this view can be neither lost nor outdated.
  frame(() => show(server.view(), ++sentSeq));
  jest.runAllTimers();
  expect(screen.board()).toBe(server.game.board);
}

test('whatever happens, each tile is seen in one place, and in the end all is as the server has it', () => {
  jest.useFakeTimers();
  for (let seed = 1; seed <= COURSES; seed += 1) playCourse(seed);
});
