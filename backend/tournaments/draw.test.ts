import type { GameMode } from '../../src/utils/gameModes';
import { drawRound, roundsFor, type Side } from './draw';

test.each<GameMode>(['INDIVIDUAL_1V1', 'FFA_4P'])(
  '%s: a field of any size comes down to one side',
  (mode) => {
    for (let size = 2; size <= 130; size += 1) {
      let sides = Array.from({ length: size }, (_, at): Side => [`p${at}`]);
      let rounds = 0;
      while (sides.length > 1) {
        const { tables, byes } = drawRound(mode, sides);
        expect([...byes, ...tables.flat()].sort()).toEqual([...sides].sort());
        expect(tables.every(({ length }) => length >= 2 && length <= (mode === 'FFA_4P' ? 4 : 2))).toBe(true);
        // Byes belong to the first round.
        if (rounds > 0) expect(byes).toEqual([]);
        sides = [...byes, ...tables.map(([winner]) => winner)];
        rounds += 1;
      }
      expect(rounds).toBe(roundsFor(mode, size));
    }
  },
);
