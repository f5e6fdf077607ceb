/** Whole reais. Less than that is paid out when the account is closed. */
export const LEAST_WITHDRAWAL_BRL = 5;
