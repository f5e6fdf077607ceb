import { asRecord, asText } from '../../utils/readFields';
import type { WinAnimationRef } from '../rules/types';

/** The winner's animation as a round's result names it. What is not in order counts as none. */
export function readWinAnimationRef(value: unknown): WinAnimationRef | null {
  const sent = asRecord(value);
  const { animationProfile, format } = sent;
  const cosmeticId = asText(sent.cosmeticId);
  const versionId = asText(sent.versionId);
  const sha256 = asText(sent.sha256);
  const durationMs = Number(sent.durationMs);
  const posterFrame = Number(sent.posterFrame);
  const isKnown =
    format === 'lottie' && (animationProfile === 'BATIDA_V1' || animationProfile === 'BATIDA_V2');
  if (!isKnown || !cosmeticId || !versionId || !sha256) return null;
  if (!(durationMs > 0 && durationMs < Infinity && posterFrame >= 0 && posterFrame < Infinity)) return null;
  return { cosmeticId, versionId, sha256, animationProfile, durationMs, posterFrame, format };
}
