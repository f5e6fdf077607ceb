import { appendFileToForm } from '../platform/localFiles';
import { api, apiPathSegment } from '../services/api';
import { httpStatus } from '../services/apiErrors';
import { createIdempotencyKey } from '../services/idempotencyKeys';
import { useMomentsStore } from './moments.store';

/** Whether a picture was taken while the match was played, or of its end. */
export type MomentPhase = 'PLAYING' | 'RESULT';

const UPLOAD_TIMEOUT_MS = 30_000;

export async function removeMoment(id: string): Promise<void> {
  await api.delete(`/social/moments/${apiPathSegment(id)}`);
  useMomentsStore.getState().bump();
}

async function uploadMoment(
  gameId: string,
  phase: MomentPhase,
  uri: string,
  requestId: string,
): Promise<void> {
  const form = new FormData();
  form.append('gameId', gameId);
  form.append('phase', phase);
  form.append('requestId', requestId);
  await appendFileToForm(form, 'image', { uri, mime: 'image/jpeg', filename: 'moment.jpg' });
  await api.post('/social/moments', form, { timeout: UPLOAD_TIMEOUT_MS });
  useMomentsStore.getState().bump();
}

/** Saves the picture in a local file. A line that breaks gets a second try, which the server knows as the same. */
export async function storeCapture(gameId: string, phase: MomentPhase, uri: string): Promise<void> {
  const requestId = createIdempotencyKey();
  try {
    await uploadMoment(gameId, phase, uri, requestId);
  } catch (failure) {
    if (httpStatus(failure) !== undefined) throw failure;
    await uploadMoment(gameId, phase, uri, requestId);
  }
}
