/*
 * Plays turns on the helper's fake table and checks where a tile is shown, whether the viewer's
 * play is pending, how many contacts were made and which syncs were asked for. `sitDown` builds
 * the table and wraps the common steps; `played` makes the state that the server would send next.
 * Time is faked, so a test reports an arrival itself and advances the clock for the timeouts. Two
 * tests leave out `on` to keep a tile undrawn.
 */
import { createTilePlayScreen, tilePlayer, type ShownGame } from '../../../../tests/helpers/tilePlayScreen';
import type { BoardEntry, Tile } from '../../rules/types';
import type { AuthoritativeStateInput, LocalPlayInput, TilePlayEnvironment } from './types';

const TILE: Tile = [5, 2];
/**
 * The key holds the game, the round and the tile with its lower half first, so [5, 2] gives 2-5.
 */
const KEY = 'g1:1:2-5';
const entry = (tile: Tile): BoardEntry => ({ tile, side: 'right', flipped: false });

/** Two players with two hands each; the viewer's first hand has the turn. */
const GAME: ShownGame = {
  id: 'g1',
  roundNumber: 1,
  turnCount: 4,
  board: [entry([6, 5])],
  players: [
    tilePlayer('me', [[1, 0], TILE]),
    tilePlayer('other', [null, null]),
    tilePlayer('me', [[3, 3]]),
    tilePlayer('other', [null, null]),
  ],
  currentPlayerIndex: 0,
};

/** What the server shows once the player on turn has put the tile on the board. */
function played(game: ShownGame, tile: Tile): ShownGame {
  const { board, players, currentPlayerIndex: seat, turnCount } = game;
  // The viewer's tile is found by identity, so a test must pass the very array that lies in the
  // hand. Of a hidden hand, all null, the first place goes.
  const holds = (held: Tile | null) => held === tile || held === null;
  return {
    ...game,
    turnCount: turnCount + 1,
    board: [...board, entry(tile)],
    players: players.map((player, index) =>
      index === seat ? { ...player, hand: player.hand.toSpliced(player.hand.findIndex(holds), 1) } : player,
    ),
    currentPlayerIndex: (seat + 1) % players.length,
  };
}

function sitDown(game = GAME, answers: Partial<TilePlayEnvironment> = {}) {
  const screen = createTilePlayScreen(game, answers);
  const { plays, on } = screen;
  return {
    screen,
    plays,
    on,
    begin: (input: Partial<LocalPlayInput> = {}) =>
      plays.beginLocal({
        clientMoveId: 'm1',
        gameId: 'g1',
        roundNumber: 1,
        turnCount: 4,
        ...entry(TILE),
        authoritativeBoard: game.board,
        originRect: null,
        ...input,
      }),
    flight: () => plays.getState().flights[0],
    arrive: () => on(() => plays.flightArrived(plays.getState().flights[0].id)),
    receive: (next: ShownGame, how?: Partial<AuthoritativeStateInput>) => on(() => screen.receive(next, how)),
    place: (key = KEY) => screen.places().get(key),
  };
}

beforeEach(() => jest.useFakeTimers());

test('a dragged tile flies from where it was let go, and bursts on the board once the server has it', () => {
  const { begin, on, flight, arrive, receive, place, plays, screen } = sitDown();
  on(() => begin({ originRect: { x: 200, y: 410, width: 50, height: 100 } }));
  // The overlay begins 10 px down, so 410 becomes 400. At rest the picture of 50 by 100 is 20 by
  // 40, which a quarter turn makes the 40 by 20 of the place.
  expect(flight()).toMatchObject({
    from: { x: 200, y: 400, width: 50, height: 100 },
    to: { x: 70, y: 100, width: 40, height: 20 },
    // The picture turns by a quarter, so that its height covers the width of the place.
    fromRotation: 180,
    toRotation: 90,
    toScale: { x: 0.4, y: 0.4 },
  });
  arrive();
  // Landing makes the contact, but the play stays pending and the burst waits for the server's
  // board. The confirmation below must not add a second contact.
  expect([place(), plays.isLocalPending(), screen.contacts]).toEqual(['local', true, 1]);
  receive(played(GAME, TILE));
  expect([place(), plays.isLocalPending(), screen.contacts]).toEqual(['board', false, 1]);
  expect(plays.getState().impacts).toMatchObject([{ key: KEY, effect: 'brasa', rect: { x: 70, y: 100 } }]);
});

test.each([
  [false, 1],
  [true, 0],
])('a tile that the server shows in mid-flight flies on (whole state: %s)', (resync, bursts) => {
  const { begin, on, arrive, receive, place, plays, screen } = sitDown();
  on(begin);
  receive(played(GAME, TILE), { resync });
  // The server's board ends the play while its flight goes on, so the arrival below is handled
  // like that of any other tile. A whole state has taken the effect off the flight, hence no
  // burst.
  expect([place(), plays.isLocalPending(), screen.contacts]).toEqual(['local', false, 0]);
  arrive();
  expect([place(), screen.contacts, plays.getState().impacts.length]).toEqual(['board', 1, bursts]);
});

test('a refused tile turns back from where it is', () => {
  const { begin, on, flight, arrive, place, plays } = sitDown();
  on(begin);
  const { from, to, durationMs } = flight();
  jest.advanceTimersByTime(durationMs / 2);
  // A refusal for another move id must leave this tile in the air.
  on(() => plays.reject('another'));
  expect(place()).toBe('local');
  on(() => plays.reject('m1'));
  expect([place(), plays.isLocalPending()]).toEqual(['return', false]);
  const back = flight();
  expect(back.to).toEqual(from);
  expect(back.from.y).toBeGreaterThan(to.y);
  expect(back.from.y).toBeLessThan(from.y);
  arrive();
  expect(place()).toBe('hand');
});

test('a play of a turn that is over ends without a word', () => {
  const { begin, on, place, plays, screen } = sitDown();
  on(begin);
  on(() => plays.reject('m1', { silent: true }));
  expect([place(), plays.isLocalPending(), screen.syncs]).toEqual(['hand', false, []]);
});

test('an accepted tile that no state shows is asked for, and flies back if the server does not have it', () => {
  const { begin, on, arrive, receive, place, plays, screen } = sitDown();
  on(begin);
  on(() => plays.ackOk('m1'));
  arrive();
  // The second answer is ignored; otherwise the wait would be set twice and two syncs would be
  // listed.
  on(() => plays.ackOk('m1'));
  // This whole state comes before the wait is over, so it does not yet count as a verdict. The one
  // after the sync does.
  receive(GAME, { resync: true });
  jest.advanceTimersByTime(1200);
  expect([place(), screen.syncs]).toEqual(['local', ['ack-without-state']]);
  receive(GAME, { resync: true });
  expect([place(), plays.isLocalPending()]).toEqual(['return', false]);
});

test('a tile that nobody answers for lies in the hand again, and the play stays open', () => {
  const { begin, on, arrive, receive, place, plays, screen } = sitDown();
  on(begin);
  arrive();
  jest.advanceTimersByTime(4000);
  // After 4000 ms the preview is dropped but the play is kept, so a second one is refused while
  // the server may still confirm the first.
  expect([place(), plays.isLocalPending(), screen.syncs]).toEqual(['hand', true, ['landed-timeout']]);
  expect(on(begin)).toBe(false);
  receive(played(GAME, TILE));
  expect([place(), plays.isLocalPending(), screen.contacts]).toEqual(['board', false, 1]);
});

test('a play that cannot be shown leaves the tile in the hand', () => {
  // Without a rect in the hand the flight has no start, so the play is dropped instead of taking
  // off.
  const { begin, on, place, plays, screen } = sitDown(GAME, { measureHandTile: () => null });
  on(begin);
  expect([place(), plays.isLocalPending(), screen.syncs]).toEqual(['hand', false, ['mask-timeout']]);

  const undrawn = sitDown();
  undrawn.begin();
  // Here the board is not drawn, so the tile gets no place and the wait has to end by itself
  // within 250 ms.
  jest.spyOn(undrawn.screen, 'draw').mockImplementation(() => undefined);
  jest.advanceTimersByTime(250);
  expect([undrawn.place(), undrawn.plays.isLocalPending()]).toEqual(['hand', false]);
});

test("without motion the player's tile lies on the board at once", () => {
  const { begin, on, place, plays, screen } = sitDown();
  screen.isStill = true;
  on(begin);
  expect([place(), screen.contacts]).toEqual(['board', 1]);
  on(() => plays.reject('m1'));
  // There is no flight to turn round, so the tile is back at once.
  expect(place()).toBe('hand');
});

/**
 * Seats 1 and 3 belong to the same user, so the hand that became shorter must decide where the
 * tile starts.
 */
const OTHERS_TURN = { ...GAME, currentPlayerIndex: 3 };
const OTHERS_KEY = 'g1:1:4-5';

test("another player's tile flies from the hand that has played it", () => {
  const { flight, arrive, receive, place, plays, screen } = sitDown(OTHERS_TURN);
  receive(played(OTHERS_TURN, [5, 4]));
  const { from, effect } = flight();
  expect([place(OTHERS_KEY), from.x + from.width / 2, effect]).toEqual(['remote', 300, 'gelo']);
  arrive();
  expect([place(OTHERS_KEY), screen.contacts]).toEqual(['board', 1]);
  expect(plays.getState().impacts).toHaveLength(1);
});

test('the next tile ends the flight of the one before', () => {
  const { receive, place, screen } = sitDown(OTHERS_TURN);
  const next = played(OTHERS_TURN, [5, 4]);
  receive(next);
  // After seat 3 the turn is at seat 0, which holds TILE. No local play was begun, so it flies as
  // a remote one, and the earlier tile is set down with its contact.
  receive(played(next, TILE));
  expect([place(OTHERS_KEY), place(), screen.contacts]).toEqual(['board', 'remote', 1]);
});

// The last column counts contacts: several tiles at once or a whole state are silent, while a
// single new tile whose player is unknown still makes one.
test.each<[string, ShownGame, Partial<AuthoritativeStateInput>, number]>([
  ['two tiles at once', played(played(OTHERS_TURN, [5, 4]), TILE), {}, 0],
  ['a whole state', played(OTHERS_TURN, [5, 4]), { resync: true }, 0],
  ['nobody has a tile less', { ...played(OTHERS_TURN, [5, 4]), players: GAME.players }, {}, 1],
])('a tile simply shows: %s', (_, next, how, contacts) => {
  const { receive, place, screen } = sitDown(OTHERS_TURN);
  receive(next, how);
  expect([place(OTHERS_KEY), screen.contacts]).toEqual(['board', contacts]);
});

test('tiles and bursts follow the board', () => {
  const { flight, arrive, receive, on, plays, screen } = sitDown(OTHERS_TURN);
  const moveBoard = (x: number) =>
    on(() => {
      screen.boardX = x;
    });
  receive(played(OTHERS_TURN, [5, 4]));
  const { id } = flight();
  moveBoard(30);
  // The place moves from 70 to 100 with the board. The id stays, so the overlay steers the same
  // flight instead of starting another.
  expect(flight()).toMatchObject({ id, to: { x: 100 } });
  arrive();
  // The burst was placed at board offset 30. It outlasts a shift of 12 px and is gone at 13.
  moveBoard(42);
  expect(plays.getState().impacts).toHaveLength(1);
  moveBoard(43);
  expect(plays.getState().impacts).toHaveLength(0);
});

test('the result of a round waits for the tile in the air, not for one that has yet to take off', () => {
  const { flight, receive, place, plays, screen } = sitDown(OTHERS_TURN);
  receive(played(OTHERS_TURN, [5, 4]));
  const { durationMs } = flight();
  jest.advanceTimersByTime(100);
  expect(plays.settleForRoundEnd()).toBe(durationMs - 100);

  const undrawn = sitDown(OTHERS_TURN);
  // Received without `on`, the tile still waits to be drawn: it needs 0 ms and is set down at
  // once.
  undrawn.screen.receive(played(OTHERS_TURN, [5, 4]));
  expect([undrawn.plays.settleForRoundEnd(), undrawn.place(OTHERS_KEY)]).toEqual([0, 'board']);
  expect([place(OTHERS_KEY), screen.contacts]).toEqual(['remote', 0]);
});

test('views hear only of what has changed', () => {
  const { begin, on, arrive, plays, screen } = sitDown();
  on(begin);
  const { hiddenBoardKeys, hiddenHandKeys, previewBoard } = plays.getState();
  arrive();
  // The landing changes the flight, yet the key sets and the preview must stay the same objects,
  // or views that compare them would render again.
  const landed = plays.getState();
  expect(landed.hiddenBoardKeys).toBe(hiddenBoardKeys);
  expect(landed.hiddenHandKeys).toBe(hiddenHandKeys);
  expect(landed.previewBoard).toBe(previewBoard);
  const listener = jest.fn();
  plays.subscribe(listener);
  screen.draw();
  // The accept is noted in the play alone and alters nothing that is shown.
  on(() => plays.ackOk('m1'));
  expect(listener).not.toHaveBeenCalled();
});
