import { randomInt } from 'node:crypto';
import type { Clock } from '../clock';
import { ApiError } from '../http/errors';
import type { Inbox } from '../inbox';
import { settings } from '../settings';
import { AttemptLimit } from './attemptLimit';

/** What a code is good for, as its message says it. */
const PURPOSES = {
  signUp: 'criar a conta',
  /** Also to come back to a closed account. */
  signIn: 'entrar',
  identity: 'confirmar que é você',
  newPhone: 'confirmar o novo telefone',
  pinReset: 'criar um novo PIN de saque',
  closure: 'encerrar a conta',
} as const;

export type CodePurpose = keyof typeof PURPOSES;

interface IssuedCode {
  code: string;
  expiresAt: number;
  triesLeft: number;
}

/**
 * The codes of six digits that players type. Each is for one purpose and one owner, works once, runs out, and takes
 * few wrong tries.
 */
export class OneTimeCodes {
  private readonly issued = new Map<string, IssuedCode>();
  private readonly sends: AttemptLimit;

  constructor(
    private readonly clock: Clock,
    private readonly inbox: Inbox,
  ) {
    this.sends = new AttemptLimit(clock, settings.codeSends);
  }

  /** Refuses when too much was sent to the place, whether or not anything will be sent this time. */
  countSend(to: string): void {
    if (this.sends.take(to)) return;
    throw new ApiError(
      429,
      'AUTH_OTP_SEND_RATE_LIMIT',
      'Muitos códigos pedidos. Aguarde alguns minutos e tente de novo.',
    );
  }

  /** The owner's former code for the same purpose ends with the new one. */
  issue(purpose: CodePurpose, owner: string): string {
    const code = String(randomInt(1_000_000)).padStart(6, '0');
    this.issued.set(`${purpose} ${owner}`, {
      code,
      expiresAt: this.clock.now() + settings.codeLifeMs,
      triesLeft: settings.codeTries,
    });
    return code;
  }

  /** To a phone or an address. */
  send(purpose: CodePurpose, owner: string, to: string): void {
    this.countSend(to);
    const code = this.issue(purpose, owner);
    this.inbox.send(to, `Pedravox: ${code} é o código para ${PURPOSES[purpose]}. Não o conte a ninguém.`);
  }

  /** Takes the code, or refuses it with the words for the player. */
  use(purpose: CodePurpose, owner: string, code: string): void {
    const key = `${purpose} ${owner}`;
    const issued = this.issued.get(key);
    if (!issued || issued.expiresAt <= this.clock.now())
      throw new ApiError(400, 'CODE_EXPIRED', 'Este código venceu. Peça outro.');
    if (issued.triesLeft === 0)
      throw new ApiError(400, 'CODE_LOCKED', 'Código bloqueado após muitas tentativas. Peça outro.');
    if (issued.code !== code) {
      issued.triesLeft -= 1;
      throw new ApiError(400, 'CODE_WRONG', 'Código incorreto. Confira e digite de novo.');
    }
    this.issued.delete(key);
  }
}
