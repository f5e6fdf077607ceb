/** Where a player heard of the product, for the sign-up; this build keeps nothing of the kind. */
export const getStoredAcquisition = (): undefined => undefined;
