import { bandpass, lowpass } from './filters.mjs';
import { knock, woodModes } from './knock.mjs';
import { toSamples } from './tone.mjs';

function brushed(random, seconds, hertz, loudness) {
  const wires = bandpass(hertz, 0.6);
  const soft = lowpass(hertz * 1.3);
  return new Float32Array(toSamples(seconds)).map(
    (_, i, all) => soft(wires(random() * 2 - 1)) * loudness(i / all.length),
  );
}

/** A closed hat touched with a brush. */
export const hat = (random) =>
  brushed(random, 0.16, 7000, (t) => Math.min(1, t * 50) * Math.exp(-7 * t) * (1 - t));

/** A brush drawn over the drum's skin. */
export const sweep = (random, seconds) =>
  brushed(random, seconds, 2400, (t) => Math.sin(Math.PI * t ** 0.7) ** 2);

/** The stick laid over the drum, its end knocked on the rim. */
export function rim(random) {
  const modes = woodModes(random, { from: 420, to: 4200, count: 16, ring: 0.011, centre: 1500, width: 0.9 });
  return knock(random, {
    seconds: 0.12,
    modes,
    contacts: [{ at: 0, strength: 1, width: 0.0007 }],
    grit: 0.05,
  });
}
