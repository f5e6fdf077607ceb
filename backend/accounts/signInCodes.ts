import { ApiError } from '../http/errors';
import type { Service } from '../service';
import type { Account } from './accounts';
import { lacksCredentials } from './credentials';
import { tooManyGuesses } from './oneTimeCodes';
import { visitor, type Sender } from './senderLimit';

/** Everybody else signs in with a password or with Google. */
const getsCodes = (account: Account) => account.status === 'CLOSED' || lacksCredentials(account);

/** Good on the device that has asked for it: what strangers ask and guess elsewhere does not end it. */
export const signInCodeOwner = (place: string, device: string) => `${place} ${device}`;

/** Each code takes few tries, but another one is soon asked for: all to one phone or address count together. */
export function guessCode<Answer>(
  { codeGuesses }: Service,
  place: string,
  sender: Sender,
  check: () => Answer,
): Answer {
  if (!codeGuesses.take(place, sender)) throw tooManyGuesses();
  const answer = check();
  codeGuesses.clear(place, sender);
  return answer;
}

/** Counts and answers alike for every phone, so that nobody learns which ones have an account. */
export function sendSignInCode({ accounts, codes }: Service, phone: string, device: string): void {
  const account = accounts.findByPhone(phone);
  const sender = visitor(device, account);
  const owner = signInCodeOwner(phone, device);
  // Whoever has just come in by a code, and does not know it, may ask for another.
  if (account && (getsCodes(account) || codes.wasJustUsed('signIn', owner)))
    codes.send('signIn', owner, phone, sender);
  else codes.countSend(phone, sender);
}

/** One refusal for all reasons: the precise one would tell whether a code was sent. */
const codeRefused = () =>
  new ApiError(400, 'CODE_INVALID', 'Código incorreto ou expirado. Confira ou peça outro.');

/** Gives the player whose phone the code had reached. What it was used for first, it is good for again. */
export function useSignInCode(
  service: Service,
  phone: string,
  device: string,
  code: string,
  content: 'sign in' | 'reactivate',
): Account {
  const { accounts, codes } = service;
  const account = accounts.findByPhone(phone);
  return guessCode(service, phone, visitor(device, account), () => {
    try {
      if (account)
        return codes.use('signIn', signInCodeOwner(phone, device), code, () => account, { content });
    } catch {
      // Refused like a phone without an account.
    }
    throw codeRefused();
  });
}
