import { useSyncExternalStore } from 'react';
import { currentRouteName, navigationRef } from '../../navigation/navigationRef';
import { useGameStore } from '../../store/game.store';
import { useMatchReadyUiStore } from '../../store/matchReadyUi.store';
import { useOtaGuardStore } from '../../store/otaGuard.store';
import { useTournamentStore } from '../../store/tournament.store';
import { isOtaApplyBlocked } from './isOtaApplyBlocked';

/** At this moment: what waits for something asks again afterwards. */
export function isOtaApplyBlockedNow(): boolean {
  const { queueStatus, currentGame, roundBanner, gameResult, matchProposal } = useGameStore.getState();
  return isOtaApplyBlocked({
    routeName: currentRouteName(),
    queueStatus,
    isPlaying: Boolean(currentGame ?? roundBanner ?? gameResult),
    matchProposal,
    isInTournament: useTournamentStore.getState().activeTournament !== null,
    isCalled: useMatchReadyUiStore.getState().blocksOverlays,
    guards: useOtaGuardStore.getState().blocks,
  });
}

function subscribe(listener: () => void): () => void {
  const stops = [
    navigationRef.addListener('state', listener),
    useGameStore.subscribe(listener),
    useTournamentStore.subscribe(listener),
    useMatchReadyUiStore.subscribe(listener),
    useOtaGuardStore.subscribe(listener),
  ];
  return () => stops.forEach((stop) => stop());
}

/** Draws anew when the answer changes, not with every move at a table. */
export const useIsOtaApplyBlocked = (): boolean => useSyncExternalStore(subscribe, isOtaApplyBlockedNow);
