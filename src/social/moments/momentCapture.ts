import { PixelRatio, type View } from 'react-native';
import { viewCapture } from '../../platform/viewCapture';
import { MomentCaptureError } from './moments';

const LONG_SIDE_PX = 1280;
const LEAST_SIDE = 40;
const QUALITY = 0.9;

interface Size {
  width: number;
  height: number;
}

/** In pixels: those of the screen, or fewer. */
export function pictureSize({ width, height }: Size, pixelRatio: number): Size {
  const scale = Math.min(pixelRatio, LONG_SIDE_PX / Math.max(width, height));
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}

/** Gives the address of a temporary JPEG, which the caller releases. */
export async function captureMoment(view: View | null): Promise<string> {
  if (view && !viewCapture) throw new MomentCaptureError('Atualize o aplicativo para salvar momentos.');
  // A view that has left the screen has no size.
  const { width = 0, height = 0 } = view?.getBoundingClientRect() ?? {};
  if (!view || !viewCapture || Math.min(width, height) <= LEAST_SIDE)
    throw new MomentCaptureError('A tela não está visível para captura.');
  return viewCapture.take(view, { ...pictureSize({ width, height }, PixelRatio.get()), quality: QUALITY });
}
