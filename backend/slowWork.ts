/** Node has four threads for slow work, and these read the app's files, too: one stays free for them. */
const MOST_AT_ONCE = 3;

/** Strangers can ask for any amount of it: whoever is known does not wait behind them. */
const known: (() => void)[] = [];
const others: (() => void)[] = [];
let running = 0;

/** Does work that holds a thread for long, such as hashes and pictures, when one is free. */
export async function whenFree<Result>(work: () => Promise<Result>, isKnown = false): Promise<Result> {
  if (running < MOST_AT_ONCE) running += 1;
  else await new Promise<void>((begin) => (isKnown ? known : others).push(begin));
  try {
    return await work();
  } finally {
    const next = known.shift() ?? others.shift();
    if (next) next();
    else running -= 1;
  }
}
