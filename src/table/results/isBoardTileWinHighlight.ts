import type { RoundPhase } from '../motion/roundPacing';
import type { RoundBanner } from '../rules/resultTypes';

/** Whether a tile of the board is the one that has just won the round: the last one. */
export const isBoardTileWinHighlight = (
  banner: RoundBanner | null,
  phase: RoundPhase | null,
  boardIndex: number,
  boardLength: number,
): boolean =>
  banner !== null && !banner.blocked && phase === 'batida-impact' && boardIndex === boardLength - 1;
