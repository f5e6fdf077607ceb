import { ApiError } from '../http/errors';
import type { Service } from '../service';
import type { Account } from './accounts';

export const PIN_WANTED = 'Digite seu PIN de saque, de 6 dígitos.';

/** Lets the player's own withdrawal PIN pass and refuses anything else. */
export async function checkWithdrawPin(service: Service, account: Account, pin = ''): Promise<void> {
  if (!account.withdrawPin)
    throw new ApiError(400, 'PIN_REQUIRED', 'Para continuar, crie seu PIN de saque na Carteira.');
  if (!/^\d{6}$/.test(pin)) throw new ApiError(400, 'PIN_INCOMPLETE', PIN_WANTED);
  // Counted for the PIN, not for the player: a new one starts afresh.
  const key = account.withdrawPin.salt.toString('hex');
  if (!service.pinTries.take(key))
    throw new ApiError(
      429,
      'PIN_RATE_LIMIT',
      'Muitas tentativas com o PIN. Aguarde alguns minutos e tente de novo.',
    );
  if (!(await service.accounts.secretIs(account, 'withdrawPin', pin)))
    throw new ApiError(400, 'PIN_WRONG', 'PIN de saque incorreto. Confira e digite de novo.');
  service.pinTries.clear(key);
}
