import { CommonActions, type NavigationState } from '@react-navigation/native';
import { allowGameExitOnce } from '../navigation/gameExitGuard';
import { currentRouteName, navigationRef } from '../navigation/navigationRef';
import { routesWith } from '../navigation/routeFacts';
import type { TournamentOutcome, TournamentResultParams } from '../navigation/routes';
import { signedInUserId } from '../store/auth.store';
import { useTournamentStore } from '../store/tournament.store';
import type { TournamentMyResult } from './result/tournamentMyResult';

export const readOutcome = ({
  champion,
  finalPosition,
  isBonus,
  match,
  prizeWon,
  totalPlayers,
}: TournamentMyResult): TournamentOutcome => ({
  won: champion,
  prize: prizeWon,
  isBonus,
  finalPosition: finalPosition ?? (champion ? 1 : 0),
  totalPlayers,
  endReason: match?.endReason,
});

export const buildTournamentResultParams = (
  tournamentId: string,
  result: TournamentMyResult,
): TournamentResultParams => ({ tournamentId, outcome: readOutcome(result) });

/** Whether the tournament is over for the player. A champion's is, once the server has closed it. */
export const shouldRedirectFinishedTournament = (result: TournamentMyResult | null): boolean =>
  result !== null && (result.status === 'FINISHED' || result.eliminated);

/** A table tells its players first how the match ended: what follows waits until they have left it. */
function whenTableIsLeft(act: () => void): void {
  if (currentRouteName() !== 'Game') return act();
  const playerId = signedInUserId();
  const stop = navigationRef.addListener('state', () => {
    if (currentRouteName() === 'Game') return;
    stop();
    if (signedInUserId() === playerId) act();
  });
}

/** The tournament is over for the player: the device forgets the enrolment, and shows how it went. */
export function showTournamentResult(params: TournamentResultParams): void {
  void useTournamentStore.getState().clearActiveTournament(params.tournamentId);
  whenTableIsLeft(() => navigateToTournamentResult(params));
}

/** At once, also from a table. */
export function navigateToTournamentResult(params: TournamentResultParams): void {
  if (!navigationRef.isReady()) return;
  const state = navigationRef.getRootState() as NavigationState;
  const shown = state.routes[state.index];
  const isShown =
    shown.name === 'TournamentResult' &&
    (shown.params as TournamentResultParams).tournamentId === params.tournamentId;
  if (isShown) return;
  const below = state.routes.findLastIndex(({ name }) => !routesWith('yieldsToResult').includes(name));
  const routes = below < 0 ? [{ name: 'Main' }] : state.routes.slice(0, below + 1);
  allowGameExitOnce();
  navigationRef.dispatch(
    CommonActions.reset({
      ...state,
      index: routes.length,
      routes: [...routes, { name: 'TournamentResult', params }],
    }),
  );
}
