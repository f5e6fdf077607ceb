import { api, apiPathSegment } from '../../services/api';
import { connectSocket, getSocket } from '../../services/socket';
import { asFinite, asRecord, asText } from '../../utils/readFields';
import type { OpenTableIntent } from '../openTableIntents';

const ANSWER_TIMEOUT_MS = 12_000;
const NO_CONNECTION = 'Não foi possível conectar. Tente novamente em instantes.';
const JOIN_FAILED = 'Não foi possível entrar na mesa.';

interface OpenTable {
  /** Reais. */
  betAmount: number;
  /** Device time, epoch ms. */
  closesAt: number;
}

type OpenTableJoinAnswer = { ok: true; betAmount?: number } | { ok: false; code?: string; error: string };

async function askForTable(openTableId: string): Promise<unknown> {
  const socket = getSocket();
  if (!socket?.connected)
    return (await api.get(`/notifications/open-tables/${apiPathSegment(openTableId)}`)).data;
  const answer = asRecord(
    await socket.timeout(ANSWER_TIMEOUT_MS).emitWithAck('open-table:get', { openTableId }),
  );
  return answer.ok === true ? answer : null;
}

/** Null when the table has closed, or nobody can say whether it has. */
export async function readOpenTable(intent: OpenTableIntent): Promise<OpenTable | null> {
  const answer = await askForTable(intent.openTableId).catch(() => null);
  const table = asRecord(asRecord(answer).openTable);
  const remainingMs = asFinite(table.remainingMs) ?? 0;
  if (remainingMs <= 0) return null;
  return { betAmount: asFinite(table.betAmount) ?? intent.betAmount, closesAt: Date.now() + remainingMs };
}

export async function joinOpenTableViaSocket(openTableId: string): Promise<OpenTableJoinAnswer> {
  try {
    const socket = await connectSocket();
    const answer = asRecord(
      await socket.timeout(ANSWER_TIMEOUT_MS).emitWithAck('open-table:join', { openTableId }),
    );
    if (answer.ok === true) return { ok: true, betAmount: asFinite(answer.betAmount) };
    return { ok: false, code: asText(answer.code), error: asText(answer.error) || JOIN_FAILED };
  } catch {
    return { ok: false, code: 'SOCKET_REQUIRED', error: NO_CONNECTION };
  }
}
