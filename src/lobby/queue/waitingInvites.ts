import type { GameMode } from '../../utils/gameModes';
import { asRecord, asText } from '../../utils/readFields';

/** A player who waits at a table and could be met there. */
export interface WaitingInvite {
  mode: GameMode;
  /** Reais; 0 for a free table. */
  betAmount: number;
  /** Only for two players. */
  allowPieceDraw: boolean;
  /** Names the player's search to the server. */
  searchId?: string;
  /** Seats that are taken at a table for four. */
  seats?: { taken: number; all: number };
}

const MODES: readonly unknown[] = [
  'INDIVIDUAL_1V1',
  'FFA_4P',
  'DOUBLES_2V2',
  'DOUBLES_SOLO',
] satisfies GameMode[];
const LEAST_STAKE = 2;
const LONGEST_SEARCH_ID = 80;

function readStake(value: unknown): number | null {
  const isNumeric = typeof value === 'number' || (typeof value === 'string' && value.trim() !== '');
  const stake = isNumeric ? Math.round(Number(value) * 100) / 100 : NaN;
  return stake === 0 || (stake >= LEAST_STAKE && stake < Infinity) ? stake : null;
}

function readSeats(taken: unknown, all: unknown): WaitingInvite['seats'] {
  if (!Number.isInteger(taken) || !Number.isInteger(all)) return undefined;
  const seats = { taken: Number(taken), all: Number(all) };
  return seats.all <= 4 && seats.taken >= 1 && seats.taken < seats.all ? seats : undefined;
}

function readInvite(item: unknown): WaitingInvite | null {
  const { mode, betAmount, allowPieceDraw, searchId, waitingCount, requiredCount } = asRecord(item);
  const stake = readStake(betAmount);
  if (stake === null || !MODES.includes(mode)) return null;
  const id = asText(searchId)?.trim();
  return {
    mode: mode as GameMode,
    betAmount: stake,
    allowPieceDraw: mode === 'INDIVIDUAL_1V1' && (allowPieceDraw === true || allowPieceDraw === 1),
    searchId: id && id.length <= LONGEST_SEARCH_ID ? id : undefined,
    seats: mode === 'FFA_4P' ? readSeats(waitingCount, requiredCount) : undefined,
  };
}

/** Names the table: of those who wait at equal ones, the first is shown. */
export const waitingInviteKey = ({ mode, betAmount, allowPieceDraw }: WaitingInvite): string =>
  `${mode}:${betAmount}:${Number(allowPieceDraw)}`;

/** Reads one waiting player, or a list of them. */
export function acceptWaitingInvites(payload: unknown): WaitingInvite[] {
  const byTable = new Map<string, WaitingInvite>();
  for (const item of [payload].flat()) {
    const invite = readInvite(item);
    if (invite && !byTable.has(waitingInviteKey(invite))) byTable.set(waitingInviteKey(invite), invite);
  }
  return [...byTable.values()];
}
