import { currentRouteName } from '../navigation/navigationRef';
import { routesWith, type Mark } from '../navigation/routeFacts';
import { useOverlaysAllowed } from '../store/useOverlaysAllowed';
import { useOwnTurn } from '../theme/dialogs/useOwnTurn';
import { useFocusedRoute } from './useFocusedRoute';

/**
 * For a dialog that comes by itself: it waits for a match that asks for its player, while a screen with the mark is
 * open, and until the player has closed all other dialogs.
 */
export function useTurnToSpeak(isWanted: boolean, silentWith?: Mark): boolean {
  const isAllowed = useOverlaysAllowed();
  // The screen before a table still stands for a moment once the table has been opened.
  const routes = [useFocusedRoute()?.name, currentRouteName()];
  const isSilent = silentWith !== undefined && routes.some((name) => routesWith(silentWith).includes(name));
  return useOwnTurn(isWanted && isAllowed && !isSilent);
}
