import { asFinite } from '../../utils/readFields';
import { duoHandLabel } from './duoSeats';
import type { GamePlayer } from './types';

export const DUO_OWN_TOP_SEAT_TITLE = 'Sua mão 2';

export const duoOpponentSeatRole = (player: GamePlayer, role: string): string =>
  `${role} · ${duoHandLabel(player)}`;

export function duoTurnMessage(
  players: readonly GamePlayer[],
  currentPlayerIndex: number,
  ownUserId: string,
): string {
  const player = players[currentPlayerIndex];
  if (!player) return '';
  return `${player.userId === ownUserId ? 'Sua vez' : 'Adversário'} — ${duoHandLabel(player)}`;
}

/** For a hand that the server passed because nothing fitted, as its event names it. */
export function duoAutoPassMessage(
  { userId, seat, handSlot }: { userId?: unknown; seat?: unknown; handSlot?: unknown },
  ownUserId: string,
): string {
  const label = duoHandLabel({
    handSlot: handSlot === 1 || handSlot === 2 ? handSlot : undefined,
    seat: asFinite(seat),
  });
  return userId === ownUserId ? `Sua ${label} não tinha jogada e passou` : `Adversário — ${label} passou`;
}
