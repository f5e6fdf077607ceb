const MIME_BY_EXTENSION: Readonly<Record<string, string>> = {
  jpg: 'image/jpeg',
  jpeg: 'image/jpeg',
  png: 'image/png',
  webp: 'image/webp',
  heic: 'image/heic',
  heif: 'image/heif',
};

const HEIC_BRANDS = ['heic', 'heix', 'hevc', 'hevx', 'heim', 'heis', 'hevm', 'hevs'];
const HEIF_BRANDS = ['heif', 'mif1', 'msf1'];

const tagAt = (header: Uint8Array, at: number): string => String.fromCharCode(...header.subarray(at, at + 4));

const startsWith = (header: Uint8Array, ...bytes: number[]): boolean =>
  bytes.every((byte, at) => header[at] === byte);

function mimeOfContent(header: Uint8Array): string | null {
  if (startsWith(header, 0xff, 0xd8, 0xff)) return 'image/jpeg';
  if (startsWith(header, 0x89, 0x50, 0x4e, 0x47)) return 'image/png';
  if (tagAt(header, 0) === 'RIFF' && tagAt(header, 8) === 'WEBP') return 'image/webp';
  if (tagAt(header, 4) !== 'ftyp') return null;
  const brand = tagAt(header, 8);
  if (HEIC_BRANDS.includes(brand)) return 'image/heic';
  return HEIF_BRANDS.includes(brand) ? 'image/heif' : null;
}

/** What kind of picture a file is: by what is said of it, else by its content, else by its name. */
export function sniffImageMime(header: Uint8Array, filename = '', declared = ''): string | null {
  const mime = declared.toLowerCase().split(';')[0].trim();
  if (mime === 'image/jpg') return 'image/jpeg';
  if (mime.startsWith('image/') && mime !== 'image/*') return mime;
  const extension = filename.toLowerCase().split('.').pop() ?? '';
  return mimeOfContent(header) ?? MIME_BY_EXTENSION[extension] ?? null;
}

interface RasterSize {
  width: number;
  height: number;
}

const sizeIfKnown = (width: number, height: number): RasterSize | null =>
  width > 0 && height > 0 ? { width, height } : null;

/** C0 to CF begin a frame, but for three that carry tables. */
const isFrame = (marker: number) => marker >= 0xc0 && marker <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(marker);

function jpegSize(header: DataView): RasterSize | null {
  let at = 2;
  while (at + 8 < header.byteLength) {
    const marker = header.getUint8(at + 1);
    if (header.getUint8(at) !== 0xff) at += 1;
    else if (marker === 0xd8 || marker === 0xd9) at += 2;
    else if (isFrame(marker)) return sizeIfKnown(header.getUint16(at + 7), header.getUint16(at + 5));
    else {
      const length = header.getUint16(at + 2);
      if (length < 2) return null;
      at += 2 + length;
    }
  }
  return null;
}

/** The size of a PNG or JPEG as it is stored, which for a turned photo is not as it stands upright. */
export function readRasterSize(header: Uint8Array): RasterSize | null {
  const view = new DataView(header.buffer, header.byteOffset, header.byteLength);
  if (header.length >= 24 && startsWith(header, 0x89, 0x50) && tagAt(header, 12) === 'IHDR') {
    const size = sizeIfKnown(view.getUint32(16), view.getUint32(20));
    if (size) return size;
  }
  return startsWith(header, 0xff, 0xd8) ? jpegSize(view) : null;
}
