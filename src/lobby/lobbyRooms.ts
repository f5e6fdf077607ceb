import { normalizeGameMode, type GameMode } from '../utils/gameModes';
import { asFinite, asList, asRecord, asText } from '../utils/readFields';

/** A room as the server has it. */
export interface ServerRoom {
  id: string;
  mode: GameMode;
  /** Reais; 0 for a free room. */
  stake: number;
  /** While too few players are online. */
  isClosed: boolean;
  /** How many must be online for a closed room to open. */
  opensAtOnline?: number;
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

/** Of the server's room list, and of its news about rooms, which name them by mode and stake alone. */
export const readServerRooms = (value: unknown): ServerRoom[] =>
  asList(value).flatMap((entry) => {
    const { id, mode, bet_amount, status, opens_at_online } = asRecord(entry);
    const knownMode = normalizeGameMode(mode);
    const stake = Number(bet_amount ?? NaN);
    if (!knownMode || knownMode !== mode || !Number.isFinite(stake)) return [];
    return {
      id: asText(id) ?? `${mode}:${stake}`,
      mode: knownMode,
      stake,
      isClosed: status === 'closed_online',
      opensAtOnline: asFinite(opens_at_online),
    };
  });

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

const toLobbyRoom = ({ id, mode, stake, isClosed, opensAtOnline }: ServerRoom, edge: number): LobbyRoom => ({
  id,
  buyIn: stake > 0 ? stake : null,
  prize: stake > 0 ? prizeOf(stake, mode, edge) : 0,
  closedOnline: isClosed,
  opensAtOnline,
});

/** The rooms of a mode, the smallest stake first. The edge of the house is a fraction. */
export const lobbyRoomsForMode = (rooms: readonly ServerRoom[], mode: GameMode, edge: number): LobbyRoom[] =>
  rooms
    .filter((room) => room.mode === mode)
    .sort((one, other) => one.stake - other.stake)
    .map((room) => toLobbyRoom(room, edge));

const isSameRoom = (one: ServerRoom, other: ServerRoom) =>
  one.mode === other.mode && one.stake === other.stake;

/** A room that is not known can only close. */
function applyRoomNews(rooms: readonly ServerRoom[], news: ServerRoom): readonly ServerRoom[] {
  if (rooms.some((room) => isSameRoom(room, news)))
    return rooms.map((room) => (isSameRoom(room, news) ? { ...news, id: room.id } : room));
  return news.isClosed ? [...rooms, news] : rooms;
}

/** What the server says, one after the other, about rooms that close and open again. */
export const applyRoomsStatePatch = (
  rooms: readonly ServerRoom[],
  patch: readonly ServerRoom[],
): readonly ServerRoom[] => patch.reduce(applyRoomNews, rooms);

export const isFree1v1TableOpen = (rooms: readonly ServerRoom[]): boolean =>
  rooms.find(({ mode, stake }) => mode === 'INDIVIDUAL_1V1' && stake <= 0)?.isClosed === false;
