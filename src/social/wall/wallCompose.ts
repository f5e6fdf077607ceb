import { brasiliaDateAndMinute } from '../../utils/clockTexts';
import { counted } from '../../utils/counted';
import type { MomentChoice, SharedMomentMedia } from '../moments/moments';
import { createDraft } from '../parts/createDraft';
import type { WallPostRequest, WallQuota } from './wallPosts';

/** A post that is being written. */
export interface WallDraft {
  text: string;
  hasPoll: boolean;
  /** They stay while the poll is off. */
  options: readonly string[];
  moment: { choice: MomentChoice; media: SharedMomentMedia } | null;
}

export const EMPTY_DRAFT: WallDraft = { text: '', hasPoll: false, options: ['', ''], moment: null };

/** The post that the player has begun. */
export const useWallDraft = createDraft(EMPTY_DRAFT);

export type WallPostContent = Omit<WallPostRequest, 'requestId'>;

export const draftContent = ({ text, hasPoll, options, moment }: WallDraft): WallPostContent => ({
  text,
  ...(hasPoll ? { options } : moment && { moment: moment.choice }),
});

export const canPublish = ({ text, moment }: WallDraft, quota: WallQuota | null): boolean =>
  quota !== null && quota.remaining > 0 && (text.trim() !== '' || moment !== null);

export function wallQuotaText(quota: WallQuota | null): string {
  const available = `${counted(quota?.remaining ?? 0, 'publicação disponível', 'publicações disponíveis')}.`;
  const next = quota?.remaining === 0 && brasiliaDateAndMinute(quota.nextAt);
  return next ? `${available} Próxima publicação em ${next}.` : available;
}
