import { isFourSeatMode, type GameMode } from '../utils/gameModes';

/** Paid tables for four have to know that their players do not sit together. */
export const isGpsRequiredForPlay = (mode: GameMode | null, stake: number): boolean =>
  stake > 0 && isFourSeatMode(mode);
