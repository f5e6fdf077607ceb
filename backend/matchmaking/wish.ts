import type { GameMode } from '../../src/utils/gameModes';

/** The table that a player searches. Only those with the same wish meet. */
export interface Wish {
  mode: GameMode;
  /** Reais. */
  betAmount: number;
  allowPieceDraw: boolean;
}

/** As sent: whether there are such tables has yet to be checked. */
export const readWish = ({ mode, betAmount, allowPieceDraw }: Record<string, unknown>): Wish => ({
  mode: mode as GameMode,
  betAmount: betAmount as number,
  allowPieceDraw: mode === 'INDIVIDUAL_1V1' && allowPieceDraw === true,
});

export const isSameWish = (one: Wish, other: Wish): boolean =>
  one.mode === other.mode && one.betAmount === other.betAmount && one.allowPieceDraw === other.allowPieceDraw;
