import { useEffect } from 'react';
import { publishOpenTableIntent, type OpenTableIntent } from '../lobby/openTableIntents';
import { currentRouteName, navigationRef, openRoute } from '../navigation/navigationRef';
import { decideNotificationTap } from '../navigation/notificationTap';
import { subscribeNotificationTaps, takeLaunchTap } from '../platform/pushNotifications';
import { readActiveGame } from '../services/activeGamePoll';
import { matchProposalFromActiveGame } from '../services/activeGameRules';
import { api } from '../services/api';
import { isSignedIn, signedInUserId } from '../store/auth.store';
import { useGameStore } from '../store/game.store';
import { applyMatchProposalIfAllowed } from '../store/matchProposalGuard';
import { useTournamentStore } from '../store/tournament.store';
import { wantScreen } from './wantedScreen';

async function showTappedProposal(gameId: string, pushedBetAmount: number): Promise<void> {
  const userId = signedInUserId();
  const game = await api.get('/game/active').then(
    ({ data }) => readActiveGame(data),
    () => null,
  );
  // The answer was for a player who has left.
  if (signedInUserId() !== userId) return;
  if (game?.id !== gameId || game.status !== 'PENDING_ACCEPT') {
    openRoute('Main');
    return;
  }
  const betAmount = game.betAmount ?? pushedBetAmount;
  const proposal = { ...matchProposalFromActiveGame({ ...game, betAmount }), mode: game.mode };
  applyMatchProposalIfAllowed(proposal, useGameStore.getState().setMatchProposal);
}

function offerTable(intent: OpenTableIntent): void {
  publishOpenTableIntent(intent);
  const route = currentRouteName();
  // The start and the sign-in lead to the lobby by themselves, which finds the offer there.
  if (route === 'Splash' || !signedInUserId()) return;
  openRoute(route === 'Main' ? 'Main' : 'ModeSelect', { tab: 'inicio' });
}

const readTap = (data: Record<string, unknown>) =>
  decideNotificationTap(data, useTournamentStore.getState().activeTournament);

function followTap(data: Record<string, unknown>): void {
  const tap = readTap(data);
  if (tap?.action === 'offerTable') return offerTable(tap.intent);
  if (!navigationRef.isReady()) return;
  // An old notification, for somebody who has left. During the start nobody is signed in yet.
  if (!isSignedIn() && currentRouteName() !== 'Splash') return;
  if (tap?.action === 'open') openRoute(tap.route, tap.params);
  else if (tap) void showTappedProposal(tap.gameId, tap.betAmount);
}

/** Matches and tournaments the start finds without it. */
function followLaunchTap(): void {
  const tap = readTap(takeLaunchTap() ?? {});
  if (tap?.action === 'offerTable') offerTable(tap.intent);
  if (tap?.action === 'open' && tap.route === 'KYC') wantScreen({ name: tap.route });
}

/** Takes the player where a tapped notification points. */
export function useNotificationTaps(): void {
  useEffect(() => {
    followLaunchTap();
    return subscribeNotificationTaps(followTap);
  }, []);
}
