import type { MatchReport } from './judgeMatch';
import { playMatches } from './playMatches';

function tellFaults({ seed, faults }: MatchReport): void {
  if (faults.length === 0) return;
  console.log(`Match ${seed} failed. Once more: npm run matches -- 1 ${seed}\n  ${faults.join('\n  ')}`);
}

function countTexts(texts: readonly string[]): string {
  const counts = new Map<string, number>();
  for (const text of texts) counts.set(text, (counts.get(text) ?? 0) + 1);
  return [...counts].map(([text, count]) => `\n    ${count} × ${text}`).join('') || ' nothing';
}

/** Takes how many matches to play, and the seed of the first one. */
async function run(): Promise<void> {
  const [matches = 100, firstSeed = Date.now() % 1_000_000] = process.argv.slice(2).map(Number);
  const startedAt = Date.now();
  const reports = await playMatches({ matches, firstSeed, onReport: tellFaults });
  const failed = reports.filter(({ faults }) => faults.length > 0).length;
  const tiles = reports.reduce((sum, report) => sum + report.tiles, 0);
  const seconds = Math.round((Date.now() - startedAt) / 1000);
  const most = (read: (report: MatchReport) => number) => Math.max(...reports.map(read));
  console.log(`${matches} matches over bad lines, seeds from ${firstSeed}, ${tiles} tiles, ${seconds} s
  Failed                         ${failed}
  Longest wait for a move        ${most(({ longestWaitMs }) => longestWaitMs)} ms
  Until both had seen the end    at most ${most(({ endMs }) => endMs)} ms
  Turn deadlines                 at most ${most(({ deadlinesApartMs }) => deadlinesApartMs)} ms apart
  Players read in the error line:${countTexts(reports.flatMap(({ read }) => read))}`);
  process.exitCode = failed > 0 ? 1 : 0;
}

void run();
