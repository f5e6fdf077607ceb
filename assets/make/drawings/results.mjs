/**
 * Draws a cup on a tile and a sad tile as SVG in a square of 38 units. Each call gives size and
 * content, which `render` wraps in an svg element and turns into pixels. Both share the colours
 * below, so that their tiles look alike. Shapes are painted in order, so edges and shading depend
 * on their place in the content.
 */
const INK = '#13211A';
const IVORY = '#FFFBF0';
/**
 * Painted before the ivory and a little to the lower right, by 0.6 and 1 under the cup and by 1
 * and 1.8 for the sad tile, so that a rim shows.
 */
const IVORY_EDGE = '#8F7B4C';

/** A golden cup that stands on a lying tile. */
export const trophy = () => ({
  width: 38,
  height: 38,
  content: `
    <defs>
      <linearGradient id="gold" x1="0" y1="0" x2="1" y2="1">
        <stop offset="0" stop-color="#FFE98A"/><stop offset=".5" stop-color="#FACC15"/>
        <stop offset="1" stop-color="#C98A0C"/>
      </linearGradient>
    </defs>
    <path d="M10 6H4.5v3.5c0 5 3 8.5 7.5 9M28 6h5.5v3.5c0 5-3 8.5-7.5 9" fill="none" stroke="#D9A514" stroke-width="2.6" stroke-linecap="round"/>
    <path d="M9 2.5h20v10c0 6.5-4 11-10 11s-10-4.5-10-11z" fill="url(#gold)"/>
    <path d="M24 2.5h5v10c0 6.5-4 11-10 11 4-2 5-6 5-11z" fill="#9A6408" opacity=".28"/>
    <path d="M16.8 23h4.4l1 5h-6.4z" fill="#D9A514"/>
    <rect x="8" y="28.8" width="22" height="8.2" rx="2.2" fill="${IVORY_EDGE}"/>
    <rect x="7.4" y="27.8" width="22" height="8.2" rx="2.2" fill="${IVORY}"/>
    <path d="M18.4 29v5.8" stroke="#B7A273"/>
    <g fill="${INK}">
      <circle cx="12.9" cy="31.9" r="1.5"/><circle cx="22" cy="33.5" r="1.3"/><circle cx="25.8" cy="30.3" r="1.3"/>
    </g>`,
});

/** A tile that hangs its head. */
export const sadTile = () => ({
  width: 38,
  height: 38,
  content: `
    <g transform="rotate(-8 19 19)">
      <rect x="9.4" y="4.2" width="20.6" height="32" rx="4" fill="${IVORY_EDGE}"/>
      <rect x="8.4" y="2.4" width="20.6" height="32" rx="4" fill="${IVORY}"/>
      <path d="M24.8 2.4h.2a4 4 0 0 1 4 4v24a4 4 0 0 1-4 4h-.2z" fill="#E9DCBC"/>
      <circle cx="14.3" cy="13" r="2.1" fill="${INK}"/><circle cx="23.1" cy="13" r="2.1" fill="${INK}"/>
      <path d="M13.3 25.5q5.4-5.8 10.8 0" fill="none" stroke="${INK}" stroke-width="2.2" stroke-linecap="round"/>
    </g>`,
});
