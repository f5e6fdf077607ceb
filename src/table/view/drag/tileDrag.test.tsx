import { act, render } from '@testing-library/react-native';
import type { View } from 'react-native';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { useGameStore } from '../../../store/game.store';
import type { Point, Rect } from '../../board/rects';
import type { BoardEntry, GameSnapshot, Tile } from '../../rules/types';
import type { GameTable } from '../../session/gameTable';
import { GameTableProvider } from '../../session/GameTableProvider';
import { playTile } from '../../session/moves/playTile';
import { TileHandImage } from '../tiles/TileHandImage';
import { DragLayer } from './DragLayer';
import { DraggableTile } from './DraggableTile';
import { TileDragProvider, useTileDrag } from './TileDragProvider';
import { createTileDrag, type HandTile, type TileDrag, type TileDragSession } from './tileDrag';

jest.mock('../../session/moves/playTile', () => ({ playTile: jest.fn() }));
jest.mock('../tiles/TileHandImage', () => ({ TileHandImage: jest.fn(() => null) }));

const BOARD: BoardEntry[] = [{ tile: [6, 3], side: 'right', flipped: false }];
const ON_BOARD = { board: BOARD, firstPlayMade: true };
const BOX = { short: 30, long: 50 };
const BOTH_ENDS: Tile = [3, 6];
const ONE_END: Tile = [3, 1];
const NO_END: Tile = [1, 1];

const viewAt = (rect: Rect) => ({ getBoundingClientRect: () => rect }) as View;
const HAND = viewAt({ x: 0, y: 700, width: 360, height: 100 });
const LEFT = viewAt({ x: 100, y: 300, width: 50, height: 28 });
const RIGHT = viewAt({ x: 220, y: 300, width: 50, height: 28 });

const held = (tile: Tile): HandTile => ({ tile, box: BOX, axis: 'up' });
/** The finger that brings the middle of the dragged tile to this point. */
const fingerFor = (x: number, y: number): Point => ({ x, y: y + 10 });
const GRIP = { x: 180, y: 750 };

function openDrag(hand: Tile[], snapshot?: GameSnapshot): { table: GameTable; drag: TileDrag } {
  const table = tableOnTurn(hand, snapshot);
  const drag = createTileDrag(table);
  drag.views.hands.up.current = HAND;
  return { table, drag };
}

/** Where the tile was let go: its flight begins there. */
const LET_GO = expect.objectContaining({ width: 30, height: 50 });

test.each<[string, Tile, Point, object | null]>([
  ['one place: anywhere on the table', ONE_END, fingerFor(20, 100), { side: 'right', flipped: false }],
  ['one place: back in the hand', ONE_END, fingerFor(180, 690), null],
  ['two places: on the left one', BOTH_ENDS, fingerFor(120, 310), { side: 'left', flipped: false }],
  ['two places: beside the right one', BOTH_ENDS, fingerFor(290, 340), { side: 'right', flipped: false }],
  ['two places: near neither', BOTH_ENDS, fingerFor(180, 500), null],
])('a tile with %s', (_, tile, finger, play) => {
  const { drag, table } = openDrag([tile], ON_BOARD);
  drag.views.targets.left.current = LEFT;
  drag.views.targets.right.current = RIGHT;
  drag.release(drag.start(held(tile), GRIP), finger);
  if (play) expect(playTile).toHaveBeenCalledWith(table, tile, play, LET_GO);
  else expect(playTile).not.toHaveBeenCalled();
  expect(drag.state.getState().session).toBeNull();
});

test('the first tile of a round is played without a target', () => {
  const { drag, table } = openDrag([NO_END]);
  drag.release(drag.start(held(NO_END), GRIP), fingerFor(180, 300));
  expect(playTile).toHaveBeenCalledWith(table, NO_END, { side: 'left', flipped: false }, LET_GO);
});

test('a target that reaches into the hand still takes the tile', () => {
  const { drag } = openDrag([ONE_END], ON_BOARD);
  drag.views.targets.right.current = viewAt({ x: 150, y: 680, width: 50, height: 28 });
  const session = drag.start(held(ONE_END), GRIP);
  drag.follow(session, fingerFor(20, 690));
  expect(drag.state.getState()).toMatchObject({ isReturning: true, isOverTarget: false });
  drag.follow(session, fingerFor(175, 690));
  expect(drag.state.getState()).toMatchObject({ isReturning: false, isOverTarget: true });
  drag.release(session, fingerFor(175, 690));
  expect(playTile).toHaveBeenCalled();
});

test('from the second hand of a duo player the table lies below', () => {
  const { drag } = openDrag([ONE_END], ON_BOARD);
  drag.views.hands.down.current = viewAt({ x: 0, y: 80, width: 360, height: 80 });
  const fromTop: HandTile = { ...held(ONE_END), axis: 'down' };
  drag.release(drag.start(fromTop, { x: 180, y: 120 }), { x: 180, y: 204 });
  expect(playTile).not.toHaveBeenCalled();
  drag.release(drag.start(fromTop, { x: 180, y: 120 }), { x: 180, y: 205 });
  expect(playTile).toHaveBeenCalled();
});

test('while nobody knows where the hand ends, a drop needs a clear way to the table', () => {
  const { drag } = openDrag([ONE_END], ON_BOARD);
  drag.views.hands.up.current = null;
  drag.release(drag.start(held(ONE_END), GRIP), { x: 180, y: 750 - 64 });
  expect(playTile).not.toHaveBeenCalled();
  drag.release(drag.start(held(ONE_END), GRIP), { x: 180, y: 750 - 65 });
  expect(playTile).toHaveBeenCalled();
});

test('a tile without a place is not taken along, and a second finger takes none', () => {
  const { drag } = openDrag([NO_END, ONE_END, BOTH_ENDS], ON_BOARD);
  expect(drag.start(held(NO_END), GRIP)).toBeNull();
  const first = drag.start(held(ONE_END), GRIP);
  expect(drag.start(held(BOTH_ENDS), GRIP)).toBeNull();
  expect(drag.state.getState().session).toBe(first);
});

describe('on screen', () => {
  let drag: TileDrag;
  let session: TileDragSession | null;
  const start = (tile: Tile) =>
    act(() => {
      session = drag.start(held(tile), GRIP);
    });
  const Views = () => {
    drag = useTileDrag();
    return null;
  };

  async function openHand(): Promise<void> {
    const table = tableOnTurn([BOTH_ENDS, ONE_END], ON_BOARD);
    render(
      <GameTableProvider table={table}>
        <TileDragProvider>
          <Views />
          {[BOTH_ENDS, ONE_END].map((tile) => (
            <DraggableTile
              key={`${tile}`}
              {...{ tile, box: BOX }}
              isSelected={false}
              canPlay
              isDimmed={false}
              onPress={jest.fn()}
            />
          ))}
          <DragLayer />
        </TileDragProvider>
      </GameTableProvider>,
    );
    await act(async () => undefined);
    drag.views.layer.current = viewAt({ x: 0, y: 0, width: 360, height: 800 });
    drag.views.hands.up.current = HAND;
    drag.views.targets.left.current = LEFT;
    drag.views.targets.right.current = RIGHT;
  }

  test('the moving finger renders no tile', async () => {
    await openHand();
    start(BOTH_ENDS);
    const drawn = jest.mocked(TileHandImage).mock.calls.length;
    for (const y of [640, 600, 500, 400, 310]) act(() => drag.follow(session, fingerFor(120, y)));
    expect(drag.state.getState().highlightedSide).toBe('left');
    expect(TileHandImage).toHaveBeenCalledTimes(drawn);
  });

  test('the end of the turn ends the drag and the selection, whatever the finger does', async () => {
    await openHand();
    start(ONE_END);
    const { currentGame, setSelectedTile } = useGameStore.getState();
    act(() => setSelectedTile({ tile: BOTH_ENDS, handIndex: 0 }));
    expect(drag.state.getState().session).toBe(session);
    act(() => useGameStore.setState({ currentGame: { ...currentGame!, currentPlayerIndex: 1 } }));
    expect(drag.state.getState().session).toBeNull();
    expect(useGameStore.getState().selectedTile).toBeNull();
    act(() => drag.release(session, fingerFor(120, 310)));
    expect(playTile).not.toHaveBeenCalled();
  });
});
