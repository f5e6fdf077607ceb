import { availableParallelism } from 'node:os';
import type { MatchReport } from './judgeMatch';
import { openHall } from './openHall';
import { playMatch } from './playMatch';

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
  const playOn = async () => {
    const pair = await hall.seatPair();
    while (seed < firstSeed + matches) {
      const report = await playMatch(hall, pair, seed++, targetScore);
      reports.push(report);
      onReport?.(report);
    }
  };
  await Promise.all(Array.from({ length: Math.min(matches, PAIRS) }, playOn));
  await hall.close();
  return reports;
}
