import { computeBoardGhostGeometry } from '../../board/boardGhosts';
import type { RowParity } from '../../board/boardTile';
import { buildFullBoardLayout } from '../../board/buildFullBoardLayout';
import { canPlayTile, openEnds, type PlayableTable } from '../../rules/legalPlays';
import type { BoardEntry, BoardSide, Tile } from '../../rules/types';
import { placeName } from './placeName';

const preset = { short: 28, long: 50 };
const play = (side: BoardSide, tile: Tile): BoardEntry => ({ side, tile, flipped: false });
const opening = play('left', [6, 6]);

/** From above and from the left, as they are seen. */
function namesFor(tile: Tile, board: BoardEntry[], rowParity: RowParity, cross?: Partial<PlayableTable>) {
  const table = { board, firstPlayMade: true, leftOpen: -1, rightOpen: -1, variant: '', ...cross };
  const layout = buildFullBoardLayout(board, {
    hPerRow: 4,
    spinnerRowParity: rowParity,
    tilePreset: preset,
    gap: 4,
    scale: 1,
  });
  const plays = canPlayTile(tile, table);
  const { ghosts } = computeBoardGhostGeometry({
    layout,
    preset,
    boardScale: 1,
    activeGhostTile: tile,
    plays,
  });
  const inOrder = [...ghosts].sort((a, b) => a.y - b.y || a.x - b.x);
  return inOrder.map((ghost) => placeName(ghost, ghosts, openEnds(table)));
}

const AT_THE_SIDES = ['Jogar na ponta 6, à esquerda', 'Jogar na ponta 6, à direita'];
const ABOVE_ONE_ANOTHER = ['Jogar na ponta 0, em cima', 'Jogar na ponta 0, embaixo'];
const FOLDED = [
  play('right', [6, 5]),
  play('right', [5, 4]),
  play('right', [4, 0]),
  play('left', [3, 6]),
  play('left', [2, 3]),
  play('left', [0, 2]),
];

test.each<[string, Tile, BoardEntry[], RowParity, string[]]>([
  ['a line that runs to the right', [6, 1], [opening], 0, AT_THE_SIDES],
  ['a line that runs to the left', [6, 1], [opening], 1, AT_THE_SIDES],
  ['one of two ends', [6, 1], [opening, play('right', [6, 2])], 1, ['Jogar na ponta 6']],
  ['both ends', [6, 2], [opening, play('right', [6, 2])], 1, ['Jogar na ponta 2', 'Jogar na ponta 6']],
  ['equal ends of a folded line', [0, 1], [opening, ...FOLDED], 0, ABOVE_ONE_ANOTHER],
])('the places at %s are called as they are seen', (_, tile, board, parity, names) => {
  expect(namesFor(tile, board, parity)).toEqual(names);
});

test('the four places at the opening tile of a cross have names of their own', () => {
  expect(namesFor([6, 1], [opening], 1, { variant: 'CRUZADA', topOpen: 6, bottomOpen: 6 })).toEqual([
    'Jogar na ponta 6, em cima',
    ...AT_THE_SIDES,
    'Jogar na ponta 6, embaixo',
  ]);
});
