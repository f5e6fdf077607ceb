import { useEffect, useRef, useState } from 'react';
import { useFocusedRoute } from '../frame/useFocusedRoute';
import { currentRouteName } from '../navigation/navigationRef';
import type { RouteName } from '../navigation/routes';
import { subscribeAppState } from '../platform/appState';
import { equipCosmetic } from '../services/cosmeticsApi';
import { useAuthStore } from '../store/auth.store';
import { useFirstInLineStore } from '../store/firstInLine.store';
import { useGameStore } from '../store/game.store';
import { useMatchReadyUiStore } from '../store/matchReadyUi.store';
import { toast } from '../store/toast.store';
import { useTopmostDialog } from '../theme/dialogs/openDialogs';
import { useOwnTurn } from '../theme/dialogs/useOwnTurn';
import { serverErrorText } from '../utils/serverErrorText';
import type { ClubChallengeCelebration } from './clubChallengeRecord';
import { useClubChallengesStore } from './clubChallenges.store';
import { celebrationAllowed } from './challenges/challengeRules';
import { ClubChallengeCelebrationModal } from './challenges/ClubChallengeCelebrationModal';

/** How long all must be calm. */
const CALM_MS = 900;
/** Until then the server has counted the match that the player has left. */
const AFTER_GAME_MS = 1500;

const { acknowledge, refresh } = useClubChallengesStore.getState();

/** There can be news when a player comes, leaves a table or returns to the app. */
function useUpkeep(routeName: RouteName | null): void {
  const accessToken = useAuthStore((state) => state.accessToken);
  const wasAtTable = useRef(false);
  useEffect(() => {
    if (accessToken) void refresh({ force: true });
  }, [accessToken]);
  useEffect(() => {
    const hasLeftTable = wasAtTable.current && routeName !== 'Game';
    wasAtTable.current = routeName === 'Game';
    if (!hasLeftTable) return undefined;
    const timer = setTimeout(() => void refresh({ force: true }), AFTER_GAME_MS);
    return () => clearTimeout(timer);
  }, [routeName]);
  useEffect(
    () =>
      subscribeAppState((state) => {
        if (state === 'active') void refresh();
      }),
    [],
  );
}

/** Whether nothing else has asked for the player's eyes or hands for a while. */
function useCalm(routeName: RouteName | null, hasNews: boolean): boolean {
  const isAllowed = celebrationAllowed({
    routeName,
    queueStatus: useGameStore((state) => state.queueStatus),
    matchReadyBlocks: useMatchReadyUiStore((state) => state.blocksOverlays),
    achievementPending: useFirstInLineStore((state) => state.achievements),
  });
  const [isCalm, setIsCalm] = useState(false);
  // Once it is up, the celebration is itself the dialog on top.
  const isFree = useTopmostDialog() === undefined || isCalm;
  const mayCelebrate = isAllowed && hasNews && isFree;
  if (isCalm && !mayCelebrate) setIsCalm(false);
  useEffect(() => {
    if (!mayCelebrate || isCalm) return undefined;
    const timer = setTimeout(() => setIsCalm(true), CALM_MS);
    return () => clearTimeout(timer);
  }, [mayCelebrate, isCalm, routeName]);
  return useOwnTurn(mayCelebrate && isCalm);
}

async function equip({ id, reward: { item } }: ClubChallengeCelebration): Promise<void> {
  if (!item) return;
  try {
    await equipCosmetic(item.id);
  } catch (failure) {
    toast.error(serverErrorText(failure, 'Não foi possível equipar agora. Tente pela Coleção.'));
    return;
  }
  toast.success(`${item.name || 'Item'} equipado!`);
  acknowledge([id]);
  // The player's picture is on every screen.
  void useAuthStore.getState().refreshUser();
}

/** Celebrates the club's rewards, once each. Mounted anew for each player. */
export function ClubChallengeCelebrationHost() {
  // The screen before a table still stands for a moment once the table has been opened.
  const shown = useFocusedRoute()?.name as RouteName | undefined;
  const routeName = currentRouteName() === 'Game' ? 'Game' : (shown ?? null);
  const waiting = useClubChallengesStore(({ view }) => view?.celebrations);
  const next = waiting?.[0] ?? null;
  useUpkeep(routeName);
  const item = useCalm(routeName, next !== null) ? next : null;
  return (
    <ClubChallengeCelebrationModal
      item={item}
      remaining={Math.max(0, (waiting?.length ?? 0) - 1)}
      onContinue={() => item && acknowledge([item.id])}
      onEquip={async () => {
        if (item) await equip(item);
      }}
    />
  );
}
