import type { AppSocket } from '../../../services/socket';
import { useGameStore } from '../../../store/game.store';
import { remainingPresentationMs } from '../../motion/roundPacing';
import { guardTableCallback } from '../tableGuards';
import { createTimerSlot } from '../timerSlot';

/** Why the whole table is asked for. The server never learns it; a reason that waits already is not added again. */
export type SyncReason =
  | 'join'
  | 'connect'
  | 'app_foreground'
  | 'manual_retry'
  | 'first_state_missing'
  | 'round_state_missing'
  | 'roster_incoherent'
  | 'state_callback_failed'
  | 'move_not_saved'
  | 'not_your_turn_stale_view'
  | 'move_rejected'
  | 'hand_render'
  | 'presentation';

const ANSWER_TIMEOUT_MS = 5000;
const ROUND_STATE_WATCH_BUFFER_MS = 400;

interface FullSyncOptions {
  gameId: string;
  getSocket: () => AppSocket | null;
  /** A request went unanswered, or a state that was due did not come. */
  onConnectionFailure: () => void;
}

interface NextRoundWatch {
  endedRound: number;
  /** Server epoch ms. */
  presentationEndsAt: number;
  getCurrentRound: () => number;
}

export interface GameTableFullSync {
  request: (reason: SyncReason) => void;
  onSocketDisconnected: () => void;
  /** After a join: asks again and again until a state has come. */
  scheduleFirstStateWatch: (intervalMs: number, hasState: () => boolean) => void;
  /** After a round: asks once when the next one is overdue. */
  scheduleNextRoundWatch: (watch: NextRoundWatch) => void;
  clearWatch: () => void;
  dispose: () => void;
}

/** Asks the server for the whole table, one request at a time. The answer is an ordinary "game:state". */
export function createGameTableFullSync(options: FullSyncOptions): GameTableFullSync {
  const { gameId, getSocket, onConnectionFailure } = options;
  const waiting = new Set<SyncReason>();
  const firstStateTimer = createTimerSlot();
  const nextRoundTimer = createTimerSlot();
  let inFlight: { reason: SyncReason } | null = null;

  const sendNext = () => {
    const socket = getSocket();
    const [reason] = waiting;
    if (inFlight || !reason || !socket?.connected) return;
    waiting.delete(reason);
    const sent = { reason };
    inFlight = sent;
    const onAnswer = (failure: Error | null) => {
      // The answer to a request that was given up says nothing of the one in flight.
      if (inFlight !== sent) return;
      inFlight = null;
      sendNext();
      if (failure) onConnectionFailure();
    };
    socket
      .timeout(ANSWER_TIMEOUT_MS)
      .emit('game:sync_request', { gameId }, guardTableCallback('socket', onAnswer, gameId));
  };

  const request = (reason: SyncReason) => {
    waiting.add(reason);
    sendNext();
  };

  const clearWatch = () => {
    firstStateTimer.cancel();
    nextRoundTimer.cancel();
  };

  return {
    request,
    onSocketDisconnected() {
      if (inFlight) waiting.add(inFlight.reason);
      inFlight = null;
    },
    scheduleFirstStateWatch(intervalMs, hasState) {
      const check = () => {
        if (hasState()) return;
        firstStateTimer.arm(check, intervalMs);
        onConnectionFailure();
        request('first_state_missing');
      };
      firstStateTimer.arm(check, intervalMs);
    },
    scheduleNextRoundWatch({ endedRound, presentationEndsAt, getCurrentRound }) {
      const { serverOffsetMs } = useGameStore.getState();
      const check = () => {
        if (getCurrentRound() > endedRound) return;
        onConnectionFailure();
        request('round_state_missing');
      };
      const pauseMs = remainingPresentationMs(presentationEndsAt, Date.now(), serverOffsetMs);
      nextRoundTimer.arm(check, pauseMs + ROUND_STATE_WATCH_BUFFER_MS);
    },
    clearWatch,
    dispose() {
      clearWatch();
      waiting.clear();
      inFlight = null;
    },
  };
}
