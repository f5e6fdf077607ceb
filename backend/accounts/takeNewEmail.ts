import { ApiError } from '../http/errors';
import type { Service } from '../service';
import type { Account } from './accounts';
import { PIN_WANTED } from './checkWithdrawPin';
import { codeOwner } from './codeOwner';
import { refuseWrongEmail } from './signUpFields';

interface Proof {
  isPinRight: boolean;
  /** The code that went to the current phone. */
  phoneCode?: string;
}

function missingProof({ withdrawPin, phoneVerified }: Account): ApiError {
  if (withdrawPin) return new ApiError(400, 'PROOF_REQUIRED', PIN_WANTED);
  if (phoneVerified)
    return new ApiError(400, 'PROOF_REQUIRED', 'Digite o código que enviamos ao telefone atual.');
  return new ApiError(
    400,
    'PHONE_REQUIRED',
    'Para trocar o e-mail, primeiro cadastre um telefone. Se não conseguir, fale com o suporte.',
  );
}

/** An address that an account can take is a right one, and nobody's yet. */
export function refuseUnfitEmail({ accounts }: Service, email: string): void {
  refuseWrongEmail(email);
  if (accounts.findByEmail(email))
    throw new ApiError(409, 'EMAIL_ALREADY_REGISTERED', 'Este e-mail já está em uso. Escolha outro.');
}

/** Refuses the address, or mails the link that confirms it. Until then an account keeps the one that it had. */
export function takeNewEmail(service: Service, account: Account, email: string, proof: Proof): void {
  const { accounts, codes, links } = service;
  refuseUnfitEmail(service, email);

  if (account.email === '') {
    codes.countSend(email, { id: account.id, isOwner: false });
    accounts.change(account.id, { email, emailVerified: false });
    links.sendConfirmation(account);
    return;
  }
  const mailLink = () => {
    codes.countSend(email, { id: account.id, isOwner: false });
    accounts.change(account.id, { pendingEmail: email });
    links.sendEmailChange(account, email);
  };
  if (proof.isPinRight) return mailLink();
  if (proof.phoneCode === undefined) throw missingProof(account);
  codes.use('identity', codeOwner(account, account.phone), proof.phoneCode, mailLink, { content: email });
}
