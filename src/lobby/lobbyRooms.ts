import type { GameMode } from '../utils/gameModes';

/** A row of the server's room list, and of its news about rooms. */
export interface ServerRoom {
  id: string;
  mode: GameMode;
  /** Reais, as a number or a decimal text; 0 for a free room. */
  bet_amount: number | string;
  /** "closed_online" while too few players are online. */
  status?: string;
  /** How many must be online for a closed room to open. */
  opens_at_online?: number;
}

export interface LobbyRoom {
  id: string;
  /** Reais; null for a free room. */
  buyIn: number | null;
  /** What the winner takes, in reais. */
  prize: number;
  closedOnline: boolean;
  opensAtOnline?: number;
}

export type RoomsLoadState = 'pending' | 'ok' | 'error';

const CLOSED = 'closed_online';

const roundMoney = (amount: number): number => Math.round(amount * 100) / 100;

/** In whole cents, as the server books it: four stakes for one winner. */
function prizeFfa(stake: number, edge: number): number {
  const potCents = Math.round(stake * 100) * 4;
  const cutCents = Math.round(potCents * (Math.round(edge * 10_000) / 10_000));
  return (potCents - cutCents) / 100;
}

function prizeOf(stake: number, mode: GameMode, edge: number): number {
  if (mode === 'FFA_4P') return prizeFfa(stake, edge);
  if (mode === 'DOUBLES_2V2') return roundMoney((stake * 4 * (1 - edge)) / 2);
  return roundMoney(stake * 2 * (1 - edge));
}

function toLobbyRoom({ id, mode, bet_amount, status, opens_at_online }: ServerRoom, edge: number): LobbyRoom {
  const stake = Number(bet_amount);
  return {
    id,
    buyIn: stake > 0 ? stake : null,
    prize: stake > 0 ? prizeOf(stake, mode, edge) : 0,
    closedOnline: status === CLOSED,
    opensAtOnline: opens_at_online,
  };
}

/** The rooms of a mode, the smallest stake first. The edge of the house is a fraction. */
export const lobbyRoomsForMode = (rooms: readonly ServerRoom[], mode: GameMode, edge: number): LobbyRoom[] =>
  rooms
    .filter((room) => room.mode === mode)
    .sort((one, other) => Number(one.bet_amount) - Number(other.bet_amount))
    .map((room) => toLobbyRoom(room, edge));

const keyOf = ({ mode, bet_amount }: Pick<ServerRoom, 'mode' | 'bet_amount'>) => `${mode}:${bet_amount}`;

/** What the server says about rooms that close and open again. */
export function applyRoomsStatePatch(
  rooms: readonly ServerRoom[],
  patch: readonly Omit<ServerRoom, 'id'>[],
): ServerRoom[] {
  const patched = [...rooms];
  for (const { mode, bet_amount, status, opens_at_online } of patch) {
    const id = keyOf({ mode, bet_amount });
    const at = patched.findLastIndex((room) => keyOf(room) === id);
    const known = at < 0 ? null : patched[at];
    if (status === CLOSED) {
      const closed = { ...(known ?? { id, mode, bet_amount }), status, opens_at_online };
      patched.splice(known ? at : patched.length, 1, closed);
    } else if (known) {
      const { opens_at_online: _past, ...room } = known;
      patched[at] = { ...room, status: 'open' };
    }
  }
  return patched;
}

export function isFree1v1TableOpen(rooms: readonly ServerRoom[]): boolean {
  const free = rooms.find(({ mode, bet_amount }) => mode === 'INDIVIDUAL_1V1' && Number(bet_amount) <= 0);
  return free !== undefined && free.status !== CLOSED;
}
