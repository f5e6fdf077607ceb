// Goes up at every sign-in and sign-out, so that what an older session started can be told from the new one's.
let generation = 1;

export const authSessionGeneration = (): number => generation;

export const bumpAuthSessionGeneration = (): number => (generation += 1);

let lastWrite: Promise<unknown> = Promise.resolve();

/** Token writes and removals land in the order in which they were asked for. */
export function enqueueTokenWrite<Result>(write: () => Promise<Result>): Promise<Result> {
  const result = lastWrite.then(write, write);
  lastWrite = result.catch(() => undefined);
  return result;
}

/** Settles when every write asked for so far has landed: a sign-in is in storage only from then on. */
export const tokenWritesSettled = (): Promise<unknown> => lastWrite;
