// Flat ivory tiles in a square of 96: the picture of a player who has none, and the computer players.

const INK = '#13211A';

/**
 * Sets no fill, so a dot takes the colour of the group around it.
 */
const dot = (x, y, radius) => `<circle cx="${x}" cy="${y}" r="${radius}"/>`;

/** An upright tile whose right side lies in the shade. */
function flatTile({ x, y, width, height, corner }) {
  // Shared by clip, lower edge and face, so all three keep the same form. The clip rounds the
  // shaded strip on the right. Its id is fixed, so a picture should hold one such tile.
  const outline = `width="${width}" height="${height}" rx="${corner}"`;
  const side = width * 0.16;
  return `
    <clipPath id="tile"><rect x="${x}" y="${y}" ${outline}/></clipPath>
    <rect x="${x + 1.6}" y="${y + 3}" ${outline} fill="#8F7B4C"/>
    <g clip-path="url(#tile)">
      <rect x="${x}" y="${y}" ${outline} fill="#FFFBF0"/>
      <rect x="${x + width - side}" y="${y}" width="${side}" height="${height}" fill="#E9DCBC"/>
    </g>`;
}

/**
 * The pin sits halfway between `from` and `to`; 35.5 and 59.5 put it at 47.5, the middle of the
 * classic tile.
 */
const groove = (from, to, y, width) =>
  `<path d="M${from} ${y}H${to}" stroke="#B7A273" stroke-width="${width}" stroke-linecap="round"/>
  <circle cx="${(from + to) / 2}" cy="${y}" r="${width * 1.6}" fill="#D9AE55"/>`;

export const classicTile = () => ({
  width: 96,
  height: 96,
  content: `
    ${flatTile({ x: 30, y: 15, width: 35, height: 63, corner: 6.5 })}
    ${groove(35.5, 59.5, 46.5, 2)}
    <g fill="${INK}">
      ${dot(38.5, 23.5, 3.9)}${dot(47.5, 31, 3.9)}${dot(56.5, 38.5, 3.9)}
      ${dot(38.5, 55, 3.9)}${dot(56.5, 70, 3.9)}
    </g>`,
});

/**
 * Drawn once and shared by all the bots. The tile reaches down to y 110 and so runs out of the
 * square of 96, like a bust.
 */
const FACE = `
  ${flatTile({ x: 25, y: 20, width: 46, height: 90, corner: 10 })}
  <g fill="${INK}">${dot(39, 44, 4.4)}${dot(57, 44, 4.4)}</g>
  <path d="M39 57q9 8.5 18 0" fill="none" stroke="${INK}" stroke-width="3.4" stroke-linecap="round"/>
  ${groove(32, 64, 76, 2.4)}`;

const headphones = `
  <path d="M23 45v-5a25 26 0 0 1 50 0v5" fill="none" stroke="#D9573F" stroke-width="5"/>
  <rect x="17" y="38" width="10" height="18" rx="5" fill="#D9573F"/>
  <rect x="69" y="38" width="10" height="18" rx="5" fill="#A93F2B"/>`;

/**
 * The rings stand around the eyes at 39 and 57 and leave them free: 6.8 inside against a dot of
 * 4.4.
 */
const glasses = `
  <g fill="none" stroke="#2C6E8C" stroke-width="3.2">
    <circle cx="38.6" cy="44" r="8.4"/><circle cx="57.4" cy="44" r="8.4"/>
    <path d="M47 43q1-1 2 0M25 42h5M66 42h5"/>
  </g>`;

const cap = `
  <path d="M24 33q0-19 24-19t24 19z" fill="#2FA37C"/><path d="M60 16q12 4 12 17h-9q1-10-3-17z" fill="#1F7A5B"/>
  <path d="M22 33h60q3 0 2 3t-5 3H22z" fill="#1F7A5B"/>`;

/**
 * One petal above the middle, turned about 65 23 in steps of 72 degrees.
 */
const flower = `
  <g fill="#F9A8D4">${[0, 72, 144, 216, 288]
    .map((turn) => `<circle cx="65" cy="16" r="5.6" transform="rotate(${turn} 65 23)"/>`)
    .join('')}</g>
  <circle cx="65" cy="23" r="4.2" fill="#F2B632"/>`;

/**
 * Returns a function, so the picture is put together when it is called. What is worn comes last
 * and lies over the face.
 */
const bot = (ground, wear) => () => ({
  width: 96,
  height: 96,
  content: `<rect width="96" height="96" fill="${ground}"/>${FACE}${wear}`,
});

/**
 * Names come from the order, bot-1 to bot-4; moving an entry gives its picture another name.
 */
export const bots = [
  bot('#2B5F86', headphones),
  bot('#6B4A93', glasses),
  bot('#C9853C', cap),
  bot('#2F7D57', flower),
].map((draw, index) => ({ name: `bot-${index + 1}`, draw }));
