import { ApiError } from '../http/errors';

/** Mobile numbers of Brazil: country code, area code and nine digits. */
export function refuseWrongPhone(phone: string): void {
  if (!/^\+55\d{11}$/.test(phone))
    throw new ApiError(400, 'PHONE_INVALID', 'Telefone inválido. Digite o DDD e os 9 dígitos do número.');
}
