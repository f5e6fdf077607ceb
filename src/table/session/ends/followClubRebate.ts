import { matchRebateReceivedMessage, shouldShowClubRebateHints } from '../../../club/clubRebate';
import { fetchLoyaltyStatus } from '../../../club/loyaltyStatus';
import { useGameStore } from '../../../store/game.store';
import { pollClubMatchRebate } from '../../results/pollClubMatchRebate';
import { resolveMatchWin } from '../../rules/resolveMatchWin';
import type { GameTable } from '../gameTable';
import { readTable } from '../readTable';
import { onResultOpened } from './onResultOpened';

/** Reais; below it the club gives nothing back. */
const LEAST_STAKE = 2;

function hasWonForMoney(table: GameTable): boolean {
  const { gameResult } = useGameStore.getState();
  const { game, own } = readTable(table);
  const isPaid = Number(gameResult?.betAmount ?? 0) >= LEAST_STAKE && !gameResult?.tournamentId;
  return isPaid && resolveMatchWin(gameResult, own.userId, game?.players) === true;
}

/** Tells the winner of a paid match what the club has given back, as soon as that is booked. */
export function followClubRebate(table: GameTable): () => void {
  const { gameId, state } = table;
  let isFollowing = true;
  const isWanted = () => isFollowing;

  const look = async () => {
    if (!shouldShowClubRebateHints(await fetchLoyaltyStatus())) return;
    const rebate = await pollClubMatchRebate(gameId, isWanted);
    if (rebate && isFollowing) state.setState({ rebateNotice: matchRebateReceivedMessage(rebate) });
  };
  const unsubscribe = onResultOpened(table, () => {
    if (hasWonForMoney(table)) look().catch(() => undefined);
  });
  return () => {
    isFollowing = false;
    unsubscribe();
  };
}
