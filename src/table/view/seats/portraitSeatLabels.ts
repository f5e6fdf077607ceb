export const SELF_PORTRAIT_ROLE = 'Você';

export const portraitSeatRoleText = ({ role, isTurn }: { role: string; isTurn: boolean }): string =>
  isTurn && role === SELF_PORTRAIT_ROLE ? '● Sua vez' : role;

export const selfPortraitDisplayName = (
  seatPlayerName: string | undefined,
  userNickname: string | undefined,
): string => userNickname?.trim() || seatPlayerName?.trim() || 'Você';
