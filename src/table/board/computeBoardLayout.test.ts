import { randomBoard } from '../../../tests/helpers/randomBoard';
import { computeBoardLayout, type BoardLayoutInput } from './computeBoardLayout';

/**
 * `taken` is what the seat across, the hand and, with four players, each side seat take of the felt, gaps included;
 * `legible` the least width of a tile, all in px.
 */
const screens = [
  { screen: [320, 568], felt: [296, 500], tile: [22, 39], taken: [107, 154, 77], legible: 12 },
  { screen: [360, 740], felt: [336, 672], tile: [22, 39], taken: [107, 174, 77], legible: 17 },
  { screen: [412, 915], felt: [388, 847], tile: [25, 45], taken: [114, 174, 77], legible: 22 },
  { screen: [740, 360], felt: [650, 266], tile: [22, 39], taken: [14, 0, 84], legible: 18 },
  { screen: [800, 1280], felt: [556, 1164], tile: [41, 74], taken: [174, 208, 110], legible: 25 },
  { screen: [1280, 800], felt: [1226, 634], tile: [41, 74], taken: [30, 40, 120], legible: 38 },
];

const inputFor = ({
  screen,
  felt,
  tile,
  taken,
}: (typeof screens)[number]): Omit<BoardLayoutInput, 'board'> => ({
  viewportWidth: screen[0],
  viewportHeight: screen[1],
  feltWidth: felt[0],
  stableTableHeight: felt[1],
  tilePreset: { short: tile[0], long: tile[1] },
  is4Player: false,
  portraitDockExtraH: Math.max(0, taken[1] - 150),
});

test.each(screens)('on $screen the board is legible and clear of seats and hand', (row) => {
  const [feltWidth, feltHeight] = row.felt;
  const [seatAcross, hand, sideSeat] = row.taken;
  for (const is4Player of [false, true])
    for (const length of [7, 14, 20, 28])
      for (let seed = 1; seed <= 8; seed += 1) {
        const board = randomBoard(length, seed);
        const { layout, padding } = computeBoardLayout({ ...inputFor(row), board, is4Player });
        // The board and its padding stand in the middle of the felt.
        const top = (feltHeight - layout.height + padding.top - padding.bottom) / 2;
        const spare = {
          top: top - seatAcross,
          bottom: feltHeight - top - layout.height - hand,
          side: (feltWidth - layout.width) / 2 - (is4Player ? sideSeat : 0),
          tile: Math.min(layout.placed[0].width, layout.placed[0].height) - row.legible,
        };
        const lacking = Object.entries(spare).filter(([, px]) => px < 0);
        expect({ is4Player, length, seed, lacking }).toEqual({ is4Player, length, seed, lacking: [] });
      }
});

test('before the felt is measured the board is laid out at full size', () => {
  const input = { ...inputFor(screens[0]), board: randomBoard(28, 1), feltWidth: 0 };
  expect(computeBoardLayout(input)).toMatchObject({ boardScale: 1, layout: { horizCount: 28 } });
});

test('an empty board has no size', () => {
  const fit = computeBoardLayout({ ...inputFor(screens[0]), board: [] });
  expect(fit).toMatchObject({ boardScale: 1, layout: { placed: [], width: 0, height: 0 } });
});
