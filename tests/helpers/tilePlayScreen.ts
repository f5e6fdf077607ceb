import type { BoardPresentedTile } from '../../src/table/board/presentedTiles';
import { roundTileKey } from '../../src/table/board/tileKeys';
import { dominoImageRotationDeg } from '../../src/table/board/tileRotation';
import { createTilePlayController } from '../../src/table/motion/tilePlay/createTilePlayController';
import type {
  AuthoritativeStateInput,
  TilePlayEnvironment,
  TilePlaySyncReason,
} from '../../src/table/motion/tilePlay/types';
import type { BoardEntry, GamePlayer, Hand, Tile } from '../../src/table/rules/types';

export interface ShownGame {
  id: string;
  roundNumber: number;
  turnCount: number;
  board: readonly BoardEntry[];
  players: readonly GamePlayer[];
  currentPlayerIndex: number;
}

/** The viewer is "me". */
export const tilePlayer = (userId: string, hand: Hand) => ({ userId, hand }) as GamePlayer;

/** A table without views, on jest's clock. It draws what the tile plays show, and knows where each tile is seen. */
export function createTilePlayScreen(game: ShownGame, answers: Partial<TilePlayEnvironment> = {}) {
  const plays = createTilePlayController(() => environment);
  let boardTiles: readonly BoardPresentedTile[] = [];
  const screen = {
    plays,
    game,
    boardX: 0,
    isStill: false,
    contacts: 0,
    syncs: [] as TilePlaySyncReason[],

    /** Runs what happens at the table, and draws the next frame. */
    on<Result>(event: () => Result): Result {
      const result = event();
      screen.draw();
      return result;
    },
    draw() {
      let drawn;
      do {
        drawn = plays.getState();
        boardTiles = drawBoard();
        plays.afterCommit();
      } while (drawn !== plays.getState());
    },
    receive(next: ShownGame, how: Partial<AuthoritativeStateInput> = {}) {
      const isMyTurn = next.players[next.currentPlayerIndex].userId === 'me';
      const table = { isMyTurn, gameStatus: 'playing' };
      plays.onAuthoritativeState({ prev: screen.game, next, resync: false, table, ...how });
      screen.game = next;
    },

    keyOf: (tile: Tile) => roundTileKey(screen.game.id, screen.game.roundNumber, tile),
    ownTiles: () =>
      screen.game.players.flatMap(({ userId, hand }) =>
        userId === 'me' ? hand.filter((tile) => tile !== null) : [],
      ),
    board: () => plays.getState().previewBoard ?? screen.game.board,
    /** By key: where each tile of the own hands, the board and the air is seen. */
    places() {
      const { flights, hiddenBoardKeys, hiddenHandKeys } = plays.getState();
      const places = new Map<string, string>();
      const see = (key: string, place: string) => places.set(key, `${places.get(key) ?? ''}${place}`);
      for (const key of screen.ownTiles().map(screen.keyOf)) see(key, hiddenHandKeys.has(key) ? '' : 'hand');
      for (const entry of screen.board()) {
        const key = screen.keyOf(entry.tile);
        see(key, hiddenBoardKeys.has(key) ? '' : 'board');
      }
      // A tile in the air also has its place below.
      for (const { key, kind } of flights) see(key, places.has(key) ? kind : 'astray');
      return places;
    },
  };

  const drawBoard = () =>
    screen.board().map(({ tile }, boardIndex) => ({
      key: screen.keyOf(tile),
      boardIndex,
      displayTile: tile,
      isReversed: false,
      horizontal: true,
      rect: { x: 50 * boardIndex + screen.boardX, y: 0, width: 40, height: 20 },
      rotationDeg: dominoImageRotationDeg(tile, true),
    }));
  const environment: TilePlayEnvironment = {
    now: () => performance.now(),
    setTimer: (callback, ms) => setTimeout(() => screen.on(callback), ms),
    reducedMotion: () => screen.isStill,
    getBoard: () => ({ tiles: boardTiles, origin: { x: -100, y: -40 } }),
    measureOverlayOrigin: () => ({ x: 0, y: 10 }),
    measureFeltCenter: () => ({ x: 120, y: 150 }),
    measureHandTile(key) {
      const index = screen.ownTiles().findIndex((tile) => screen.keyOf(tile) === key);
      return index < 0 ? null : { x: 60 * index, y: 610, width: 50, height: 100 };
    },
    measureSeatAnchor: (playerIndex) => ({ x: 100 * playerIndex, y: 10 }),
    playContact: () => void (screen.contacts += 1),
    tileEffect: (userId = 'me') => (userId === 'me' ? 'brasa' : 'gelo'),
    requestSync: (reason) => void screen.syncs.push(reason),
    ...answers,
  };
  return screen;
}
