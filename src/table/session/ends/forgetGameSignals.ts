import {
  getActiveMatchGameId,
  getOpenTableGameId,
  setActiveMatchGameId,
  setOpenTableGameId,
} from '../../../store/gameIdSignals';

/** A newer game may have taken the signals over. */
export function forgetGameSignals(gameId: string): void {
  if (getActiveMatchGameId() === gameId) setActiveMatchGameId(null);
  if (getOpenTableGameId() === gameId) setOpenTableGameId(null);
}
