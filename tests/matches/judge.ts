import type { Course } from './followMatch';
import type { Play, Sight } from './messages';

/** What one player saw and did in a match. */
export interface Account {
  sights: Sight[];
  plays: Play[];
  /** Texts of the error line. */
  read: string[];
  result: { status?: string; winnerTeam: unknown } | null;
}

const has = (plays: readonly Play[], wanted: Play): boolean =>
  plays.some(({ turn, tile }) => turn === wanted.turn && tile === wanted.tile);

/** Where a player's account differs from what truly was. */
export function findFaults(playerId: string, { sights, plays }: Account, course: Course): string[] {
  const tables = course.tables.get(playerId) ?? [];
  const truePlays = course.plays.get(playerId) ?? [];
  const places = sights.map(({ table }) => tables.indexOf(table));
  return [
    ...sights.flatMap(({ table }, at) => (places[at] < 0 ? `saw a table that never was: ${table}` : [])),
    ...sights.flatMap(({ turn }, at) =>
      places[at] < (places[at - 1] ?? 0) ? `saw the table go back to turn ${turn}` : [],
    ),
    ...plays.flatMap(({ turn, tile }, at) => {
      if (plays.findIndex((play) => play.turn === turn) < at) return `had to play twice in turn ${turn}`;
      // Who gives up can end the match while the other one's tile is on its way.
      const isLost = turn !== course.lastTurn && !has(truePlays, { turn, tile });
      return isLost ? `lost the tile ${tile} in turn ${turn}` : [];
    }),
    ...truePlays.flatMap((play) =>
      has(plays, play) ? [] : `never played the tile ${play.tile} of turn ${play.turn}`,
    ),
  ];
}

/** By how much the player's clock was wrong, for every sight of a running turn. */
export const deadlineErrors = ({ sights }: Account, { deadlines }: Course): number[] =>
  sights.flatMap(({ turn, turnEndsAt }) => {
    if (turnEndsAt === null) return [];
    const errors = (deadlines.get(turn) ?? []).map((deadline) => turnEndsAt - deadline);
    return errors.sort((a, b) => Math.abs(a) - Math.abs(b)).slice(0, 1);
  });
