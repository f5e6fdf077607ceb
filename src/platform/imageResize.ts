import { File } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

export interface EncodeOptions {
  /** The longer side of the new picture, in px. A smaller picture keeps its size. */
  edge: number;
  /** Of the JPEG, from 0 to 1. */
  quality: number;
  /** As the picture stands upright; 0 when unknown. */
  width: number;
  height: number;
}

export interface EncodedPicture {
  uri: string;
  /** 0 when unknown. */
  bytes: number;
  width: number;
  height: number;
}

/** Writes a picture anew as an upright JPEG, without what the camera notes in its file. Fails for what is no picture. */
export async function resizeImage(
  uri: string,
  { edge, quality, width, height }: EncodeOptions,
): Promise<EncodedPicture> {
  const context = ImageManipulator.manipulate(uri);
  const long = Math.max(width, height);
  if (long === 0 || long > edge) context.resize(width >= height ? { width: edge } : { height: edge });
  const image = await context.renderAsync();
  const saved = await image.saveAsync({ compress: quality, format: SaveFormat.JPEG });
  // Two pictures of a large camera fill the memory of a small phone.
  context.release();
  image.release();
  return { uri: saved.uri, bytes: new File(saved.uri).size || 0, width: saved.width, height: saved.height };
}
