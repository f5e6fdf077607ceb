import type { RoundPhase } from '../motion/roundPacing';
import type { RoundBanner } from '../rules/resultTypes';

/** Whether a tile of the board is the one that has won the round, while its result is shown: the last one. */
export const isBoardTileWinHighlight = (
  banner: RoundBanner | null,
  phase: RoundPhase | null,
  boardIndex: number,
  boardLength: number,
): boolean => banner !== null && !banner.blocked && phase !== null && boardIndex === boardLength - 1;
