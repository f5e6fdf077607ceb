import { bumpPlayerMatchStatsAfterGame } from '../../../store/playerMatchStats.store';
import { signedInUserId, useAuthStore } from '../../../store/auth.store';
import { markGameLocallyFinished } from '../../../store/finishedGames';
import { useGameStore } from '../../../store/game.store';
import { normalizeGameMode } from '../../../utils/gameModes';
import type { GameResult } from '../../rules/resultTypes';
import { isFfaTable } from '../../rules/tableMode';
import type { GameTable } from '../gameTable';
import { endSearch } from '../playAgain/playAgainSearch';
import { readTable } from '../readTable';
import { tellUntilHeard } from '../tellUntilHeard';
import { tournamentOfTable } from '../tournamentOfTable';

/** Out of a table whose match is over, or never came to be. */
export function exitToLobby(table: GameTable): void {
  useGameStore.getState().clearGame();
  table.route.leave();
  void useAuthStore.getState().refreshUser();
  if (isMatchBehind(table)) void bumpPlayerMatchStatsAfterGame(signedInUserId());
}

function isMatchBehind({ state }: GameTable): boolean {
  const { resultOpen, ffaLeftNoticeOpen, matchOverNoticeOpen } = state.getState();
  return resultOpen || ffaLeftNoticeOpen || matchOverNoticeOpen;
}

/** The player reads how the match went, or why it is none of theirs. */
export const isOutcomeTold = (table: GameTable): boolean =>
  isMatchBehind(table) || table.state.getState().cancelNotice !== null;

/** The way out that the player asks for: first out of a search, and during a match it asks back. */
export function handleLeaveGame(table: GameTable): void {
  const { currentGame, gameResult } = useGameStore.getState();
  const { isSearching, connectionLost, error } = table.state.getState();
  // On the way in there is nothing to leave yet, unless it leads nowhere.
  const isStuck = !currentGame && (connectionLost || error !== null);
  if (isSearching) endSearch(table);
  else if (gameResult || isOutcomeTold(table) || isStuck) exitToLobby(table);
  else if (currentGame) table.state.setState({ leaveConfirmOpen: true, settingsOpen: false });
}

function abandonedResult(table: GameTable): GameResult {
  const { game, own } = readTable(table);
  const { lastQueue } = useGameStore.getState();
  const queuedStake =
    lastQueue && lastQueue.mode === normalizeGameMode(game?.mode) ? lastQueue.betAmount : undefined;
  const others = (game?.players ?? []).filter(({ userId }) => userId !== own.userId);
  const opponents = own.player ? others.filter(({ team }) => team !== own.player?.team) : others;
  const winner = opponents.find(({ isBot }) => !isBot) ?? opponents[0];
  return {
    gameId: table.gameId,
    tournamentId: tournamentOfTable(table),
    status: 'ABANDONED',
    mode: game?.mode,
    betAmount: queuedStake || table.ends.stake || 0,
    winnerId: winner?.userId ?? '',
    winnerTeam: winner?.team,
    matchScores: game?.matchScores,
    prizePool: 0,
    prizePerWinner: 0,
  };
}

/** Gives the match up. The others of a free-for-all play on. */
export function doLeave(table: GameTable): void {
  const { gameId, state } = table;
  const store = useGameStore.getState();
  if (store.gameResult) {
    exitToLobby(table);
    return;
  }
  state.setState({ leaveConfirmOpen: false, settingsOpen: false });
  tellUntilHeard('game:leave', { gameId });
  markGameLocallyFinished(gameId);
  const { game } = readTable(table);
  if (game && isFfaTable(game)) state.setState({ ffaLeftNoticeOpen: true });
  else {
    store.setGameResult(abandonedResult(table));
    if (game) store.setGame({ ...game, status: 'finished' });
    state.setState({ resultOpen: true, viewingBoard: false });
  }
}
