import { ApiError } from '../http/errors';
import type { Service } from '../service';
import type { Entrance } from './entrance';

interface Typed {
  email: string;
  phone: string;
  cpf?: string;
}

/** One account a player. Who finds a closed one hears how it comes back. */
export function refuseKnownPlayer({ accounts }: Service, entrance: Entrance, typed: Typed): void {
  const owners = [
    [accounts.findByEmail(typed.email), 'EMAIL_ALREADY_REGISTERED', 'Este e-mail já está cadastrado.'],
    [accounts.findByPhone(typed.phone), 'PHONE_ALREADY_REGISTERED', 'Este telefone já está cadastrado.'],
  ] as const;
  for (const [owner, code, message] of owners) {
    if (owner?.status === 'CLOSED') entrance.refuseShutOut(owner, typed);
    if (owner) throw new ApiError(409, code, message);
  }
  if (typed.cpf && accounts.all().some(({ cpf }) => cpf === typed.cpf))
    throw new ApiError(409, 'CPF_ALREADY_REGISTERED', 'Este CPF já está em outra conta.');
}
