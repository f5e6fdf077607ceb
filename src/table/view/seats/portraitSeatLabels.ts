import type { ShownSeat } from './shownSeat';

export const SELF_PORTRAIT_ROLE = 'Você';

type SeatOnTurn = Pick<ShownSeat, 'role' | 'isTurn'>;

export const isSelfOnTurn = ({ role, isTurn }: SeatOnTurn): boolean => isTurn && role === SELF_PORTRAIT_ROLE;

export const portraitSeatRoleText = (seat: SeatOnTurn): string =>
  isSelfOnTurn(seat) ? 'Sua vez' : seat.role;

export const selfPortraitDisplayName = (
  seatPlayerName: string | undefined,
  userNickname: string | undefined,
): string => userNickname?.trim() || seatPlayerName?.trim() || 'Você';
