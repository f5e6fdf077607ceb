import { lobby, setLobby } from '../lobby.store';
import { lobbySectionMode } from '../model/sections';
import { stakeOf } from '../model/stakes';
import { handleJoinRoom } from '../queue/joinQueue';

/** The player means it: the search begins. */
export async function confirmSelectedStake(): Promise<void> {
  const { confirmation } = lobby();
  if (!confirmation) return;
  setLobby({ confirmation: null });
  const { room, section, allowPieceDraw, cardSearchId } = confirmation;
  const betAmount = stakeOf(room);
  await handleJoinRoom({
    mode: lobbySectionMode(section),
    betAmount,
    ...(section === '1v1' && betAmount > 0 && { allowPieceDraw: allowPieceDraw === true }),
    ...(cardSearchId && { cardSearchId }),
  });
}
