import { highpass } from './filters.mjs';
import { bassPart, drumPart, guitarPart, pianoPart } from './loungeParts.mjs';
import { BARS } from './loungeTune.mjs';
import { createRandom } from './random.mjs';
import { createRoom } from './room.mjs';
import { SAMPLE_RATE, toSamples } from './tone.mjs';

const BEATS_PER_MINUTE = 104;
const EIGHTH = 30 / BEATS_PER_MINUTE;
const LENGTH = toSamples(BARS.length * 8 * EIGHTH);

/** The file begins in the quiet eighth before the first beat: a pause at its seam only lengthens a rest. */
const LEAD = EIGHTH;

/** Lays notes on a ring, so that what rings past the end is heard at the start. */
function lay(notes) {
  const ring = new Float32Array(LENGTH);
  for (const { eighth, late, sound, gain = 1 } of notes) {
    const start = toSamples(LEAD + eighth * EIGHTH + late);
    for (let i = 0; i < sound.length; i++) ring[(start + i) % LENGTH] += gain * sound[i];
  }
  return ring;
}

/** Scales a part to a given loudness (its root mean square). */
function levelled(ring, loudness) {
  const power = ring.reduce((sum, x) => sum + x * x, 0) / ring.length;
  return ring.map((x) => (x * loudness) / Math.sqrt(power));
}

/** The ambient loop as left and right. */
export function lounge() {
  const part = (play, seed, loudness) =>
    levelled(lay(play({ random: createRandom(seed), eighthSeconds: EIGHTH })), loudness);
  const piano = part(pianoPart, 1, 0.1);
  const bass = part(bassPart, 2, 0.08);
  const guitar = part(guitarPart, 3, 0.032);
  const drums = part(drumPart, 4, 0.012);

  const room = createRoom(1.3);
  const centred = [highpass(35), highpass(35)];
  const sway = (2 * Math.PI * Math.round((LENGTH / SAMPLE_RATE) * 0.9)) / LENGTH;
  const mix = [new Float32Array(LENGTH), new Float32Array(LENGTH)];
  // The first round only fills the room with echoes, the second is kept: its end meets its own start.
  for (let i = 0; i < 2 * LENGTH; i++) {
    const at = i % LENGTH;
    const side = 0.2 * Math.sin(sway * at);
    const [left, right] = room(0.3 * piano[at] + 0.45 * guitar[at] + 0.25 * drums[at]);
    mix[0][at] = centred[0](piano[at] * (1 - side) + bass[at] + guitar[at] * 0.8 + drums[at] * 1.2 + left);
    mix[1][at] = centred[1](piano[at] * (1 + side) + bass[at] + guitar[at] * 1.2 + drums[at] * 0.8 + right);
  }
  const highest = Math.max(...mix.map((side) => side.reduce((most, x) => Math.max(most, Math.abs(x)), 0)));
  return mix.map((side) => side.map((x) => (x * 0.85) / highest));
}
