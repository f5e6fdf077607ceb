import { waveBand } from './pavement.mjs';
import { WORDMARK, WORDMARK_WIDTH } from './wordmark.mjs';

const CREAM = '#FBF4E2';
const BRASS_EDGE = '#8F7B4C';

/** The mark is drawn 72 × 112; its edge shows 2.4 to the right and 4.4 below. */
const MARK = { width: 72, height: 112, edgeX: 2.4, edgeY: 4.4 };
const MARK_PIP = '<circle cx="36" cy="30" r="12.5"/>';
const MARK_WAVES = [63, 79.5, 96]
  .map((y) =>
    waveBand({ from: -2, to: 74, y, amplitude: 5.6, length: 76, thickness: 8.6, phase: -0.5, swell: 0.3 }),
  )
  .join('');

const place = ({ x, y, height }, content) =>
  `<g transform="translate(${x} ${y}) scale(${height / MARK.height})">${content}</g>`;

/** A standing tile: one pip above, three waves of pavement below. */
function mark(box, { edge = true } = {}) {
  const outline = `width="${MARK.width}" height="${MARK.height}" rx="16"`;
  return place(
    box,
    `<defs>
      <linearGradient id="ivory" x1="0" y1="0" x2="1" y2="1">
        <stop offset="0" stop-color="#FFFCF2"/><stop offset="1" stop-color="#E9DBB8"/>
      </linearGradient>
      <clipPath id="tile"><rect ${outline}/></clipPath>
    </defs>
    ${edge ? `<rect x="${MARK.edgeX}" y="${MARK.edgeY}" ${outline} fill="${BRASS_EDGE}"/>` : ''}
    <g clip-path="url(#tile)">
      <rect ${outline} fill="url(#ivory)"/><path d="${MARK_WAVES}" fill="#14703A"/>
    </g>
    <g fill="#13211A">${MARK_PIP}</g>`,
  );
}

/** The mark in plain white, pip and waves cut out, for the places where the system gives the colour. */
const silhouette = (box) =>
  place(
    box,
    `<mask id="cut">
      <rect width="72" height="112" fill="#fff"/>${MARK_PIP}<path d="${MARK_WAVES}"/>
    </mask>
    <rect width="72" height="112" rx="16" fill="#fff" mask="url(#cut)"/>`,
  );

/** Where a mark of this height stands to have its middle, edge included, in the middle of a square. */
function centered(side, height, { edge = true } = {}) {
  const scale = height / MARK.height;
  const x = (side - (MARK.width + (edge ? MARK.edgeX : 0)) * scale) / 2;
  const y = (side - (MARK.height + (edge ? MARK.edgeY : 0)) * scale) / 2;
  return { x, y, height };
}

const wordmark = ({ x, y, size, color = CREAM }) =>
  `<path transform="translate(${x} ${y}) scale(${size / 1000})" d="${WORDMARK}" fill="${color}"/>`;

export const stackedLogo = () => ({
  width: 176,
  height: 150,
  content: mark({ x: 58.4, y: 1.1, height: 92 }) + wordmark({ x: 0.8, y: 140.1, size: 43.8 }),
});

export function wideLogo() {
  const [width, size] = [200, 39.5];
  const x = width - (WORDMARK_WIDTH * size) / 1000;
  return { width, height: 50, content: mark({ x: 0, y: 0.8, height: 46 }) + wordmark({ x, y: 38, size }) };
}

export const feltWatermark = () => ({
  width: 150,
  height: 92,
  content:
    mark({ x: 2, y: 27, height: 38 }, { edge: false }) + wordmark({ x: 33, y: 56, size: 27, color: '#fff' }),
});

export function appIcon() {
  const side = 256;
  const ground = `
    <defs>
      <radialGradient id="night" gradientUnits="userSpaceOnUse" cx="84" cy="56" r="230">
        <stop offset="0" stop-color="#22402F"/><stop offset=".5" stop-color="#12231A"/>
        <stop offset="1" stop-color="#0A0E10"/>
      </radialGradient>
    </defs>
    <rect width="${side}" height="${side}" fill="url(#night)"/>`;
  return { width: side, height: side, content: ground + mark(centered(side, 176)) };
}

/** Launchers cut the adaptive icon to their own shape; a circle of 61 % of its side always stays. */
export const adaptiveForeground = () => ({ width: 256, height: 256, content: mark(centered(256, 116)) });

export const adaptiveMonochrome = () => ({
  width: 256,
  height: 256,
  content: silhouette(centered(256, 116, { edge: false })),
});

/** Android shows the launch picture through a circle as wide as the picture. */
export const splashIcon = () => ({ width: 160, height: 160, content: mark(centered(160, 132)) });

export const notificationIcon = () => ({
  width: 24,
  height: 24,
  content: silhouette(centered(24, 21, { edge: false })),
});

export const favicon = () => ({
  width: 48,
  height: 48,
  content: `<rect width="48" height="48" rx="11" fill="#12231A"/>${mark(centered(48, 38))}`,
});
