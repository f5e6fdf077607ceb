import { CommonActions, type NavigationState } from '@react-navigation/native';
import { allowGameExitOnce } from '../navigation/gameExitGuard';
import { navigationRef } from '../navigation/navigationRef';
import type { RouteName, TournamentResultParams } from '../navigation/routes';
import type { TournamentMyResult } from './tournamentMyResult';

export const buildTournamentResultParams = (
  tournamentId: string,
  { champion, finalPosition, match, prizeWon, totalPlayers }: TournamentMyResult,
): TournamentResultParams => ({
  tournamentId,
  won: champion,
  prize: prizeWon,
  finalPosition: finalPosition ?? (champion ? 1 : 0),
  totalPlayers,
  endReason: match?.endReason,
});

/** Whether the tournament is over for the player. A champion's is, once the server has closed it. */
export const shouldRedirectFinishedTournament = (result: TournamentMyResult | null): boolean =>
  result !== null && (result.status === 'FINISHED' || result.eliminated);

/** What the result takes the place of, however many of them lie on one another. */
const LEFT_FOR_RESULT: readonly string[] = [
  'TournamentWaiting',
  'TournamentBracket',
  'TournamentSpectate',
  'Game',
] satisfies RouteName[];

/** The end is told to the waiting room, the bracket and the bar alike: whoever comes first shows it. */
export function showTournamentResult(params: TournamentResultParams): void {
  if (!navigationRef.isReady()) return;
  const state = navigationRef.getRootState() as NavigationState;
  const shown = state.routes[state.index];
  const isShown =
    shown.name === 'TournamentResult' &&
    (shown.params as TournamentResultParams).tournamentId === params.tournamentId;
  if (isShown) return;
  const below = state.routes.findLastIndex(({ name }) => !LEFT_FOR_RESULT.includes(name));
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
