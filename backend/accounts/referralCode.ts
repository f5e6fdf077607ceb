import { randomInt } from 'node:crypto';

/** Without those that are mistaken for each other. */
const SIGNS = '23456789ABCDEFGHJKMNPQRSTUVWXYZ';

export const newReferralCode = (): string =>
  Array.from({ length: 8 }, () => SIGNS[randomInt(SIGNS.length)]).join('');
