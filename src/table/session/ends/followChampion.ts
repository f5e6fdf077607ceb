import { useGameStore } from '../../../store/game.store';
import { useTournamentStore } from '../../../store/tournament.store';
import { fetchTournamentMyResult } from '../../../tournaments/tournamentRequests';
import {
  buildTournamentResultParams,
  navigateToTournamentResult,
} from '../../../tournaments/tournamentResult';
import { resolveMatchWin } from '../../rules/resolveMatchWin';
import type { GameTable } from '../gameTable';
import { readTable } from '../readTable';
import { onResultOpened } from './onResultOpened';

/** The tournament closes a moment after its final. */
const WAITS_MS = [800, 1500, 1500, 1500, 1500, 1500];

function wonTournamentId(table: GameTable): string | null {
  const { gameResult } = useGameStore.getState();
  const { game, own } = readTable(table);
  const hasWon = resolveMatchWin(gameResult, own.userId, game?.players) === true;
  return (hasWon && gameResult?.tournamentId) || null;
}

/** Takes the winner of a tournament's last match on to the champion's screen. */
export function followChampion(table: GameTable): () => void {
  let isFollowing = true;

  const look = async (tournamentId: string) => {
    for (const waitMs of WAITS_MS) {
      await new Promise((resolve) => setTimeout(resolve, waitMs));
      if (!isFollowing) return;
      const result = await fetchTournamentMyResult(tournamentId).catch(() => null);
      if (!isFollowing) return;
      if (!result?.champion) continue;
      void useTournamentStore.getState().clearActiveTournament(tournamentId);
      return navigateToTournamentResult(buildTournamentResultParams(tournamentId, result));
    }
  };
  const unsubscribe = onResultOpened(table, () => {
    const tournamentId = wonTournamentId(table);
    if (tournamentId) void look(tournamentId);
  });
  return () => {
    isFollowing = false;
    unsubscribe();
  };
}
