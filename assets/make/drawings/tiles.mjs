const COLUMNS = [9.1, 18, 26.9];
const ROWS = [7.2, 15.9, 24.6];

/** Column and row of each pip in the upper half, by count. */
// prettier-ignore
const PIPS = [
  [],
  [[1, 1]],
  [[0, 0], [2, 2]],
  [[0, 0], [1, 1], [2, 2]],
  [[0, 0], [2, 0], [0, 2], [2, 2]],
  [[0, 0], [2, 0], [1, 1], [0, 2], [2, 2]],
  [[0, 0], [2, 0], [0, 1], [2, 1], [0, 2], [2, 2]],
];

const PARTS = `
  <defs>
    <linearGradient id="face" x1="0" y1="0" x2="0" y2="1">
      <stop offset="0" stop-color="#F1E6CB"/><stop offset=".18" stop-color="#FBF5E5"/>
      <stop offset=".5" stop-color="#FFFBF0"/><stop offset=".82" stop-color="#FBF5E5"/>
      <stop offset="1" stop-color="#F1E6CB"/>
    </linearGradient>
    <radialGradient id="hollow">
      <stop offset="0" stop-color="#08100C"/><stop offset=".55" stop-color="#101A15"/>
      <stop offset="1" stop-color="#34443B"/>
    </radialGradient>
    <radialGradient id="brass">
      <stop offset="0" stop-color="#F6DF9E"/><stop offset=".55" stop-color="#D9AE55"/>
      <stop offset="1" stop-color="#A87C2A"/>
    </radialGradient>
    <g id="pip">
      <circle r="4.2" fill="#DFD0A9" fill-opacity=".8"/>
      <circle r="3.6" fill="url(#hollow)"/>
    </g>
  </defs>`;

const BODY = `
  <rect width="36" height="64" rx="5.4" fill="#CDBB91"/>
  <rect x=".8" y=".8" width="34.4" height="62.4" rx="4.7" fill="url(#face)"/>
  <rect x="1.5" y="1.5" width="33" height="61" rx="4.1" fill="none" stroke="#fff" stroke-opacity=".85" stroke-width=".7"/>
  <path d="M5 31.15H31M5 32.85H31" stroke="#fff" stroke-width=".6" stroke-linecap="round"/>
  <path d="M4.6 32H31.4" stroke="#B7A273" stroke-width="1.25" stroke-linecap="round"/>
  <circle cx="18" cy="32" r="2.15" fill="url(#brass)"/>`;

const half = (count) =>
  PIPS[count].map(([column, row]) => `<use href="#pip" x="${COLUMNS[column]}" y="${ROWS[row]}"/>`).join('');

/**
 * One tile, upright. Nothing in it tells where the light is, and the lower half is the upper one turned
 * round, because the app shows the same picture turned by quarter turns.
 */
export function tile(top, bottom) {
  const content = `${PARTS}${BODY}${half(top)}<g transform="rotate(180 18 32)">${half(bottom)}</g>`;
  return { width: 36, height: 64, content };
}

/** The 28 tiles by file name, higher count first. The lower count stands on top, a blank always below. */
export function tileSet() {
  const tiles = [];
  for (let high = 0; high <= 6; high++) {
    for (let low = 0; low <= high; low++) {
      tiles.push({ name: `${high}-${low}`, draw: () => (low === 0 ? tile(high, 0) : tile(low, high)) });
    }
  }
  return tiles;
}
