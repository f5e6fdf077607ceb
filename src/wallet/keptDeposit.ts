/** Where the device keeps the charge that a player has yet to pay: it outlasts the page and the app. */
export const keptDepositPlace = (playerId: string) => `@pedravox_deposit_${playerId}` as const;
