import type { Account } from './accounts';

/** Bound to the phone or address it goes to: a code from the former one proves nothing about the next. */
export const codeOwner = ({ id }: Account, place: string): string => `${id} ${place}`;
