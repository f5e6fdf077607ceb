export const SAMPLE_RATE = 44100;

const STEPS = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

export const toSamples = (seconds) => Math.round(seconds * SAMPLE_RATE);

/** "Bb3" or "F#4" to hertz, A4 being 440. */
export function noteFrequency(name) {
  const [, letter, sign, octave] = /^([A-G])([#b]?)(\d)$/.exec(name);
  const key = STEPS[letter] + (sign === '#' ? 1 : sign === 'b' ? -1 : 0) + 12 * (Number(octave) + 1);
  return 440 * 2 ** ((key - 69) / 12);
}
