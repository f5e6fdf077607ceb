import { seededRandom } from '../../backend/seededRandom';
import { canPlayTile, computeOpenEndsFromBoard } from '../../src/table/rules/legalPlays';
import type { BoardEntry, Tile } from '../../src/table/rules/types';

const ALL_TILES: Tile[] = [0, 1, 2, 3, 4, 5, 6].flatMap((a) =>
  Array.from({ length: a + 1 }, (_, b): Tile => [a, b]),
);

/** A board of legal plays alone, without arms. A line that closes early is begun anew. */
export function randomBoard(length: number, seed: number): BoardEntry[] {
  const random = seededRandom(seed);
  const pick = <T>(options: readonly T[]): T => options[Math.floor(random() * options.length)]!;
  for (;;) {
    const board: BoardEntry[] = [];
    let hand = ALL_TILES.map(([a, b]): Tile => (random() < 0.5 ? [a, b] : [b, a]));
    while (board.length < length) {
      const { left = -1, right = -1, first } = computeOpenEndsFromBoard(board, '');
      const table = { board, firstPlayMade: first, leftOpen: left, rightOpen: right, variant: '' };
      const plays = hand.flatMap((tile) => canPlayTile(tile, table).map((play) => ({ tile, ...play })));
      if (plays.length === 0) break;
      const played = pick(plays);
      board.push(played);
      hand = hand.filter((tile) => tile !== played.tile);
    }
    if (board.length === length) return board;
  }
}
