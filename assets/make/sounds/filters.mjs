/*
 * Builds filters as closures that take one sample and give one back. What they remember stays
 * inside, so samples must come in order of time, and each separate sound needs a filter of its
 * own.
 */
import { SAMPLE_RATE } from './tone.mjs';

/** Each filter is a function of one sample that remembers the samples before it. */
export function lowpass(hertz) {
  const keep = Math.exp((-2 * Math.PI * hertz) / SAMPLE_RATE);
  let y = 0;
  return (x) => (y = x + keep * (y - x));
}

export function highpass(hertz) {
  const low = lowpass(hertz);
  // What the lowpass lets through is taken away, and the rest is the high part.
  return (x) => x - low(x);
}

export function bandpass(hertz, q) {
  const w = (2 * Math.PI * hertz) / SAMPLE_RATE;
  const alpha = Math.sin(w) / (2 * q);
  const [gain, a1, a2] = [alpha, -2 * Math.cos(w), 1 - alpha].map((c) => c / (1 + alpha));
  let [x1, x2, y1, y2] = [0, 0, 0, 0];
  return (x) => {
    const y = gain * (x - x2) - a1 * y1 - a2 * y2;
    [x2, x1, y2, y1] = [x1, x, y1, y];
    return y;
  };
}

export const chain =
  (...filters) =>
  (x) =>
    filters.reduce((sample, filter) => filter(sample), x);
