/** Phones hear all of it by notification. */
export const GlobalWebNotifications = (_player: { playerId: string }) => null;
