import { randomInt } from 'node:crypto';
import type { Clock } from '../clock';
import { ApiError } from '../http/errors';
import type { Inbox } from '../inbox';
import { settings } from '../settings';
import { AttemptLimit } from './attemptLimit';
import { OneTimeDeed } from './oneTimeDeed';
import { SenderLimit, type Sender } from './senderLimit';

/** What a code is good for, as its message says it. */
const PURPOSES = {
  signUp: 'criar a conta',
  /** Also to come back to a closed account. */
  signIn: 'entrar',
  identity: 'confirmar que é você',
  newPhone: 'confirmar o novo telefone',
  pinReset: 'criar um novo PIN de saque',
  closure: 'encerrar a conta',
  erasure: 'excluir a conta para sempre',
} as const;

export type CodePurpose = keyof typeof PURPOSES;

interface IssuedCode {
  code: string;
  expiresAt: number;
  triesLeft: number;
  deed: OneTimeDeed<unknown>;
}

interface Use {
  /** What else the request asks for: with the same code, another one is refused. */
  content?: unknown;
  repeatableMs?: number;
}

export const tooManyGuesses = () =>
  new ApiError(429, 'CODE_RATE_LIMIT', 'Muitas tentativas. Aguarde alguns minutos e tente de novo.');

const codeExpired = () => new ApiError(400, 'CODE_EXPIRED', 'Este código expirou. Peça outro.');

/**
 * The codes of six digits that players type. Each is for one purpose and one owner, works once, runs out, and takes
 * few wrong tries.
 */
export class OneTimeCodes {
  private readonly issued = new Map<string, IssuedCode>();
  private readonly sends: SenderLimit;
  private readonly bySender: AttemptLimit;
  private readonly guesses: AttemptLimit;

  constructor(
    private readonly clock: Clock,
    private readonly inbox: Inbox,
  ) {
    this.sends = new SenderLimit(clock, settings.codeSends);
    this.bySender = new AttemptLimit(clock, settings.senderCodes);
    this.guesses = new AttemptLimit(clock, settings.codeGuesses);
  }

  /** Refuses when too much was sent to the place, or by the sender, whether or not anything will be sent this time. */
  countSend(to: string, sender: Sender): void {
    if (this.sends.take(to, sender) && this.bySender.take(sender.id)) return;
    throw new ApiError(
      429,
      'AUTH_OTP_SEND_RATE_LIMIT',
      'Foram muitos pedidos de código. Aguarde alguns minutos e tente de novo.',
    );
  }

  /** The owner's former code for the same purpose ends with the new one. */
  issue(purpose: CodePurpose, owner: string): string {
    const code = String(randomInt(1_000_000)).padStart(6, '0');
    this.issued.set(`${purpose} ${owner}`, {
      code,
      expiresAt: this.clock.now() + settings.codeLifeMs,
      triesLeft: settings.codeTries,
      deed: new OneTimeDeed(this.clock, codeExpired),
    });
    return code;
  }

  /** To a phone or an address. */
  send(purpose: CodePurpose, owner: string, to: string, sender: Sender): void {
    this.countSend(to, sender);
    const code = this.issue(purpose, owner);
    this.inbox.send(
      to,
      `Pedravox: ${code} é o código para ${PURPOSES[purpose]}. Não passe este código a ninguém.`,
    );
  }

  /** Whether the code was taken a moment ago: the reply may be lost, and its player ask for another code. */
  wasJustUsed(purpose: CodePurpose, owner: string): boolean {
    return this.issued.get(`${purpose} ${owner}`)?.deed.isRepeatable ?? false;
  }

  /** Does what the code permits, or refuses it with the words for the player. */
  use<Answer>(
    purpose: CodePurpose,
    owner: string,
    code: string,
    act: () => Answer,
    { content, repeatableMs }: Use = {},
  ): Answer {
    const key = `${purpose} ${owner}`;
    const issued = this.issued.get(key);
    if (!issued) throw codeExpired();
    if (!issued.deed.isDone) this.refuseWrong(key, issued, code);
    return issued.deed.do([code, content], act, repeatableMs) as Answer;
  }

  private refuseWrong(key: string, issued: IssuedCode, code: string): void {
    if (issued.expiresAt <= this.clock.now()) throw codeExpired();
    if (issued.triesLeft === 0)
      throw new ApiError(400, 'CODE_LOCKED', 'Foram muitas tentativas com este código. Peça outro.');
    // Whoever guesses soon asks for the next code.
    if (this.guesses.isSpent(key)) throw tooManyGuesses();
    if (issued.code === code) return this.guesses.clear(key);
    this.guesses.take(key);
    issued.triesLeft -= 1;
    throw new ApiError(400, 'CODE_WRONG', 'Código incorreto. Confira e digite de novo.');
  }
}
