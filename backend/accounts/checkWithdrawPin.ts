import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { settings } from '../settings';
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

/**
 * As a proof of who asks. Whoever is signed in can make a first PIN, so it proves nothing before the owner has had time
 * to hear of it.
 */
export async function proveByPin(service: Service, account: Account, pin?: string): Promise<void> {
  await checkWithdrawPin(service, account, pin);
  if (service.clock.now() < (account.firstPinAt ?? -Infinity) + settings.firstPinWaitMs)
    throw new ApiError(
      409,
      'PIN_TOO_NEW',
      'Você criou seu PIN há pouco. Para sua segurança, telefone e e-mail podem ser trocados 24 horas depois.',
    );
}
