import { formatBrl } from '../../utils/formatBrl';
import type { LobbyRoom } from '../lobbyRooms';
import type { LobbySection } from './sections';

export interface RoomRowState {
  room: LobbyRoom;
  section: LobbySection;
  /** Players who search at this stake; null while nobody knows. */
  searchingCount: number | null;
  joining: boolean;
  /** Why the player may not play at this stake. */
  blockedReason: string | null;
}

/** A table of more than two tells how many of its seats are taken. */
export function queueActivityLabel(count: number | null, seats = 2): string | null {
  if (count === null) return null;
  const players = Math.max(0, Math.floor(count));
  return seats > 2 ? `${players % seats}/${seats} na mesa` : `${players} procurando`;
}

function activityText({ room, section, searchingCount }: RoomRowState): string | null {
  if (room.closedOnline && room.opensAtOnline) return `Abre com ${room.opensAtOnline} jogadores online`;
  return queueActivityLabel(searchingCount, section === 'ffa' || section === '2v2' ? 4 : 2);
}

function playLabel({ room, joining, blockedReason }: RoomRowState): string {
  if (joining) return 'Entrando…';
  if (blockedReason !== null) return 'Indisponível';
  return room.closedOnline ? 'Fechada' : 'Jogar';
}

export function roomRowTexts(row: RoomRowState) {
  const { room, searchingCount, joining, blockedReason } = row;
  const label = playLabel(row);
  const stake = room.buyIn === null ? 'sala grátis' : `entrada ${formatBrl(room.buyIn)}`;
  return {
    activity: activityText(row),
    isWaiting: !room.closedOnline && Number(searchingCount) > 0,
    play: {
      label,
      accessibilityLabel: `${label}: ${stake}`,
      disabled: room.closedOnline || blockedReason !== null,
      busy: joining,
    },
  };
}
