import { readRasterSize, sniffImageMime } from './imageHeader';

const bytes = (...values: (number | string)[]) =>
  Uint8Array.from(
    values.flatMap((value) => (typeof value === 'string' ? [...Buffer.from(value, 'latin1')] : [value])),
  );
const brand = (name: string) => bytes(0, 0, 0, 24, `ftyp${name}`);
const PNG = bytes(0x89, 'PNG\r\n\x1a\n');
const JPEG = bytes(0xff, 0xd8, 0xff, 0xe0);
const NOTHING = bytes();

test.each([
  ['image/jpg', NOTHING, '', 'image/jpeg'],
  ['IMAGE/PNG; charset=binary', JPEG, 'a.jpg', 'image/png'],
  ['image/*', NOTHING, 'IMG_1.HEIC', 'image/heic'],
  ['', JPEG, 'foto.png', 'image/jpeg'],
  ['application/octet-stream', PNG, '', 'image/png'],
  ['', bytes('RIFF', 0, 0, 0, 0, 'WEBP'), '', 'image/webp'],
  ['', brand('hevc'), '', 'image/heic'],
  ['', brand('mif1'), '', 'image/heif'],
  ['', brand('isom'), '', null],
  ['', NOTHING, 'scan.pdf', null],
  ['', NOTHING, '', null],
])('"%s" with %p named "%s" is %s', (declared, header, name, mime) => {
  expect(sniffImageMime(header, name, declared)).toBe(mime);
});

const frame = (marker: number) => [0xff, marker, 0, 17, 8, 0x0b, 0xb8, 0x0f, 0xa0, 3] as const;
const TABLE = [0xff, 0xc4, 0, 4, 0xff, 0xc0] as const;

test.each([
  [
    'a PNG',
    bytes(0x89, 'PNG\r\n\x1a\n', 0, 0, 0, 13, 'IHDR', 0, 0, 4, 0, 0, 0, 3, 0),
    { width: 1024, height: 768 },
  ],
  ['a JPEG', bytes(0xff, 0xd8, ...frame(0xc0)), { width: 4000, height: 3000 }],
  // A camera's notes and tables stand before the frame, and may look like one inside.
  [
    'a progressive one behind tables',
    bytes(0xff, 0xd8, ...TABLE, ...frame(0xc2)),
    { width: 4000, height: 3000 },
  ],
  ['one that ends too soon', bytes(0xff, 0xd8, ...TABLE), null],
  ['one with a broken segment', bytes(0xff, 0xd8, 0xff, 0xe1, 0, 0, ...frame(0xc0)), null],
  ['a text', bytes('no picture at all, but long enough to look into'), null],
])('reads the size of %s', (_, header, size) => {
  expect(readRasterSize(header)).toEqual(size);
});
