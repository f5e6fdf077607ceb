import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { settings } from '../settings';
import type { Account } from './accounts';
import { OneTimeLinks } from './oneTimeLinks';

interface Pending<Known> {
  known: Known;
  creation: { proof: string; account: Promise<Account>; repeatableUntil: number } | null;
}

const signUpFinished = () =>
  new ApiError(409, 'SIGN_UP_FINISHED', 'Este cadastro já foi concluído. Entre com a sua conta.');

/** Accounts that wait for a last proof of their players, each under a token that the app holds. */
export class PendingAccounts<Known> {
  private readonly pending: OneTimeLinks<Pending<Known>>;

  constructor(private readonly service: Service) {
    this.pending = new OneTimeLinks(service.clock);
  }

  add(known: Known): string {
    return this.pending.issue({ known, creation: null }, settings.pendingSignUpLifeMs);
  }

  /** What is known of a player whose account is not there yet. */
  find(token: string): Known {
    const { known, creation } = this.peek(token);
    if (creation) throw signUpFinished();
    return known;
  }

  /**
   * Creates the account once. A reply can get lost, and a finger can tap twice: the same proof gives the same
   * account for a while, until another one is tried.
   */
  async create(token: string, proof: string, create: (known: Known) => Promise<Account>): Promise<Account> {
    const pending = this.peek(token);
    const now = this.service.clock.now();
    if (pending.creation) {
      const { creation } = pending;
      if (creation.proof !== proof) creation.repeatableUntil = now;
      if (creation.repeatableUntil <= now) throw signUpFinished();
      return creation.account;
    }
    const account = create(pending.known);
    pending.creation = { proof, account, repeatableUntil: now + settings.replacedTokenGraceMs };
    return account.catch((refusal: unknown) => {
      pending.creation = null;
      throw refusal;
    });
  }

  private peek(token: string): Pending<Known> {
    const pending = this.pending.peek(token);
    if (!pending)
      throw new ApiError(400, 'SIGN_UP_EXPIRED', 'Este cadastro venceu. Preencha o formulário de novo.');
    return pending;
  }
}
