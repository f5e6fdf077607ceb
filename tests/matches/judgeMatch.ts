import { settings } from '../../backend/settings';
import type { Course } from './followMatch';
import type { Play, Sight } from './messages';

const DEADLINES_APART_MS = 1500;
/** No line is bad enough to cost a player the whole time of a turn. */
const STUCK_AFTER_MS = settings.turnMs;

/** What one player saw and did in a match. */
export interface Account {
  playerId: string;
  sights: Sight[];
  plays: Play[];
  /** Texts of the error line. */
  read: string[];
  result: { status?: string; winnerTeam: unknown } | null;
}

export interface MatchReport {
  seed: number;
  faults: string[];
  tiles: number;
  longestWaitMs: number;
  /** From the end of the match until both players had seen it. */
  endMs: number;
  deadlinesApartMs: number;
  read: string[];
}

const has = (plays: readonly Play[], wanted: Play): boolean =>
  plays.some(({ turn, tile }) => turn === wanted.turn && tile === wanted.tile);

/** Where a player's account differs from what truly was. */
function compare({ playerId, sights, plays }: Account, course: Course): string[] {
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
const deadlineErrors = ({ sights }: Account, { deadlines }: Course): number[] =>
  sights.flatMap(({ turn, turnEndsAt }) => {
    if (turnEndsAt === null) return [];
    const errors = (deadlines.get(turn) ?? []).map((deadline) => turnEndsAt - deadline);
    return errors.sort((a, b) => Math.abs(a) - Math.abs(b)).slice(0, 1);
  });

/** Finds what the players were promised and did not get. */
export function judgeMatch(
  seed: number,
  accounts: readonly Account[],
  course: Course,
  endMs: number,
): MatchReport {
  const { longestWaitMs } = course;
  const errors = accounts.flatMap((account) => deadlineErrors(account, course));
  const deadlinesApartMs = Math.max(0, ...errors) - Math.min(0, ...errors);
  const results = new Set(accounts.map(({ result }) => JSON.stringify(result)));
  const faults = accounts.flatMap((account, at) =>
    compare(account, course).map((fault) => `Player ${at + 1} ${fault}`),
  );
  if (results.size > 1) faults.push(`The results differ: ${[...results].join(' ')}`);
  if (deadlinesApartMs >= DEADLINES_APART_MS) faults.push(`The deadlines are ${deadlinesApartMs} ms apart`);
  if (longestWaitMs >= STUCK_AFTER_MS) faults.push(`Nothing happened for ${longestWaitMs} ms`);
  if (endMs >= STUCK_AFTER_MS) faults.push(`The end was seen after ${endMs} ms`);
  return {
    seed,
    faults,
    tiles: [...course.plays.values()].flat().length,
    longestWaitMs,
    endMs,
    deadlinesApartMs,
    read: accounts.flatMap(({ read }) => read),
  };
}
