import { hitsAnyDropTarget, pickDropTargetSide, type DropTarget } from './dropTargets';

const LEFT: DropTarget = { side: 'left', rect: { x: 100, y: 100, width: 50, height: 28 } };
const RIGHT: DropTarget = { side: 'right', rect: { x: 200, y: 100, width: 50, height: 28 } };

test.each([
  ['a point on one of them', 220, 110, 'right'],
  ['a point just near enough', 68, 114, 'left'],
  ['a point just too far', 67, 114, null],
  ['the nearer of two', 174, 114, 'left'],
  ['the first of two at the same distance', 175, 114, 'left'],
])('two targets: %s', (_, x, y, side) => {
  expect(pickDropTargetSide({ x, y }, [LEFT, RIGHT])).toBe(side);
});

test('a single target takes the tile from anywhere; none takes nothing', () => {
  expect(pickDropTargetSide({ x: 900, y: 900 }, [RIGHT])).toBe('right');
  expect(pickDropTargetSide({ x: 110, y: 110 }, [])).toBeNull();
});

test('a tile lies on a target up to 12 px beside it', () => {
  expect(hitsAnyDropTarget({ x: 88, y: 114 }, [LEFT])).toBe(true);
  expect(hitsAnyDropTarget({ x: 87, y: 114 }, [LEFT])).toBe(false);
});
