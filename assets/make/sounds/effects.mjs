import { bandpass, highpass, lowpass } from './filters.mjs';
import { knock, woodModes } from './knock.mjs';
import { createRandom } from './random.mjs';
import { createRoom } from './room.mjs';
import { SAMPLE_RATE, toSamples } from './tone.mjs';

const FELT_TOP = { from: 300, to: 5200, count: 32, ring: 0.0075, centre: 2300, width: 1.5 };
const TABLE = { from: 170, to: 1100, count: 12, ring: 0.016, centre: 420, width: 1.2 };
const BONE = { from: 2300, to: 8200, count: 9, ring: 0.0065, centre: 4000, width: 1.1 };

const pitched = (modes, pitch) => modes.map((mode) => ({ ...mode, hertz: mode.hertz * pitch }));
const quieter = (modes, share) => modes.map((mode) => ({ ...mode, gain: mode.gain * share }));

function add(target, sound, at, gain = 1) {
  const start = toSamples(at);
  const length = Math.min(sound.length, target.length - start);
  for (let i = 0; i < length; i++) target[start + i] += gain * sound[i];
}

/** One edge of the tile lands first, then its face. */
function tileOnFelt(random, { pitch = 1, rock = 0.0055 } = {}) {
  const modes = [
    ...woodModes(random, FELT_TOP),
    ...quieter(woodModes(random, TABLE), 0.16),
    ...quieter(woodModes(random, BONE), 0.6),
  ];
  const contacts = [
    { at: 0, strength: 0.4, width: 0.0002 },
    { at: rock, strength: 1, width: 0.00025 },
  ];
  return knock(random, { seconds: 0.1, modes: pitched(modes, pitch), contacts, grit: 0.9 });
}

/** Two bones that touch: no table under them, so hardly any body. */
function tileOnTile(random, pitch = 1) {
  const hand = woodModes(random, { from: 900, to: 2200, count: 6, ring: 0.007, centre: 1700, width: 1 });
  const modes = pitched([...woodModes(random, BONE), ...quieter(hand, 0.35)], pitch);
  const contacts = [
    { at: 0, strength: 1, width: 0.0002 },
    { at: 0.011, strength: 0.45, width: 0.0003 },
  ];
  return knock(random, { seconds: 0.07, modes, contacts, grit: 0.5 });
}

function slideOverFelt(random, seconds) {
  const felt = bandpass(1500, 0.6);
  const soft = lowpass(3500);
  return new Float32Array(toSamples(seconds)).map(
    (_, i, { length }) => soft(felt(random() * 2 - 1)) * Math.sin((Math.PI * i) / length) ** 2,
  );
}

/** Seven tiles laid side by side, then pushed together. */
function deal(random) {
  const sound = new Float32Array(toSamples(0.88));
  let at = 0;
  for (let tile = 0; tile < 7; tile++) {
    const landing = { pitch: 0.95 + 0.1 * random(), rock: 0.003 + 0.004 * random() };
    add(sound, tileOnFelt(random, landing), at, 0.65 + 0.35 * random());
    add(sound, slideOverFelt(random, 0.06), at + 0.012, 0.25);
    at += 0.056 + 0.016 * random();
  }
  add(sound, slideOverFelt(random, 0.3), at, 0.5);
  for (const touch of [0.06, 0.1, 0.135, 0.2, 0.235]) {
    add(sound, tileOnTile(random, 0.85 + 0.2 * random()), at + touch, 0.25 + 0.2 * random());
  }
  add(sound, tileOnFelt(random, { pitch: 0.94 }), at + 0.29, 0.6);
  return sound;
}

function button(random) {
  const modes = woodModes(random, { from: 300, to: 2600, count: 18, ring: 0.0075, centre: 850, width: 1 });
  const contacts = [{ at: 0, strength: 1, width: 0.0008 }];
  return knock(random, { seconds: 0.085, modes, contacts, grit: 0.2 });
}

/** A tile slammed down: the whole table answers, and a little of the room. */
function score(random) {
  const sound = new Float32Array(toSamples(1.15));
  const table = woodModes(random, { from: 105, to: 1100, count: 26, ring: 0.03, centre: 270, width: 1.3 });
  const contacts = [{ at: 0.004, strength: 1, width: 0.0012 }];
  add(sound, tileOnFelt(random, { pitch: 0.9, rock: 0.004 }), 0, 1.1);
  add(sound, knock(random, { seconds: 1.1, modes: table, contacts }), 0);
  const room = createRoom(0.7, 2200);
  return sound.map((x) => x + 0.1 * room(x)[0]);
}

/** Without offset, silent at its end, its highest peak `peak` dB from full scale. */
function finished(sound, peak) {
  const centred = highpass(45);
  const fade = toSamples(0.015);
  const shaped = sound.map((x, i) => centred(x) * Math.min(1, (sound.length - 1 - i) / fade));
  const highest = shaped.reduce((most, x) => Math.max(most, Math.abs(x)), 0);
  // Android's player loses the first play of a sound that fits its output buffer whole (up to 0.75 s).
  const padded = new Float32Array(Math.max(SAMPLE_RATE, shaped.length));
  padded.set(shaped.map((x) => (x * 10 ** (peak / 20)) / highest));
  return padded;
}

/** The peaks allow for the app's volumes: 0.55 for a placed tile, 0.25 for a selected one, 1 for the others. */
export const EFFECTS = {
  tile_place_felt: () => finished(tileOnFelt(createRandom(11)), -3),
  tile_select: () => finished(tileOnTile(createRandom(5)), -3),
  deal: () => finished(deal(createRandom(7)), -9),
  button_click: () => finished(button(createRandom(3)), -15),
  score: () => finished(score(createRandom(21)), -6),
};
