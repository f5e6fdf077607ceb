/*
 * Opens a table and returns the one function that closes it. runTable starts the tile presentation
 * and the followers that run with or without a live match, then joinTable clears leftovers in the
 * game store, builds the full sync and starts everything tied to the socket. A table with
 * restoreResult set skips the join and refreshes the user instead. Closing marks the table as not
 * open first, then ends the join, the followers and the timers.
 */
import { finalizeQueueAndProposalSession } from '../../../lobby/finalizeQueueAndProposalSession';
import { probeMatchConnection } from '../../../services/realtime/socketLiveness';
import { useAuthStore } from '../../../store/auth.store';
import { useGameStore } from '../../../store/game.store';
import { followAgreement } from '../agreement/followAgreement';
import { startAutomaticPlay } from '../clock/automaticPlay';
import { loadTableConfig } from '../clock/loadTableConfig';
import { followActiveMatch } from '../ends/followActiveMatch';
import { followChampion } from '../ends/followChampion';
import { followClubRebate } from '../ends/followClubRebate';
import { followMatchCall } from '../ends/followMatchCall';
import { followUnseenResult } from '../ends/followUnseenResult';
import type { GameTable } from '../gameTable';
import { releaseMove } from '../moves/releaseMove';
import { followNews } from '../news/followNews';
import { loadOwnReactions } from '../reactions/loadOwnReactions';
import { followPresence } from '../presence/followPresence';
import { closePlayAgain } from '../playAgain/playAgain';
import { createGameTableFullSync } from '../snapshots/gameTableFullSync';
import { startTilePresentation } from '../tilePresentation';
import { findTournament } from '../tournamentOfTable';
import { startSocketSession } from './startSocketSession';

function joinTable(table: GameTable): () => void {
  const { gameId, link, snapshots } = table;
  const store = useGameStore.getState();
  // A game already in the store under this id is kept; only another one is cleared.
  if (store.currentGame?.id !== gameId) store.clearGame();
  useGameStore.setState({ gameResult: null, roundBanner: null });
  const fullSync = createGameTableFullSync({
    gameId,
    // Read at each call, since the session puts a new socket on the link or sets it to null.
    getSocket: () => link.socket,
    onConnectionFailure: () => {
      // Once a snapshot has failed to apply, a failed sync no longer sets off a probe of the
      // connection.
      if (snapshots.failedApplies === 0) probeMatchConnection();
    },
  });
  link.fullSync = fullSync;
  const stops = [
    startAutomaticPlay(table),
    followActiveMatch(table),
    followAgreement(table),
    followNews(table),
    followPresence(table),
    followUnseenResult(table),
    startSocketSession(table),
  ];
  finalizeQueueAndProposalSession({ gameId });
  findTournament(table);
  return () => {
    stops.forEach((stop) => stop());
    // Comes after the stops: detaching the socket still calls onSocketDisconnected and clearWatch
    // on this sync.
    fullSync.dispose();
  };
}

/** Takes the player to the table, and keeps them there until the returned action ends it. */
export function runTable(table: GameTable): () => void {
  table.isOpen = true;
  const endPresentation = startTilePresentation(table);
  const endings = [followClubRebate(table), followChampion(table), followMatchCall(table)];
  void loadTableConfig(table);
  void loadOwnReactions(table);
  const leave = table.restoreResult ? undefined : joinTable(table);
  if (table.restoreResult) void useAuthStore.getState().refreshUser();

  return () => {
    table.isOpen = false;
    leave?.();
    closePlayAgain(table);
    table.moves.lostMove?.cancel();
    endPresentation();
    endings.forEach((end) => end());
    releaseMove(table);
    const { ends, moves, errorTimer, noticeTimer } = table;
    const { settleTimer, bannerTimer, resultTimer } = ends;
    const timers = [settleTimer, bannerTimer, resultTimer, moves.drawTimer, errorTimer, noticeTimer];
    timers.forEach((timer) => timer.cancel());
  };
}
