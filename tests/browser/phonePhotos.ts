import type { Page } from 'playwright-core';

export interface PictureFile {
  name: string;
  mimeType: string;
  buffer: Buffer;
}

interface Wanted {
  width: number;
  height: number;
  mimeType?: 'image/jpeg' | 'image/png';
}

/** Of the kind that is hardest to make small: no two points are alike, but for the left half's red. */
export async function takePicture(page: Page, name: string, wanted: Wanted): Promise<PictureFile> {
  const { mimeType = 'image/jpeg', ...size } = wanted;
  const content = await page.evaluate(
    async ({ width, height, type }) => {
      const canvas = new OffscreenCanvas(width, height);
      const pen = canvas.getContext('2d')!;
      for (const [at, red] of [255, 0].entries()) {
        const grain = new ImageData(256, 256);
        grain.data.forEach((_, point) => {
          grain.data[point] = [red, Math.random() * 128, Math.random() * 128, 255][point % 4];
        });
        pen.fillStyle = pen.createPattern(await createImageBitmap(grain), 'repeat')!;
        pen.fillRect((at * width) / 2, 0, width / 2, height);
      }
      const file = await canvas.convertToBlob({ type, quality: 0.95 });
      return new Promise<string>((resolve) => {
        const reader = new FileReader();
        reader.onload = () => resolve(String(reader.result).split(',')[1]);
        reader.readAsDataURL(file);
      });
    },
    { ...size, type: mimeType },
  );
  return { name, mimeType, buffer: Buffer.from(content, 'base64') };
}

/** As a camera that is held upright stores it: lying, with a mark that its left side is the top. */
export function heldUpright({ buffer, ...file }: PictureFile): PictureFile {
  const tiff = [0x4d, 0x4d, 0, 42, 0, 0, 0, 8, 0, 1, 0x01, 0x12, 0, 3, 0, 0, 0, 1, 0, 6, 0, 0, 0, 0, 0, 0];
  const notes = Buffer.concat([Buffer.from('Exif\0\0'), Buffer.from(tiff)]);
  const head = Buffer.from([0xff, 0xe1, 0, notes.length + 2]);
  return { ...file, buffer: Buffer.concat([buffer.subarray(0, 2), head, notes, buffer.subarray(2)]) };
}

export interface SentPart {
  name: string;
  text?: string;
  file?: { name: string; type: string; bytes: number; width: number; height: number; redTop: boolean };
}

/** Runs in the page: remembers the form that leaves it, for the browser's own tools do not show files. */
export function keepSentForm(): void {
  const send = XMLHttpRequest.prototype.send;
  XMLHttpRequest.prototype.send = function (body) {
    if (body instanceof FormData) Object.assign(window, { sentForm: body });
    send.call(this, body);
  };
}

export const readSentForm = (page: Page): Promise<SentPart[]> =>
  page.evaluate(async () => {
    const { sentForm } = window as unknown as { sentForm: FormData };
    const parts: SentPart[] = [];
    for (const [name, value] of sentForm.entries()) {
      if (typeof value === 'string') {
        parts.push({ name, text: value });
        continue;
      }
      const picture = await createImageBitmap(value, { imageOrientation: 'none' }).catch(() => null);
      const { width = 0, height = 0 } = picture ?? {};
      const pen = new OffscreenCanvas(1, 1).getContext('2d')!;
      if (picture) pen.drawImage(picture, width / 4, height / 8, width / 2, height / 4, 0, 0, 1, 1);
      const [red] = pen.getImageData(0, 0, 1, 1).data;
      const file = {
        name: value.name,
        type: value.type,
        bytes: value.size,
        width,
        height,
        redTop: red > 200,
      };
      parts.push({ name, file });
    }
    return parts;
  });
