import type { EncodedPicture, EncodeOptions } from './imageResize';

export async function resizeImage(uri: string, { edge, quality }: EncodeOptions): Promise<EncodedPicture> {
  const file = await (await fetch(uri)).blob();
  // It comes upright, whatever the file's header says of its sides. Older browsers refuse to be asked for that.
  const picture = await createImageBitmap(file);
  const scale = Math.min(1, edge / Math.max(picture.width, picture.height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(picture.width * scale);
  canvas.height = Math.round(picture.height * scale);
  const pen = canvas.getContext('2d')!;
  pen.imageSmoothingQuality = 'high';
  // A JPEG knows nothing transparent and would turn it black.
  pen.fillStyle = '#fff';
  pen.fillRect(0, 0, canvas.width, canvas.height);
  pen.drawImage(picture, 0, 0, canvas.width, canvas.height);
  picture.close();
  const jpeg = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve, 'image/jpeg', quality));
  if (!jpeg) throw new Error('The browser could not write the picture');
  return { uri: URL.createObjectURL(jpeg), bytes: jpeg.size, width: canvas.width, height: canvas.height };
}
