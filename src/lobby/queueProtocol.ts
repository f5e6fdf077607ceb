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

/** Whether it was sent. The server takes a repeated request for the same one. */
export function emitQueueJoin(socket: AppSocket | null, request: QueueJoinRequest): boolean {
  if (!socket?.connected) return false;
  socket.emit('queue:join', request);
  return true;
}
