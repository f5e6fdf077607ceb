import type { Service } from '../service';
import type { Account } from './accounts';

/** Only a code sent to the phone lets such a player in. */
export const lacksCredentials = ({ email, password, googleId }: Account): boolean =>
  email === '' || (password === null && googleId === null);

/** To be called after anything that gives an account a way in, and when it is used again after long. */
export const settleCredentials = ({ accounts }: Service, account: Account): void =>
  accounts.change(account.id, { credentialsRequired: lacksCredentials(account) });
