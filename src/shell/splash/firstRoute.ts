import { parseDiditVerificationSessionId } from '../../identity/parseDiditVerificationSessionId';
import type { RouteName, RouteParams } from '../../navigation/routes';
import { getLaunchLink, webLaunchHref } from '../../platform/launchLinks';
import { classifyNativeAppLink } from '../../referral/appLinks';
import { noteFollowedLink, stageNativeAppLink, takeStagedNativeAppLink } from '../../referral/arrivingLinks';
import { decideLoggedInInviteHandoff } from '../../referral/inviteRules';
import {
  capturePendingInviteFromNative,
  peekPendingInviteToken,
  resolvePendingInviteForStartup,
} from '../../referral/pendingInvite';
import { captureReferralFromHref, captureReferralFromNativeLaunch } from '../../referral/referralCapture';
import { fetchActiveGame } from '../../services/activeGamePoll';
import { matchProposalFromActiveGame } from '../../services/activeGameRules';
import { api } from '../../services/api';
import { waitAtMost } from '../../services/diagnostics/waitAtMost';
import { requestDeadline } from '../../services/requestDeadline';
import { isSignedIn, useAuthStore } from '../../store/auth.store';
import { useGameStore } from '../../store/game.store';
import { applyMatchProposalIfAllowed } from '../../store/matchProposalGuard';
import { cancelProfileRetry } from '../../store/profileRetry';
import {
  readActiveTournament,
  useTournamentStore,
  type ActiveTournament,
} from '../../store/tournament.store';
import { readUnseenMatch } from '../../store/unseenMatch';
import { TEST_ACCOUNT_PHONE } from '../../utils/buildSettings';
import { asRecord } from '../../utils/readFields';
import { wantScreen } from '../wantedScreen';
import { decideWebEntry, wantedByAddress } from '../web/webEntry';
import { markWebDeepLinksReady } from '../web/webLinking';

export { isSignedIn };

export interface FirstRoute {
  name: RouteName;
  params?: RouteParams[RouteName];
}

const LAUNCH_LINK_LIMIT_MS = 3000;
const SESSION_LIMIT_MS = 12_000;
const ROUTING_TIME_LIMIT_MS = 15_000;

const orNull = <Value>(work: Promise<Value>): Promise<Value | null> => work.catch(() => null);

async function readLaunchLink(signal: AbortSignal): Promise<string | null> {
  const staged = takeStagedNativeAppLink();
  // The next splash takes the link of one that is gone, unless a newer link has come.
  const leaveLink = () => {
    if (staged) stageNativeAppLink(takeStagedNativeAppLink() ?? staged);
  };
  signal.addEventListener('abort', leaveLink);
  const launchLink = await orNull(getLaunchLink());
  // Its screen fetches what came of the check, and needs the link for it.
  if (parseDiditVerificationSessionId(launchLink)) wantScreen({ name: 'KYC' });
  const invite = await orNull(
    staged ? resolvePendingInviteForStartup(staged) : capturePendingInviteFromNative(),
  );
  await orNull(staged ? captureReferralFromHref(staged) : captureReferralFromNativeLaunch());
  if (launchLink && classifyNativeAppLink(launchLink).type !== 'ignore') noteFollowedLink(launchLink);
  signal.removeEventListener('abort', leaveLink);
  return invite;
}

/**
 * Takes what the launch brought: the token of a friend's invite is the answer, a referral code is kept. Some
 * devices never tell.
 */
export async function captureLaunchLink(signal: AbortSignal): Promise<string | null> {
  let invite: string | null = null;
  const reading = readLaunchLink(signal).then((found) => (invite = found));
  await waitAtMost(reading, LAUNCH_LINK_LIMIT_MS);
  return invite;
}

/** Restores the stored session as far as the server and the device allow. */
export async function restoreSession(signal: AbortSignal): Promise<void> {
  const { loadFromStorage, logout } = useAuthStore.getState();
  await waitAtMost(loadFromStorage(), SESSION_LIMIT_MS);
  // One that comes later would sign the player in behind the sign-in screen. The next start takes it.
  if (!signal.aborted && !isSignedIn()) cancelProfileRetry();
  const phone = useAuthStore.getState().user?.phone;
  const isTestAccount = Boolean(TEST_ACCOUNT_PHONE) && phone === TEST_ACCOUNT_PHONE;
  if (!signal.aborted && isTestAccount) await logout().catch(() => undefined);
  if (!signal.aborted) markWebDeepLinksReady();
}

export const mustSetCredentials = (): boolean => Boolean(useAuthStore.getState().user?.credentials_required);

async function routeOfInvite(invite: string | null): Promise<FirstRoute> {
  const token = invite ?? (await orNull(peekPendingInviteToken()));
  const handoff = decideLoggedInInviteHandoff(token, useAuthStore.getState().user?.profile_complete === true);
  return handoff ? { name: handoff.screen, params: handoff.params } : { name: 'Main' };
}

/** The tournament that the server knows the player in; null when it knows none, undefined when it did not say. */
async function fetchEnrollment(
  signal: AbortSignal,
  limitMs: number,
): Promise<ActiveTournament | null | undefined> {
  try {
    const reply = await requestDeadline(
      (requestSignal) =>
        api.get('/game/tournaments/my-active', {
          signal: requestSignal,
        }),
      limitMs,
      signal,
    );
    return readActiveTournament(asRecord(reply.data).enrollment);
  } catch {
    return undefined;
  }
}

async function routeOfTournament(signal: AbortSignal, deadline: number): Promise<FirstRoute | null> {
  const enrollment = await fetchEnrollment(signal, Math.max(1, deadline - Date.now()));
  if (signal.aborted) return null;
  if (enrollment === null) await useTournamentStore.getState().clearActiveTournament();
  if (!enrollment) return null;
  const { tournamentId, tournamentName, startsAt, entryFee } = enrollment;
  return { name: 'TournamentWaiting', params: { tournamentId, tournamentName, startsAt, entryFee } };
}

let launchAddress = webLaunchHref;

/** The screen that the page was opened for. A later splash of the same page starts without one. */
export function routeOfLaunchAddress(): FirstRoute | null {
  if (!launchAddress) return null;
  const entry = decideWebEntry(launchAddress, isSignedIn(), { credentialsRequired: mustSetCredentials() });
  wantScreen(wantedByAddress(launchAddress));
  launchAddress = '';
  return entry.type === 'screen' ? { name: entry.name, params: entry.params } : null;
}

/** The first real screen, from the session, the running game, the tournament and the invite, in this order. */
export async function chooseFirstRoute(
  signal: AbortSignal,
  invite: string | null,
): Promise<FirstRoute | null> {
  const addressed = routeOfLaunchAddress();
  if (addressed) return addressed;
  if (!isSignedIn()) return { name: 'Login' };
  const { user } = useAuthStore.getState();
  if (!user) return { name: 'Main' };
  // Only remembered: the server does not answer, and the lobby goes on asking for a running game.
  if (!user.wallet) return routeOfInvite(invite);

  const deadline = Date.now() + ROUTING_TIME_LIMIT_MS;
  const game = (await orNull(fetchActiveGame()))?.game;
  if (signal.aborted) return null;
  if (game?.status === 'PENDING_ACCEPT') {
    applyMatchProposalIfAllowed(matchProposalFromActiveGame(game), useGameStore.getState().setMatchProposal);
    return game.isPrivate ? routeOfInvite(invite) : { name: 'Main' };
  }
  const isWaitingForTournament = game?.status === 'WAITING' && Boolean(game.tournamentId);
  // One that has ended meanwhile tells at its table how.
  const gameId = isWaitingForTournament ? null : (game?.id ?? (await readUnseenMatch()));
  if (gameId) return { name: 'Game', params: { gameId } };
  return (await routeOfTournament(signal, deadline)) ?? (await routeOfInvite(invite));
}
