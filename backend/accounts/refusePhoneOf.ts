import { ApiError } from '../http/errors';
import type { Service } from '../service';
import type { Account } from './accounts';
import { refuseWrongPhone } from './refuseWrongPhone';

/** A number that the account cannot take: no mobile, its own already, or somebody else's. */
export function refusePhoneOf({ accounts }: Service, account: Account, phone: string): void {
  refuseWrongPhone(phone);
  const owner = accounts.findByPhone(phone);
  if (owner === account)
    throw new ApiError(400, 'PHONE_UNCHANGED', 'Este já é o telefone da sua conta. Digite o número novo.');
  if (owner)
    throw new ApiError(
      409,
      'PHONE_ALREADY_REGISTERED',
      'Este telefone já está em outra conta. Use outro número.',
    );
}
