import { refreshFreePlayConfirmation } from '../../../accounts/freePlayConfirmation';
import { collectDeviceAdmissionForPlay } from '../../../lobby/deviceAdmission';
import { openRoute } from '../../../navigation/navigationRef';
import { refreshProtection } from '../../../protection/protection.store';
import { requestDeadline } from '../../../services/requestDeadline';
import { connectSocket, getSocket } from '../../../services/socket';
import { useGameStore } from '../../../store/game.store';
import { exitToLobby } from '../ends/leaveTable';
import type { GameTable } from '../gameTable';
import { readTable } from '../readTable';
import { errorMessage, showTableError } from '../tableMessages';
import { passPlayAgainGates } from './playAgainGates';
import { playAgainParamsFromResult } from './playAgainRules';
import {
  endSearch,
  SEARCH_FAILED_MESSAGE,
  startPlayAgainSearch,
  stopFollowingQueue,
} from './playAgainSearch';
import type { PlayAgainAttempt } from './tablePlayAgain';

function openIdentityCheck({ state }: GameTable): void {
  // The result would lie over the screen.
  state.setState({ viewingBoard: true });
  openRoute('KYC', { reason: 'play' });
}

/** An unanswered question holds nobody up. */
const SUGGESTION_LIMIT_MS = 3000;

const askForPauseSuggestion = (): Promise<string | null> =>
  requestDeadline(refreshProtection, SUGGESTION_LIMIT_MS).then(
    (protection) => protection?.pauseSuggestion ?? null,
    () => null,
  );

/** Searches the next match of the same kind, without the way over the lobby. After losses a pause is suggested first. */
export async function playAgain(table: GameTable, wantsNoPause = false): Promise<void> {
  const { playAgain: memory, state } = table;
  if (memory.attempt) return;
  const { gameResult, lastQueue } = useGameStore.getState();
  const wanted = playAgainParamsFromResult(gameResult, lastQueue, readTable(table).game?.rules);
  if (!wanted) {
    exitToLobby(table);
    return;
  }

  const attempt: PlayAgainAttempt = { request: null, isSent: false };
  memory.attempt = attempt;
  state.setState({ isSearching: true });
  // Cancelled, or the table is closed: nothing may come of it any more.
  const isOver = () => memory.attempt !== attempt;
  const fail = (message: string) => {
    if (isOver()) return;
    endSearch(table);
    showTableError(table, message);
  };
  try {
    const [hindrance, pauseSuggestion] = await Promise.all([
      passPlayAgainGates(),
      wantsNoPause ? null : askForPauseSuggestion(),
    ]);
    if (isOver()) return;
    if (hindrance) {
      fail(hindrance.message);
      if (hindrance.isIdentity) openIdentityCheck(table);
      return;
    }
    if (pauseSuggestion) {
      endSearch(table);
      state.setState({ pauseSuggestion });
      return;
    }
    const admission = await collectDeviceAdmissionForPlay(wanted.mode, wanted.betAmount);
    if (isOver()) return;
    const socket = getSocket() ?? (await connectSocket());
    if (isOver()) return;
    attempt.request = { ...wanted, ...admission };
    startPlayAgainSearch(table, socket);
  } catch (error) {
    fail(errorMessage(error, SEARCH_FAILED_MESSAGE));
  }
}

/** The player has paused, or has said no and goes on. */
export function closePauseSuggestion(table: GameTable, hasPaused: boolean): void {
  table.state.setState({ pauseSuggestion: null });
  if (hasPaused) void refreshProtection();
  else void playAgain(table, true);
}

/** False while the e-mail is still to be confirmed. */
export async function playAgainWithEmail(table: GameTable): Promise<boolean> {
  if (!(await refreshFreePlayConfirmation())) return false;
  table.state.setState({ emailGateOpen: false });
  void playAgain(table);
  return true;
}

/** The player goes: nobody waits in the queue unseen. */
export function closePlayAgain(table: GameTable): void {
  endSearch(table);
  stopFollowingQueue(table);
}
