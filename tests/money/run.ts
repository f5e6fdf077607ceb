import { spendMoney } from '../../backend/testing/moneyWorld';

/** Takes how many steps to do, and the seed of what happens. */
async function run(): Promise<void> {
  const [steps = 10_000, seed = Date.now() % 1_000_000] = process.argv.slice(2).map(Number);
  const startedAt = Date.now();
  const { faults, done } = await spendMoney({ steps, seed });
  const what = Object.entries(done).map(([name, times]) => `\n  ${name.padEnd(16)} ${times}`);
  console.log(
    `${steps} steps, seed ${seed}, ${Math.round((Date.now() - startedAt) / 1000)} s${what.join('')}`,
  );
  for (const fault of faults) console.log(`  Fault at ${fault}`);
  process.exitCode = faults.length > 0 ? 1 : 0;
}

void run();
