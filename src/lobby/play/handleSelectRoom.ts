import { paidLobbyBlock } from '../../protection/paidPlayProtection';
import { useProtectionStore } from '../../protection/protection.store';
import { useGameStore } from '../../store/game.store';
import { toast } from '../../store/toast.store';
import { checkPlayGates } from '../checkPlayGates';
import { lobby, setLobby } from '../lobby.store';
import type { LobbyRoom } from '../lobbyRooms';
import { lobbySectionMode, type LobbySection } from '../model/sections';
import { stakeOf } from '../model/stakes';
import { isGpsRequiredForPlay } from '../playLocation';
import { currentSearch } from '../searchControl';

interface RoomChoice {
  allowPieceDraw?: boolean;
  cardSearchId?: string;
}

/** To be gone on with once the e-mail is confirmed. */
let lastFreeRoom: { room: LobbyRoom; section: LobbySection } | null = null;

export function resumeAfterEmailConfirm(): void {
  if (lastFreeRoom) void handleSelectRoom(lastFreeRoom.room, lastFreeRoom.section);
}

const isBusy = (): boolean =>
  lobby().selectingRoomId !== null ||
  lobby().confirmation !== null ||
  currentSearch() !== null ||
  useGameStore.getState().matchProposal !== null;

async function selectRoom(room: LobbyRoom, section: LobbySection, choice: RoomChoice): Promise<void> {
  const stake = stakeOf(room);
  const isPaid = stake > 0;
  if (!isPaid) lastFreeRoom = { room, section };
  const { allowPieceDraw = lobby().allowPieceDraw, cardSearchId } = choice;
  const askForStake = () =>
    setLobby({
      confirmation: { room, section, ...(section === '1v1' && { allowPieceDraw }), cardSearchId },
    });
  const mayPlay = await checkPlayGates({
    findBlock: () => paidLobbyBlock(useProtectionStore.getState().protection, stake),
    requiresPaidKyc: isPaid,
    requiresGps: isGpsRequiredForPlay(lobbySectionMode(section), stake),
    onEmailConfirmed: isPaid ? undefined : resumeAfterEmailConfirm,
    onLocationGranted: askForStake,
  });
  if (mayPlay) askForStake();
}

/** From the choice of a table to the question whether its stake is meant. */
export async function handleSelectRoom(
  room: LobbyRoom,
  section: LobbySection,
  choice: RoomChoice = {},
): Promise<void> {
  if (isBusy()) return;
  setLobby({ selectingRoomId: room.id });
  await selectRoom(room, section, choice).catch(() =>
    toast.error('Não foi possível validar sua conta agora. Tente novamente.'),
  );
  setLobby({ selectingRoomId: null });
}
