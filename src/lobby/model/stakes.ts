import { isSameStake } from '../../utils/isSameStake';
import type { LobbyRoom } from '../lobbyRooms';

/** Reais; 0 for a free room. */
export const stakeOf = ({ buyIn }: Pick<LobbyRoom, 'buyIn'>): number => buyIn ?? 0;

export const roomForStake = (rooms: readonly LobbyRoom[], stake: number): LobbyRoom | undefined =>
  rooms.find((room) => isSameStake(stakeOf(room), stake));
