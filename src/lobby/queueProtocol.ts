import type { AppSocket } from '../services/socket';
import type { GameMode } from '../utils/gameModes';
import type { DeviceAdmission } from './deviceAdmission';

/** Payload of "queue:join". */
export interface QueueJoinRequest extends DeviceAdmission {
  mode: GameMode;
  /** Reais; 0 for a free search. */
  betAmount: number;
  /** The search goes on while the app is hidden. */
  background?: boolean;
  /** Only for two players and a stake. */
  allowPieceDraw?: boolean;
  /** The waiting player whom this one wants to meet. */
  cardSearchId?: string;
}

export interface QueueOpenTable {
  /** Reais; the stake of the search when absent. */
  betAmount?: number;
  /** ISO time. */
  expiresAt?: string;
}

/** Payload of "queue:joined". */
export interface QueueJoinedNotice {
  restored?: boolean;
  /** Epoch ms; holds only for a restored search. */
  joinedAt?: number;
  openTable?: QueueOpenTable;
  /** Back in the queue because another player did not come to the table. */
  afterEntryNoShow?: boolean;
}

/** Payload of "queue:bot-fill". */
export interface BotFillReply {
  ok: boolean;
  /** "PREPARING", "MATCH_STARTED", "ALREADY_REQUESTED", "STILL_WAITING" or another. */
  code?: string;
  message?: string;
}

interface QueueJoinAttempt {
  socket: AppSocket | null;
  payload: QueueJoinRequest | null;
  attempt: number;
  /** Shared by all attempts of one caller: the last one that was sent. */
  emittedAttempt: { current: number | null };
  /** A retry by the player may repeat an attempt; a reconnect may not. */
  source: 'auto' | 'retry';
  allowed: boolean;
}

/** Whether "queue:join" was sent. */
export function emitQueueJoinOnce(join: QueueJoinAttempt): boolean {
  const { socket, payload, attempt, emittedAttempt, source, allowed } = join;
  if (!allowed || !payload || !socket?.connected) return false;
  if (source === 'auto' && emittedAttempt.current === attempt) return false;
  emittedAttempt.current = attempt;
  socket.emit('queue:join', payload);
  return true;
}
