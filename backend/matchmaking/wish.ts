import type { GameMode } from '../../src/utils/gameModes';

/** The table that a player searches. Only those with the same wish meet. */
export interface Wish {
  mode: GameMode;
  /** Reais. */
  betAmount: number;
  allowPieceDraw: boolean;
  /** The player has told where the device is. */
  hasPosition?: boolean;
}

const isAngle = (degrees: unknown, most: number): boolean =>
  typeof degrees === 'number' && Math.abs(degrees) <= most;

const isPosition = (gps: unknown): boolean => {
  const { lat, lng } = (gps ?? {}) as Record<string, unknown>;
  return isAngle(lat, 90) && isAngle(lng, 180);
};

/** As sent: whether there are such tables has yet to be checked. */
export const readWish = ({ mode, betAmount, allowPieceDraw, gps }: Record<string, unknown>): Wish => ({
  mode: mode as GameMode,
  betAmount: betAmount as number,
  allowPieceDraw: mode === 'INDIVIDUAL_1V1' && allowPieceDraw === true,
  hasPosition: isPosition(gps),
});

export const isSameWish = (one: Wish, other: Wish): boolean =>
  one.mode === other.mode && one.betAmount === other.betAmount && one.allowPieceDraw === other.allowPieceDraw;
