import type { GameMode } from '../../src/utils/gameModes';

/** Who wins and loses together: a player, or a pair. */
export type Side = readonly string[];

export interface Draw {
  tables: readonly (readonly Side[])[];
  /** They go on without a match. */
  byes: readonly Side[];
}

const FFA_SEATS = 4;

/** How many places the bracket has for so many sides. */
export const bracketSize = (mode: GameMode, sides: number): number =>
  mode === 'FFA_4P' ? sides : 2 ** Math.ceil(Math.log2(Math.max(2, sides)));

/** Until one side is left. */
export function roundsFor(mode: GameMode, sides: number): number {
  let rounds = 0;
  for (let left = sides; left > 1; left = Math.ceil(left / (mode === 'FFA_4P' ? FFA_SEATS : 2))) rounds += 1;
  return Math.max(1, rounds);
}

/** Only one side of each table goes on. Places that nobody has are byes for the first sides. */
export function drawRound(mode: GameMode, sides: readonly Side[]): Draw {
  if (mode === 'FFA_4P') {
    // Evenly filled: nobody sits at a table alone.
    const tables = Array.from({ length: Math.ceil(sides.length / FFA_SEATS) }, (): Side[] => []);
    sides.forEach((side, place) => tables[place % tables.length].push(side));
    return { tables, byes: [] };
  }
  const free = bracketSize(mode, sides.length) - sides.length;
  const playing = sides.slice(free);
  const tables = playing.flatMap((side, place) => (place % 2 === 0 ? [[side, playing[place + 1]]] : []));
  return { tables, byes: sides.slice(0, free) };
}

export function shuffled<Item>(items: readonly Item[], random: () => number): Item[] {
  const mixed = [...items];
  for (let last = mixed.length - 1; last > 0; last -= 1) {
    const other = Math.floor(random() * (last + 1));
    [mixed[last], mixed[other]] = [mixed[other], mixed[last]];
  }
  return mixed;
}
