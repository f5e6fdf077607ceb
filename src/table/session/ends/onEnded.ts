import { bumpPlayerMatchStatsAfterGame } from '../../../store/playerMatchStats.store';
import { signedInUserId, useAuthStore } from '../../../store/auth.store';
import { markGameLocallyFinished } from '../../../store/finishedGames';
import { useGameStore } from '../../../store/game.store';
import { computeFinalUiDelayMs } from '../../motion/roundPacing';
import type { GameResult } from '../../rules/resultTypes';
import { stopTurnClock } from '../clock/turnClock';
import type { GameTable } from '../gameTable';
import { gameEndedAppliesToScreen } from './eventsForThisTable';
import { forgetGameSignals } from './forgetGameSignals';

/** The result waits until the last round's has been seen. */
function openResultAfterLastRound({ ends, state }: GameTable): void {
  const { roundBanner, serverOffsetMs } = useGameStore.getState();
  const delayMs = computeFinalUiDelayMs(roundBanner, Date.now(), serverOffsetMs);
  const open = () => state.setState({ resultOpen: true, viewingBoard: false });
  if (delayMs > 0) ends.resultTimer.arm(open, delayMs);
  else open();
}

/** "game:ended": the match is over, and the balance has changed with it. */
export function onEnded(table: GameTable, result: GameResult): void {
  const { gameId, link, state } = table;
  if (!gameEndedAppliesToScreen(gameId, result)) return;
  forgetGameSignals(gameId);
  markGameLocallyFinished(gameId);
  stopTurnClock(table);
  link.joinTimer.cancel();
  link.disconnectTimer.cancel();
  link.fullSync?.clearWatch();
  state.setState({
    awaitingState: false,
    tableStateError: false,
    connectionLost: false,
    ffaLeftNoticeOpen: false,
    matchOverNoticeOpen: false,
    entryWaitEndsAt: null,
    leaveConfirmOpen: false,
    ownDisconnectDeadline: null,
    opponentDisconnectDeadlines: {},
  });
  useGameStore.setState({ selectedTile: null, gameResult: result });
  void useAuthStore.getState().refreshUser();
  void bumpPlayerMatchStatsAfterGame(signedInUserId());
  // Told again after a break of the line, it must not take the player away from a look at the table.
  if (!state.getState().resultOpen) openResultAfterLastRound(table);
}
