import type { RoundBanner } from '../rules/resultTypes';
import type { WinAnimationRef } from '../rules/types';
import { sourceForPresentation } from './batidaDocument';
import type { LottieDocument } from './readLottieDocument';
import { takePresentationAsset } from './winAnimationCache';

export interface ResolvedCosmeticPlan {
  profile: WinAnimationRef['animationProfile'];
  source: LottieDocument;
  posterFrame: number;
  /** For players who want less motion: the picture that the animation ends on stands from the start. */
  isStill: boolean;
  /** Shown in place of the animation. */
  posterUri: string | null;
}

/** How the winner's own animation presents a round, or null where the plate does. Asked once a round. */
export function resolveCosmeticPlan(
  banner: RoundBanner,
  reducedMotion: boolean,
): ResolvedCosmeticPlan | null {
  const { winAnimation: ref, winEventKey, winType, blocked, neutralOut } = banner;
  if (!ref || blocked || neutralOut) return null;
  const asset = takePresentationAsset(winEventKey, ref);
  const profile = ref.animationProfile;
  const source = asset && sourceForPresentation(profile, asset.document, winType);
  if (!source) return null;
  return {
    profile,
    source,
    posterFrame: ref.posterFrame,
    isStill: reducedMotion,
    posterUri: reducedMotion && profile === 'BATIDA_V1' ? asset.poster : null,
  };
}
