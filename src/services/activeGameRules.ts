import {
  userInSelfExclusionRestrictedMode,
  userMustSetLoginCredentials,
} from '../navigation/accountRestrictions';
import { currentRouteName, navigationRef, routeExists } from '../navigation/navigationRef';
import { ACTIVE_GAME_RESUME_BANNER_ROUTES, NO_RESUME_ROUTES } from '../navigation/noResumeRoutes';
import type { RouteName, RouteParams } from '../navigation/routes';
import { isGameLocallyFinished } from '../store/finishedGames';
import type { MatchProposal } from '../store/game.store';
import type { UserRecord } from '../store/userRecord';
import type { ActiveGame } from './activeGamePoll';

/** The id of a player who may be led back to a game. The others are kept on screens that the table is not among. */
export function resumingPlayerId(user: UserRecord | null): string | null {
  if (userMustSetLoginCredentials(user) || userInSelfExclusionRestrictedMode(user)) return null;
  return user?.id ?? null;
}

export function isOnGameScreenFor(gameId: string): boolean {
  if (currentRouteName() !== 'Game') return false;
  const params = navigationRef.getCurrentRoute()?.params as RouteParams['Game'];
  return params?.gameId === gameId;
}

export const mayNavigateToGame = (): boolean =>
  routeExists('Game') && !NO_RESUME_ROUTES.includes(currentRouteName());

export function isEnterableLiveTable(game: ActiveGame): boolean {
  if (isGameLocallyFinished(game.id)) return false;
  // The tournament calls its players to the table itself.
  const isTournamentCall = Boolean(game.tournamentId && game.acceptDeadlineAt);
  return game.status === 'PLAYING' || (game.status === 'WAITING' && !isTournamentCall);
}

export const shouldShowActiveGameResumeBanner = (game: ActiveGame, routeName: RouteName): boolean =>
  ACTIVE_GAME_RESUME_BANNER_ROUTES.includes(routeName) &&
  routeExists('Game') &&
  isEnterableLiveTable(game) &&
  !isOnGameScreenFor(game.id);

export const matchProposalFromActiveGame = (game: ActiveGame): MatchProposal => ({
  gameId: game.id,
  betAmount: Number(game.betAmount) || 0,
  mode: game.mode ?? 'INDIVIDUAL_1V1',
  deadlineAt: game.acceptDeadlineAt ?? undefined,
  requiresDeviceAdmission: Boolean(game.requiresDeviceAdmission),
  privateInvite: Boolean(game.isPrivate),
  acceptedUserIds: Array.isArray(game.acceptedUserIds) ? game.acceptedUserIds : [],
});
