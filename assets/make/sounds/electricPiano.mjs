import { SAMPLE_RATE, toSamples } from './tone.mjs';

/**
 * A tine swings before a pickup. The pickup does not hear it evenly, so that a hard stroke starts reedy and
 * mellows to a plain tone as the swing dies down. `touch` goes from 0 to 1, `release` is the damper's time
 * in seconds.
 */
export function electricPiano(hertz, seconds, touch, release = 0.09) {
  const sound = new Float32Array(toSamples(seconds + 6 * release));
  const turn = (2 * Math.PI * hertz) / SAMPLE_RATE;
  const decay = 1.7 * (220 / hertz) ** 0.7 * SAMPLE_RATE;
  const swing = (0.12 + 0.3 * touch) * (220 / hertz) ** 0.4;
  const loudness = (0.3 + 0.7 * touch) / (swing * turn);
  const held = toSamples(seconds);
  let before = 0;
  for (let i = 0; i < sound.length; i++) {
    const struck = 1 - Math.exp(-i / (0.0025 * SAMPLE_RATE));
    const bell = 0.02 * touch * Math.exp(-i / (0.12 * SAMPLE_RATE)) * Math.sin(6.27 * turn * i);
    const tine = struck * (swing * Math.exp(-i / decay) * Math.sin(turn * i) + bell);
    const heard = 1 / (1 + (tine + 0.35) ** 2);
    const released = i < held ? 1 : Math.exp(-(i - held) / (release * SAMPLE_RATE));
    sound[i] = i === 0 ? 0 : (before - heard) * loudness * released;
    before = heard;
  }
  return sound;
}
