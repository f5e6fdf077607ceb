/*
 * Turns text into outlines that Lottie can draw, by reading the font file's bytes directly. The
 * font is read once, on import, and the functions share its buffer and the table positions. For
 * each character `letters` finds the glyph, takes its width and contours, writes these as path
 * data and hands them to `curve`. Only what this needs is read: one kind of character map and
 * parts that are moved but not scaled; kerning is left out.
 */
import { readFileSync } from 'node:fs';
import { curve } from './lottie.mjs';

/** Inter ExtraBold (SIL Open Font License), whose outlines are TrueType's: quadratic, with implied points. */
const font = readFileSync(new URL('../../fonts/Inter-ExtraBold.ttf', import.meta.url));

/**
 * The directory starts at byte 12 with 16 bytes for an entry: the tag comes first, and the table's
 * position in the file 8 bytes in.
 */
const tables = Object.fromEntries(
  Array.from({ length: font.readUInt16BE(4) }, (_, at) => 12 + at * 16).map((entry) => [
    font.toString('latin1', entry, entry + 4),
    font.readUInt32BE(entry + 8),
  ]),
);
const unitsPerEm = font.readUInt16BE(tables.head + 18);
const hasLongOffsets = font.readInt16BE(tables.head + 50) === 1;
const widths = font.readUInt16BE(tables.hhea + 34);

/**
 * Looks through the character maps for one of format 4, which holds codes up to 65535 in sorted
 * segments.
 */
function glyphOf(character) {
  const code = character.codePointAt(0);
  const encodings = font.readUInt16BE(tables.cmap + 2);
  for (let at = 0; at < encodings; at++) {
    const map = tables.cmap + font.readUInt32BE(tables.cmap + 8 + at * 8);
    if (font.readUInt16BE(map) !== 4) continue;
    const doubled = font.readUInt16BE(map + 6);
    for (let end = map + 14; end < map + 14 + doubled; end += 2) {
      // The ends are sorted, so the first one not below the code marks the only segment that can
      // hold it. If that starts later, the code falls into a gap and the next map is tried.
      if (font.readUInt16BE(end) < code) continue;
      const start = end + doubled + 2;
      const [delta, range] = [start + doubled, start + 2 * doubled];
      if (font.readUInt16BE(start) > code) break;
      const offset = font.readUInt16BE(range);
      // The offset counts from the place where it is itself stored, hence `range + offset`. Zero
      // means that the code itself is the base: 65 with a delta of -29 would be glyph 36.
      const glyph = offset ? font.readUInt16BE(range + offset + 2 * (code - font.readUInt16BE(start))) : code;
      return (glyph + font.readInt16BE(delta)) & 0xffff;
    }
  }
  throw new Error(`No glyph for ${character}`);
}

/**
 * Glyphs beyond the last listed width share that one.
 */
const advanceOf = (glyph) => font.readUInt16BE(tables.hmtx + 4 * Math.min(glyph, widths - 1));

/** Outlines as lists of `{ x, y, on }`, y upwards. */
function outlines(glyph) {
  // Short offsets are stored halved, so they are doubled here.
  const offset = (at) =>
    hasLongOffsets ? font.readUInt32BE(tables.loca + 4 * at) : 2 * font.readUInt16BE(tables.loca + 2 * at);
  // Two equal offsets mean a glyph without contours, such as a blank.
  if (offset(glyph) === offset(glyph + 1)) return [];
  let at = tables.glyf + offset(glyph);
  const count = font.readInt16BE(at);
  at += 10;
  return count < 0 ? composite(at) : simple(at, count);
}

function composite(at) {
  const parts = [];
  // Bit 0x20 says that another part follows; it is set at first just to enter the loop.
  for (let flags = 0x20; flags & 0x20;) {
    flags = font.readUInt16BE(at);
    const part = font.readUInt16BE(at + 2);
    const isWide = flags & 1;
    const [x, y] = isWide
      ? [font.readInt16BE(at + 4), font.readInt16BE(at + 6)]
      : [font.readInt8(at + 4), font.readInt8(at + 5)];
    at += isWide ? 8 : 6;
    // A scale would add bytes that the fixed step above does not skip, so it stops here instead of
    // misreading the next part.
    if (flags & 0xc8) throw new Error('Scaled parts are not read');
    parts.push(...outlines(part).map((points) => points.map((p) => ({ ...p, x: p.x + x, y: p.y + y }))));
  }
  return parts;
}

function simple(at, count) {
  const ends = Array.from({ length: count }, (_, contour) => font.readUInt16BE(at + 2 * contour));
  at += 2 * count;
  at += 2 + font.readUInt16BE(at);
  const flags = [];
  // Flags are packed: bit 8 says that the next byte counts further repeats. The last contour's end
  // is the index of the last point, which tells how many to unpack.
  while (flags.length <= ends.at(-1)) {
    const flag = font[at++];
    const times = flag & 8 ? font[at++] + 1 : 1;
    for (let time = 0; time < times; time++) flags.push(flag);
  }
  // Values are steps from the point before. For a short one, `same` gives the sign; for a long one
  // it means no change, and no bytes are stored.
  const coordinates = (short, same) => {
    let value = 0;
    return flags.map((flag) => {
      if (flag & short) value += flag & same ? font[at++] : -font[at++];
      else if (!(flag & same)) {
        value += font.readInt16BE(at);
        at += 2;
      }
      return value;
    });
  };
  // All x come before all y in the file, and both calls move `at` on, so this order must stay.
  const xs = coordinates(2, 16);
  const ys = coordinates(4, 32);
  const points = flags.map((flag, index) => ({ x: xs[index], y: ys[index], on: (flag & 1) === 1 }));
  return ends.map((end, contour) => points.slice(contour ? ends[contour - 1] + 1 : 0, end + 1));
}

const middle = (a, b) => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });
/**
 * With 4/3 the single cubic passes, halfway along, exactly through the implied point between the
 * two handles.
 */
const beyond = (from, to) => ({
  x: from.x + (4 / 3) * (to.x - from.x),
  y: from.y + (4 / 3) * (to.y - from.y),
});

/** Two quadratic arcs that meet at an implied point are one cubic arc, to less than the eye can see. */
function pathData(points, place) {
  const first = points.findIndex(({ on }) => on);
  // Starts at a point on the curve and repeats it at the end, so the last arc is drawn back to the
  // start.
  const ring = [...points.slice(first), ...points.slice(0, first + 1)];
  let start = ring[0];
  let data = `M${place(start)}`;
  let handles = [];
  for (const point of ring.slice(1)) {
    if (!point.on && handles.length < 2) {
      handles.push(point);
      continue;
    }
    // A third handle in a row implies a point midway between the second and itself. The arc ends
    // there, and this handle opens the next one.
    const end = point.on ? point : middle(handles[1], point);
    const [one, two] = handles;
    if (two) data += `C${place(beyond(start, one))} ${place(beyond(end, two))} ${place(end)}`;
    else data += one ? `Q${place(one)} ${place(end)}` : `L${place(end)}`;
    start = end;
    handles = point.on ? [] : [point];
  }
  return `${data}Z`;
}

/** Capital letters of a height, each drawn around its own middle and with its place in the centred line. */
export function letters(text, height, spacing = 0) {
  // An outline 0.727 em tall comes out `height` units tall.
  const scale = height / (0.727 * unitsPerEm);
  let pen = 0;
  const line = [...text].map((character) => {
    const glyph = glyphOf(character);
    // Set this large, the font's own blank is too narrow.
    const width = advanceOf(glyph) * scale * (character === ' ' ? 1.7 : 1);
    const place = ({ x, y }) =>
      `${(x * scale - width / 2).toFixed(2)} ${(height / 2 - y * scale).toFixed(2)}`;
    const letter = {
      x: pen + width / 2,
      outlines: outlines(glyph).map((ring) => curve(pathData(ring, place))),
    };
    pen += width + spacing;
    return letter;
  });
  // The spacing after the last letter does not count. Two letters 10 wide with a spacing of 2
  // leave the pen at 24, the shift is 11, and their middles land at -6 and 6.
  const shift = (pen - spacing) / 2;
  return line.map((letter) => ({ ...letter, x: letter.x - shift }));
}
