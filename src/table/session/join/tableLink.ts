import type { AppSocket } from '../../../services/socket';
import type { GameTableFullSync } from '../snapshots/gameTableFullSync';
import { createTimerSlot, type TimerSlot } from '../timerSlot';

export interface TableLink {
  socket: AppSocket | null;
  fullSync: GameTableFullSync | null;
  /** Runs out when a join brings no state. */
  joinTimer: TimerSlot;
  /** Runs out when a lost connection does not come back at once. */
  disconnectTimer: TimerSlot;
  lastJoinAt: number;
  /** Since the last join. */
  hasSeenState: boolean;
  isChecking: boolean;
  /** Joins again over the connection at hand. */
  rejoin: (() => void) | null;
  /** Starts over with a new connection. */
  restart: (() => void) | null;
}

export const createTableLink = (): TableLink => ({
  socket: null,
  fullSync: null,
  joinTimer: createTimerSlot(),
  disconnectTimer: createTimerSlot(),
  lastJoinAt: 0,
  hasSeenState: false,
  isChecking: false,
  rejoin: null,
  restart: null,
});
