/** Each chord as the piano holds it, then root and fifth for the bass. */
export const CHORDS = {
  Gmaj9: ['B3 D4 F#4 A4', 'G2 D2'],
  'Gmaj9/low': ['F#3 B3 D4 A4', 'G2 D2'],
  G6: ['B3 D4 E4 A4', 'G2 D2'],
  'G6/open': ['B3 E4 A4 D5', 'G2 D2'],
  Em9: ['G3 B3 D4 F#4', 'E2 B1'],
  Am9: ['G3 C4 E4 B4', 'A1 E2'],
  'Am9/high': ['C4 E4 G4 B4', 'A1 E2'],
  Am7b5: ['G3 C4 Eb4 A4', 'A1 Eb2'],
  D13: ['F#3 C4 E4 B4', 'D2 A1'],
  'D13/high': ['C4 E4 F#4 B4', 'D2 A1'],
  D13b9: ['F#3 C4 Eb4 B4', 'D2 A1'],
  D7b9: ['F#3 C4 Eb4 A4', 'D2 A1'],
  D9sus: ['G3 C4 E4 A4', 'D2 A1'],
  Bm7: ['A3 D4 F#4 B4', 'B1 F#2'],
  Bm9: ['F#3 A3 C#4 D4', 'B1 F#2'],
  E7b9: ['G#3 D4 F4 C5', 'E2 B1'],
  E13: ['G#3 C#4 D4 F#4', 'E2 B1'],
  'C#m7b5': ['G3 B3 E4 F#4', 'C#2 G2'],
  'F#7b9': ['G3 A#3 D4 E4', 'F#2 C#2'],
  Dm9: ['C4 E4 F4 A4', 'D2 A2'],
  G13: ['B3 E4 F4 A4', 'G2 D2'],
  Cmaj9: ['B3 D4 E4 G4', 'C2 G2'],
  C6: ['A3 D4 E4 G4', 'C2 G2'],
  Cm9: ['Bb3 D4 Eb4 G4', 'C2 G2'],
  F13: ['A3 D4 Eb4 G4', 'F2 C2'],
  Bbmaj9: ['A3 C4 D4 F4', 'Bb1 F2'],
  Bb13: ['Ab3 D4 G4 C5', 'Bb1 F2'],
};

/** The chords of each bar; where there are two, the second begins in the middle. */
export const BARS = `
  Gmaj9     | G6  | Am9/high | D13/high | Bm7 | E7b9 | Am9     | D13 D13b9
  Gmaj9/low | Em9 | C#m7b5   | F#7b9    | Bm9 | E13  | Am9 D13 | G6/open
  Dm9       | G13 | Cmaj9    | C6       | Cm9 | F13  | Bbmaj9  | Am7b5 D7b9
  Gmaj9     | G6  | Am9/high | D13/high | Bm7 | Bb13 | Am9     | D9sus`
  .trim()
  .split(/\||\n/)
  .map((bar) => bar.trim().split(' '));

/** The guitar's line. After the bar's number, counted from 1: eighth in the bar, note, length in eighths. */
export const MELODY = `
  9: 3 D5 1, 4 F#5 2, 6 E5 4
  10: 2 D5 1, 3 B4 4
  11: 3 E5 1, 4 G5 2, 6 F#5 3
  12: 1 E5 2, 3 D5 1, 4 A#4 4
  13: 1 C#5 6
  14: 3 B4 1, 4 C#5 2, 6 F#5 2
  15: 0 E5 3, 3 B4 4
  16: 1 A4 1, 2 B4 1, 3 D5 5
  17: 3 E5 1, 4 F5 1, 5 A5 5
  18: 3 G5 1, 4 E5 5
  21: 3 D5 1, 4 Eb5 1, 5 G5 5
  22: 3 F5 1, 4 D5 5
  23: 3 C5 1, 4 D5 1, 5 F5 4
  24: 1 Eb5 3, 4 C5 3
  25: 0 B4 6
  27: 3 E5 1, 4 G5 2, 6 F#5 4
  28: 2 E5 1, 3 B4 4
  29: 3 D5 1, 4 F#5 3
  30: 1 E5 5
  31: 1 D5 1, 2 B4 6`
  .trim()
  .split('\n')
  .flatMap((line) => {
    const [bar, notes] = line.split(':');
    return notes.split(',').map((text) => {
      const [eighth, note, length] = text.trim().split(' ');
      return { eighth: (Number(bar) - 1) * 8 + Number(eighth), note, length: Number(length) };
    });
  });
