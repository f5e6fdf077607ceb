import { ApiError } from '../http/errors';
import type { Service } from '../service';
import type { Entrance } from './entrance';

interface Typed {
  email: string;
  phone: string;
  cpf?: string;
}

/** Without an asker it is a sign-up, which has limits of its own. */
export function refuseKnownCpf({ accounts, cpfTries }: Service, cpf: string, askerId?: string): void {
  if (askerId && !cpfTries.take(askerId))
    throw new ApiError(429, 'CPF_RATE_LIMIT', 'Muitas tentativas. Aguarde alguns minutos e tente de novo.');
  if (accounts.all().some((account) => account.cpf === cpf && account.id !== askerId))
    throw new ApiError(
      409,
      'CPF_ALREADY_REGISTERED',
      'Este CPF já está em outra conta. Se ela não for sua, fale com o suporte.',
    );
}

/** One account a player. Who finds a closed one hears how it comes back. */
export function refuseKnownPlayer(service: Service, entrance: Entrance, typed: Typed): void {
  const { accounts } = service;
  const owners = [
    [accounts.findByEmail(typed.email), 'EMAIL_ALREADY_REGISTERED', 'Este e-mail já está cadastrado.'],
    [accounts.findByPhone(typed.phone), 'PHONE_ALREADY_REGISTERED', 'Este telefone já está cadastrado.'],
  ] as const;
  for (const [owner, code, message] of owners) {
    if (owner?.status === 'CLOSED') entrance.refuseShutOut(owner, typed);
    if (owner) throw new ApiError(409, code, message);
  }
  if (typed.cpf) refuseKnownCpf(service, typed.cpf);
}
