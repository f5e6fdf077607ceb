import { useEffect } from 'react';
import { followBalanceAndProtection } from '../protection/balanceAndProtection';
import { OTA_GUARD, useOtaGuardStore } from '../store/otaGuard.store';
import { isChallengePending, useFriendChallengeStore } from './challenge/friendChallenge.store';
import { lobby, useLobbyStore } from './lobby.store';
import { MatchProposalModal } from './proposal/MatchProposalModal';
import { followAppHiding } from './queue/followAppHiding';
import { followQueue } from './queue/queueEvents';
import { useSearchStore } from './queue/search.store';
import { currentSearch, endSearch } from './searchControl';

const { setBlock } = useOtaGuardStore.getState();
const WRITTEN_BLOCKS = [OTA_GUARD.modeSelectQueue, OTA_GUARD.modeSelectMoney, OTA_GUARD.pendingChallenge];

/** No update interrupts a player on the way to a table. */
function followActivity(): () => void {
  const write = () => {
    const { selectingRoomId, confirmation } = lobby();
    setBlock(OTA_GUARD.modeSelectQueue, currentSearch() !== null || selectingRoomId !== null);
    setBlock(OTA_GUARD.modeSelectMoney, (confirmation?.room.buyIn ?? 0) > 0);
    setBlock(OTA_GUARD.pendingChallenge, isChallengePending(useFriendChallengeStore.getState()));
  };
  write();
  const stops = [useSearchStore, useLobbyStore, useFriendChallengeStore].map((store) =>
    store.subscribe(write),
  );
  return () => {
    stops.forEach((stop) => stop());
    WRITTEN_BLOCKS.forEach((key) => setBlock(key, false));
  };
}

/** What goes on of the lobby while the player is on another screen. Mounted anew for each player. */
export function LobbyBridge() {
  useEffect(() => {
    const stops = [
      followQueue(),
      followAppHiding(),
      followActivity(),
      followBalanceAndProtection(),
      endSearch,
    ];
    return () => stops.forEach((stop) => stop());
  }, []);
  return <MatchProposalModal />;
}
