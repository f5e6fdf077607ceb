import { availableParallelism } from 'node:os';
import type { MatchReport } from './judgeMatch';
import { openHall } from './openHall';
import { playMatch } from './playMatch';
import type { Client } from './startClient';

/** Clients mostly wait, so that a processor bears many; all talk to one backend, though. */
const PAIRS = Math.min(64, availableParallelism() * 8);

interface MatchSeries {
  matches: number;
  /** The next match has the next number. */
  firstSeed: number;
  targetScore?: number;
  onReport?: (report: MatchReport) => void;
}

/** Plays many matches side by side. */
export async function playMatches(series: MatchSeries): Promise<MatchReport[]> {
  const { matches, firstSeed, targetScore, onReport } = series;
  const hall = await openHall();
  const reports: MatchReport[] = [];
  let seed = firstSeed;
  const playOn = async (pair: readonly Client[]) => {
    while (seed < firstSeed + matches) {
      const report = await playMatch(hall, pair, seed++, targetScore);
      reports.push(report);
      onReport?.(report);
    }
  };
  const games: Promise<void>[] = [];
  // All at once would wait for their sign-ins longer than the app does.
  while (games.length < Math.min(matches, PAIRS)) games.push(playOn(await hall.seatPair()));
  await Promise.all(games);
  await hall.close();
  return reports;
}
