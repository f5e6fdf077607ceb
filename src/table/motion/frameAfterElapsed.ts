import type { VectorDocument, VectorMotion } from '../../platform/vectorAnimation';

/** Where an animation stands some time after its start. Its end is the poster frame, not the last one. */
export function frameAfterElapsed(
  { fr, ip, op }: VectorDocument,
  posterFrame: number,
  elapsedMs: number,
): VectorMotion {
  const frame = Math.floor(ip + (Math.max(0, elapsedMs) * fr) / 1000);
  return frame < op - 1
    ? { frame, isPlaying: true }
    : { frame: Math.floor(Math.min(ip + posterFrame, op - 1)), isPlaying: false };
}
