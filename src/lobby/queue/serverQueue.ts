import { api } from '../../services/api';
import { getSocket } from '../../services/socket';
import { signedInUserId } from '../../store/auth.store';
import type { QueueParams } from '../../store/game.store';
import { deviceTimeOf } from '../../store/serverTime';
import { normalizeGameMode } from '../../utils/gameModes';
import { asFinite, asRecord, asText } from '../../utils/readFields';

const PATH = '/game/queue/me';

/** The player's place in the queue, as the server has it. */
export interface ServerQueueEntry extends QueueParams {
  /** Device time, epoch ms. */
  joinedAt?: number;
  isInBackground: boolean;
  openTable: OpenTable | null;
}

/** Other players are being called to it. */
export interface OpenTable {
  /** Reais. */
  betAmount: number;
  /** Device time, epoch ms. */
  expiresAt: number;
}

export function readOpenTable(value: unknown, searchedStake: number): OpenTable | null {
  const { betAmount, expiresAt } = asRecord(value);
  const time = deviceTimeOf(Date.parse(asText(expiresAt) ?? ''));
  return Number.isFinite(time) ? { betAmount: asFinite(betAmount) ?? searchedStake, expiresAt: time } : null;
}

export function readJoinedAt(value: unknown): number | undefined {
  const time = asFinite(value);
  return time && deviceTimeOf(time);
}

function readEntry(reply: unknown): ServerQueueEntry | null {
  const { mode, betAmount, background, joinedAt, openTable } = asRecord(asRecord(reply).queue);
  const knownMode = normalizeGameMode(mode);
  const stake = asFinite(betAmount);
  if (!knownMode || stake === undefined) return null;
  return {
    mode: knownMode,
    betAmount: stake,
    joinedAt: readJoinedAt(joinedAt),
    isInBackground: background === true,
    openTable: readOpenTable(openTable, stake),
  };
}

/** Rejects when the server does not say. */
export const fetchServerQueueEntry = async (): Promise<ServerQueueEntry | null> =>
  readEntry((await api.get(PATH, { tellsOwnErrors: true })).data);

/** Who has left, and the server may not know. */
let owedBy = '';
let leaving: Promise<void> = Promise.resolve();

async function leaveOnce(): Promise<void> {
  if (!owedBy || owedBy !== signedInUserId()) return;
  try {
    await api.delete(PATH);
    owedBy = '';
  } catch {
    // Stays owed: the next look at the queue tries again first.
  }
  const socket = getSocket();
  if (socket?.connected) socket.emit('queue:leave');
}

/** Tries again what the server has not heard yet. */
export function flushPendingQueueCancel(): Promise<void> {
  leaving = leaving.then(leaveOnce);
  return leaving;
}

export function leaveQueueOnServer(): Promise<void> {
  owedBy = signedInUserId();
  return flushPendingQueueCancel();
}

/** To be awaited before a join, which would fall to a leave that comes after it. */
export async function waitForQueueServerQuiet(): Promise<void> {
  let last;
  do {
    last = leaving;
    await last;
  } while (last !== leaving);
}

/** A join takes the place of whatever the server still holds. */
export function forgetOwedLeave(): void {
  owedBy = '';
}
