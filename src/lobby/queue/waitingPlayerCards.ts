import { formatBrl } from '../../utils/formatBrl';
import { lobbyModeDisplayLabel } from '../../utils/gameModes';
import type { LobbyRoom } from '../lobbyRooms';
import { sectionForMode, type LobbySection } from '../model/sections';
import { roomForStake } from '../model/stakes';
import type { WaitingInvite } from './waitingInvites';

/** A waiting player, and the room in which to meet. */
export interface WaitingCard {
  invite: WaitingInvite;
  room: LobbyRoom;
  section: LobbySection;
}

/** Players whose table the lobby does not have are left out. */
export const matchInvitesToRooms = (
  invites: readonly WaitingInvite[],
  roomsOf: (section: LobbySection) => readonly LobbyRoom[],
): WaitingCard[] =>
  invites.flatMap((invite) => {
    const section = sectionForMode(invite.mode);
    const room = roomForStake(roomsOf(section), invite.betAmount);
    return room ? { invite, room, section } : [];
  });

function formatWaitingStake(betAmount: number): string {
  if (betAmount === 0) return 'grátis';
  return Number.isInteger(betAmount) ? `R$ ${betAmount}` : formatBrl(betAmount);
}

/** What the player waits for; the rule about buying tiles only where there is a choice. */
export const waitingPlayerAlertParts = ({ mode, betAmount, allowPieceDraw }: WaitingInvite) => ({
  mode: lobbyModeDisplayLabel(mode),
  stake: formatWaitingStake(betAmount),
  pieceDraw: mode === 'INDIVIDUAL_1V1' ? (allowPieceDraw ? 'Com compra' : 'Sem compra') : null,
});
