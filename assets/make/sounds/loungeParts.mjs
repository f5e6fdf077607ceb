import { hat, rim, sweep } from './brushes.mjs';
import { electricPiano } from './electricPiano.mjs';
import { BARS, CHORDS, MELODY } from './loungeTune.mjs';
import { pluckedString } from './pluckedString.mjs';
import { noteFrequency } from './tone.mjs';

const NYLON = {
  damping: 0.6,
  ring: 3.2,
  finger: 900,
  place: 0.23,
  release: 0.07,
  body: [
    [105, 3, 0.4],
    [210, 2, 0.5],
    [420, 2, 0.3],
  ],
};
const UPRIGHT = {
  damping: 0.75,
  ring: 4,
  finger: 230,
  place: 0.29,
  release: 0.06,
  body: [
    [70, 2, 0.4],
    [115, 2, 0.4],
    [230, 2, 0.3],
  ],
};

/**
 * Four bars of the piano's right hand, as eighth, length and touch. A stroke on a bar's last eighth already
 * takes the next bar's chord, as bossa players do.
 */
const COMPING = [
  [0, 2.6, 0.5],
  [3, 4.4, 0.36],
  [8, 2.6, 0.44],
  [11, 3, 0.32],
  [15, 3.5, 0.42],
  [19, 2.6, 0.38],
  [22, 1.7, 0.3],
  [25, 2.6, 0.36],
  [28, 3.4, 0.4],
];

/** The same for the middle part, where the guitar sings: fewer, longer strokes. */
const CALM_COMPING = [
  [0, 6.4, 0.44],
  [7, 4.4, 0.38],
  [12, 3.4, 0.32],
  [16, 6.4, 0.42],
  [23, 4.4, 0.38],
  [28, 3.4, 0.34],
];
const CALM_BARS = { from: 16, to: 24 };

/** Two bars of the rim's clave, in eighths. */
const CLAVE = [0, 3, 6, 10, 13];
const RIM_FROM = 8 * 8;

const LAST_BAR = BARS.length - 1;

/** The chord heard from an eighth on; strokes just before a change belong to what follows. */
function chordAt(eighth) {
  const early = eighth % 4 === 3 ? eighth + 1 : eighth;
  const bar = BARS[Math.floor(early / 8) % BARS.length];
  return CHORDS[bar.length > 1 && early % 8 >= 4 ? bar[1] : bar[0]];
}

export function pianoPart({ random, eighthSeconds }) {
  const notes = [];
  const strike = (eighth, length, touch, release) => {
    chordAt(eighth)[0]
      .split(' ')
      .forEach((note, finger) => {
        const pressed = touch * (0.85 + 0.3 * random());
        const sound = electricPiano(noteFrequency(note), length * eighthSeconds, pressed, release);
        notes.push({ eighth, late: 0.004 * finger + 0.006 * random(), sound });
      });
  };
  for (let bar = 0; bar < LAST_BAR; bar += 4) {
    const calm = bar >= CALM_BARS.from && bar < CALM_BARS.to;
    for (const [eighth, length, touch] of calm ? CALM_COMPING : COMPING) {
      if (bar * 8 + eighth < LAST_BAR * 8) strike(bar * 8 + eighth, length, touch);
    }
  }
  strike(LAST_BAR * 8, 5, 0.34, 0.3);
  return notes;
}

export function bassPart({ random, eighthSeconds }) {
  const notes = [];
  const pluck = (eighth, note, length, gain) => {
    const sound = pluckedString(noteFrequency(note), length * eighthSeconds, UPRIGHT);
    notes.push({ eighth, late: 0.008 * random(), sound, gain });
  };
  BARS.forEach((chords, bar) => {
    const [root, fifth] = CHORDS[chords[0]][1].split(' ');
    pluck(bar * 8, root, bar === LAST_BAR ? 5 : 2.8, 1);
    if (bar === LAST_BAR) return;
    const second = chords[1] ? CHORDS[chords[1]][1].split(' ')[0] : fifth;
    if (bar % 2 === 0) pluck(bar * 8 + 3, second, 0.8, 0.55);
    pluck(bar * 8 + 4, second, 2.7, 0.85);
    if (bar % 2 === 1) pluck(bar * 8 + 7, CHORDS[BARS[bar + 1][0]][1].split(' ')[0], 0.8, 0.5);
  });
  return notes;
}

export function guitarPart({ random, eighthSeconds }) {
  return MELODY.map(({ eighth, note, length }) => ({
    eighth,
    late: 0.012 * random(),
    sound: pluckedString(noteFrequency(note), length * eighthSeconds, NYLON),
    gain: 0.8 + 0.3 * random(),
  }));
}

export function drumPart({ random, eighthSeconds }) {
  const notes = [];
  const hit = (eighth, late, sound, gain) =>
    notes.push({ eighth, late: late * random(), sound, gain: gain * (0.85 + 0.3 * random()) });
  for (let eighth = 0; eighth < LAST_BAR * 8 + 7; eighth++) {
    hit(eighth, 0.006, hat(random), [0.32, 0.22, 0.5, 0.22][eighth % 4]);
    if (eighth >= LAST_BAR * 8) continue;
    if (eighth % 4 === 0) hit(eighth, 0, sweep(random, 3.6 * eighthSeconds), 0.07);
    if (eighth >= RIM_FROM && CLAVE.includes(eighth % 16)) hit(eighth, 0.005, rim(random), 0.09);
  }
  return notes;
}
