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

/** What keeps the player from this table, for now or for good. */
function hurdleText({ room, blockedReason }: RoomRowState): string | null {
  if (blockedReason !== null) return blockedReason;
  return room.closedOnline && room.opensAtOnline ? `Abre com ${room.opensAtOnline} jogadores online` : null;
}

function playLabel({ room, joining, blockedReason }: RoomRowState): string {
  if (joining) return 'Entrando…';
  if (blockedReason !== null) return 'Indisponível';
  return room.closedOnline ? 'Fechada' : 'Jogar';
}

export function roomRowTexts(row: RoomRowState) {
  const { room, section, searchingCount, joining, blockedReason } = row;
  const hurdle = hurdleText(row);
  const isForFour = section === 'ffa' || section === '2v2';
  const label = playLabel(row);
  const stake = room.buyIn === null ? 'sala grátis' : `entrada ${formatBrl(room.buyIn)}`;
  return {
    hurdle,
    activity: hurdle ? null : queueActivityLabel(searchingCount, isForFour ? 4 : 2),
    isWaiting: !room.closedOnline && Number(searchingCount) > 0,
    play: {
      label,
      accessibilityLabel: `${label}: ${stake}`,
      disabled: room.closedOnline || blockedReason !== null,
      busy: joining,
    },
  };
}
