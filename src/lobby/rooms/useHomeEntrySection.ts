import { useEffect } from 'react';
import { useBottomNavStore } from '../../frame/bottomNav.store';
import { useGameStore } from '../../store/game.store';
import { useFriendChallengeStore } from '../challenge/friendChallenge.store';
import { lobby, setLobby, useLobbyStore } from '../lobby.store';
import { sectionAmong, sectionForMode } from '../model/sections';

/** The player is in the middle of something that belongs to the section on screen. */
function homeEntryBlocked(): boolean {
  const { queueStatus, matchProposal, currentGame } = useGameStore.getState();
  const isPlaying = currentGame !== null && currentGame.status !== 'finished';
  const { choseSection, confirmation } = lobby();
  const isInviting = useFriendChallengeStore.getState().dialog !== null;
  return (
    choseSection ||
    isInviting ||
    confirmation !== null ||
    queueStatus !== 'idle' ||
    matchProposal !== null ||
    isPlaying
  );
}

/** Each way home leads to the section that the server recommends, once. */
export function useHomeEntrySection(): void {
  const entry = useBottomNavStore((state) => state.homeEntryNonce);
  const hasConfig = useLobbyStore((state) => state.hasConfig);

  useEffect(() => setLobby({ choseSection: false }), [entry]);
  useEffect(() => {
    if (!hasConfig || homeEntryBlocked()) return;
    const { enabledModes, homeDefaultMode } = lobby().config;
    setLobby({ section: sectionAmong(enabledModes, sectionForMode(homeDefaultMode)) });
  }, [entry, hasConfig]);
}
