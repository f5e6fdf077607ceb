import { useEffect } from 'react';
import { navigationRef, openRoute } from '../navigation/navigationRef';
import { decideNotificationTap } from '../navigation/notificationTap';
import { subscribeNotificationTaps } from '../platform/pushNotifications';
import { readActiveGame, type ActiveGameResult } from '../services/activeGamePoll';
import { matchProposalFromActiveGame } from '../services/activeGameRules';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { useGameStore } from '../store/game.store';
import { applyMatchProposalIfAllowed } from '../store/matchProposalGuard';
import { useTournamentStore } from '../store/tournament.store';

const signedInUserId = () => useAuthStore.getState().user?.id;

async function showTappedProposal(gameId: string, pushedBetAmount: number): Promise<void> {
  const userId = signedInUserId();
  const game = await api.get<ActiveGameResult | null>('/game/active').then(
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

function followTap(data: Record<string, unknown>): void {
  if (!navigationRef.isReady()) return;
  const tap = decideNotificationTap(data, useTournamentStore.getState().activeTournament, Date.now());
  if (tap?.action === 'open') openRoute(tap.route, tap.params);
  else if (tap) void showTappedProposal(tap.gameId, tap.betAmount);
}

/** Takes the player where a tapped notification points. */
export function useNotificationTaps(): void {
  useEffect(() => subscribeNotificationTaps(followTap), []);
}
