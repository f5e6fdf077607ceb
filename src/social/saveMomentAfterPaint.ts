import type { View } from 'react-native';
import { viewCapture } from '../platform/viewCapture';
import { momentErrorMessage } from './moments/moments';
import { captureMoment } from './moments/momentCapture';
import { useMomentsStore } from './moments.store';
import { storeCapture, type MomentPhase } from './momentsApi';

/** The platform draws a little after the frame in which it was told to. */
const DRAWING_MS = 32;

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

async function nextPaint(): Promise<void> {
  await nextFrame();
  await nextFrame();
  await new Promise((resolve) => setTimeout(resolve, DRAWING_MS));
}

interface Capture {
  gameId: string;
  phase: MomentPhase;
  /** What the picture is taken of. */
  findView: () => View | null;
  /** While it is true, the caller draws what only the picture shows. */
  onCapturing: (isCapturing: boolean) => void;
}

let isSaving = false;

/** Takes a picture of a view and saves it. One at a time; what becomes of it stands in the store's feedback. */
export async function saveMomentAfterPaint({
  gameId,
  phase,
  findView,
  onCapturing,
}: Capture): Promise<boolean> {
  if (isSaving) return false;
  isSaving = true;
  const { flash } = useMomentsStore.getState();
  let uri: string | null = null;
  try {
    onCapturing(true);
    await nextPaint();
    uri = await captureMoment(findView());
    onCapturing(false);
    flash('Salvando momento…', 'busy');
    await storeCapture(gameId, phase, uri);
    flash('Momento salvo', 'ok');
    return true;
  } catch (failure) {
    onCapturing(false);
    flash(momentErrorMessage(failure, 'Não foi possível salvar o momento.'), 'error');
    return false;
  } finally {
    isSaving = false;
    if (uri) viewCapture?.release(uri);
  }
}
