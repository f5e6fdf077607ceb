import type { AppSocket } from '../../../services/socket';
import { asRecord, asText } from '../../../utils/readFields';
import { guardTableCallback } from '../tableGuards';
import type { MoveRequest } from './moveGate';

const GAME_MOVE_ACK_TIMEOUT_MS = 8000;
/** The move came too late for its turn; the player need not hear of it. */
const SILENT_STALE_ACK_CODES: readonly unknown[] = ['STALE_ROUND', 'STALE_TURN'];

export type MoveAck = { ok: true } | { ok: false; code?: string; message?: string };

interface GameMove {
  socket: AppSocket;
  payload: MoveRequest;
  onAck: (ack: MoveAck) => void;
  /** Nobody knows whether the move arrived: it was not answered in time, or the connection dropped. */
  onTimeout: () => void;
}

/** Only a clear refusal counts as one. */
function readMoveAck(reply: unknown): MoveAck {
  const { ok, code, message } = asRecord(reply);
  return ok === false ? { ok, code: asText(code), message: asText(message) } : { ok: true };
}

export const isSilentStaleAck = (ack: MoveAck): boolean =>
  !ack.ok && SILENT_STALE_ACK_CODES.includes(ack.code);

/** Sends a move. One of the two callbacks follows, once. */
export function emitGameMoveWithAck({ socket, payload, onAck, onTimeout }: GameMove): void {
  const onReply = (failure: Error | null, reply: unknown) => {
    if (failure) onTimeout();
    else onAck(readMoveAck(reply));
  };
  socket
    .timeout(GAME_MOVE_ACK_TIMEOUT_MS)
    .emit('game:move', payload, guardTableCallback('socket', onReply, payload.gameId));
}
