import { playTournament } from '../../backend/testing/tournamentWorld';

/** Takes how many tournaments to play, and the seed of the first. */
async function run(): Promise<void> {
  const [tournaments = 100, firstSeed = Date.now() % 1_000_000] = process.argv.slice(2).map(Number);
  const startedAt = Date.now();
  const sums: Record<string, number> = {};
  const add = (what: string, times: number) => (sums[what] = (sums[what] ?? 0) + times);
  for (let seed = firstSeed; seed < firstSeed + tournaments; seed += 1) {
    const { done, faults, mode, players } = await playTournament(seed);
    add(mode, 1);
    add('players', players);
    for (const [what, times] of Object.entries(done)) add(what, times);
    for (const fault of faults) console.log(`  Fault with seed ${seed} (${mode}, ${players}): ${fault}`);
    if (faults.length > 0) process.exitCode = 1;
  }
  const what = Object.entries(sums).map(([name, times]) => `\n  ${name.padEnd(22)} ${times}`);
  const seconds = Math.round((Date.now() - startedAt) / 1000);
  console.log(`${tournaments} tournaments from seed ${firstSeed}, ${seconds} s${what.join('')}`);
}

void run();
