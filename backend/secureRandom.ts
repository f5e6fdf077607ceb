import { randomInt } from 'node:crypto';

const STEPS = 2 ** 32;

/** From 0 to 1, and no number tells of another: whoever knows all the tiles of a round learns nothing of the next. */
export const secureRandom = (): number => randomInt(STEPS) / STEPS;
