import { lowpass } from './filters.mjs';
import { SAMPLE_RATE, toSamples } from './tone.mjs';

/**
 * The resonances of a piece of wood or bone: `count` modes between two frequencies, spread over the octaves
 * with some chance, so that the knock has a colour but no note. They are strongest around `centre` and a third
 * as strong `width` octaves away. `ring` is the decay time at 1 kHz in seconds; high modes die sooner.
 */
export function woodModes(random, { from, to, count, ring, centre, width }) {
  return Array.from({ length: count }, (_, index) => {
    const hertz = from * (to / from) ** ((index + random()) / count);
    return {
      hertz,
      decay: ring * (hertz / 1000) ** -0.7,
      gain: (0.6 + 0.8 * random()) * Math.exp(-((Math.log2(hertz / centre) / width) ** 2)),
    };
  });
}

/**
 * Contacts press on the modes: a short contact (`width` in seconds) is hard and bright, a long one soft and
 * dull. `grit` is how loudly the two rough surfaces themselves are heard in the first milliseconds.
 */
export function knock(random, { seconds, modes, contacts, grit = 0 }) {
  const force = new Float32Array(toSamples(seconds));
  const sound = new Float32Array(force.length);
  for (const { at, strength, width } of contacts) {
    const start = toSamples(at);
    const length = Math.max(3, toSamples(width));
    for (let i = 0; i < length; i++) {
      force[start + i] += (strength * (1 - Math.cos((2 * Math.PI * (i + 0.5)) / length))) / length;
    }
    const rough = lowpass(6500);
    for (let i = 0; i < toSamples(0.008); i++) {
      sound[start + i] += grit * strength * rough(random() * 2 - 1) * Math.exp(-i / toSamples(0.0012));
    }
  }
  for (const { hertz, decay, gain } of modes) {
    const radius = Math.exp(-1 / (decay * SAMPLE_RATE));
    const angle = (2 * Math.PI * hertz) / SAMPLE_RATE;
    const a1 = 2 * radius * Math.cos(angle);
    const a2 = -radius * radius;
    const drive = gain * Math.sin(angle);
    let y1 = 0;
    let y2 = 0;
    for (let i = 0; i < force.length; i++) {
      const y = drive * force[i] + a1 * y1 + a2 * y2;
      sound[i] += y;
      y2 = y1;
      y1 = y;
    }
  }
  return sound;
}
