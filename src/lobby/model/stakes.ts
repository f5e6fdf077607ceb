import type { LobbyRoom } from '../lobbyRooms';

/** Reais; 0 for a free room. */
export const stakeOf = ({ buyIn }: Pick<LobbyRoom, 'buyIn'>): number => buyIn ?? 0;

/** Stakes that have been reckoned with may be a hair apart. */
export const isSameStake = (one: number, other: number): boolean => Math.abs(one - other) < 0.001;

export const roomForStake = (rooms: readonly LobbyRoom[], stake: number): LobbyRoom | undefined =>
  rooms.find((room) => isSameStake(stakeOf(room), stake));
