import { availableParallelism } from 'node:os';
import { openHall } from './openHall';
import { playMatch, type MatchReport } from './playMatch';

/** Clients mostly wait, so that a processor bears many; all talk to one backend, though. */
const PAIRS = Math.min(64, availableParallelism() * 8);

interface Tournament {
  matches: number;
  /** Each match has its own; the next one's is higher by one. */
  firstSeed: number;
  targetScore?: number;
  onReport?: (report: MatchReport) => void;
}

/** Plays many matches side by side. */
export async function playMatches(wanted: Tournament): Promise<MatchReport[]> {
  const { matches, firstSeed, targetScore, onReport } = wanted;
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
