import { ApiError } from '../http/errors';
import type { Service } from '../service';
import type { Account } from './accounts';
import { codeOwner } from './codeOwner';
import type { CodePurpose } from './oneTimeCodes';

/** To the phone that the account has now. */
export function sendPhoneCode(service: Service, account: Account, purpose: CodePurpose): void {
  const { phone, phoneVerified } = account;
  if (!phoneVerified)
    throw new ApiError(
      400,
      'PHONE_REQUIRED',
      'Sua conta ainda não tem telefone confirmado. Cadastre um em Conta e segurança.',
    );
  service.codes.send(purpose, codeOwner(account, phone), phone, { id: account.id, isOwner: true });
}
