import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { settings } from '../settings';
import type { Account } from './accounts';
import { OneTimeDeed } from './oneTimeDeed';
import { OneTimeLinks } from './oneTimeLinks';

interface Pending<Known> {
  known: Known;
  creation: OneTimeDeed<Promise<Account>>;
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
    const creation = new OneTimeDeed<Promise<Account>>(this.service.clock, signUpFinished);
    return this.pending.issue({ known, creation }, settings.pendingSignUpLifeMs);
  }

  /** What is known of a player whose account is not there yet. */
  find(token: string): Known {
    const { known, creation } = this.peek(token);
    if (creation.isDone) throw signUpFinished();
    return known;
  }

  /** Once, for the first proof that is right. */
  async create(token: string, proof: string, create: (known: Known) => Promise<Account>): Promise<Account> {
    const { known, creation } = this.peek(token);
    return creation.do(proof, () => create(known));
  }

  private peek(token: string): Pending<Known> {
    const pending = this.pending.peek(token);
    if (!pending)
      throw new ApiError(
        400,
        'SIGN_UP_EXPIRED',
        'O tempo para concluir o cadastro acabou. Preencha os dados de novo.',
      );
    return pending;
  }
}
