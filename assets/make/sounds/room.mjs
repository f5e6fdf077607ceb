import { lowpass } from './filters.mjs';
import { SAMPLE_RATE } from './tone.mjs';

/** Delays that share no common factor, so that the echoes never fall together. */
const DELAYS = [1031, 1327, 1523, 1801, 2069, 2309, 2657, 2999];

/** A small warm room: one sample in, its echoes out as left and right. `ring` is the time to fall by 60 dB. */
export function createRoom(ring, warmth = 3200) {
  const lines = DELAYS.map((length) => ({
    memory: new Float32Array(length),
    at: 0,
    keep: 10 ** ((-3 * length) / (ring * SAMPLE_RATE)),
    damp: lowpass(warmth),
  }));
  const echoes = new Float32Array(DELAYS.length);
  return (x) => {
    let sum = 0;
    lines.forEach((line, i) => {
      echoes[i] = line.damp(line.memory[line.at]) * line.keep;
      sum += echoes[i];
    });
    const shared = (2 * sum) / DELAYS.length;
    let left = 0;
    let right = 0;
    lines.forEach((line, i) => {
      line.memory[line.at] = x + echoes[i] - shared;
      line.at = (line.at + 1) % line.memory.length;
      if (i % 2) left += i % 4 === 1 ? echoes[i] : -echoes[i];
      else right += i % 4 === 0 ? echoes[i] : -echoes[i];
    });
    return [left / 2, right / 2];
  };
}
