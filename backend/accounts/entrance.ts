import type { AuthSession } from '../../src/store/userRecord';
import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { settings } from '../settings';
import type { Account } from './accounts';
import { AttemptLimit } from './attemptLimit';
import { codeOwner } from './codeOwner';
import { settleCredentials } from './credentials';
import { normalizeEmail } from '../../src/utils/emailRules';
import { maskedEmail } from './masked';
import { OneTimeLinks } from './oneTimeLinks';
import { SenderLimit, visitor } from './senderLimit';
import { shutOut } from './shutOut';
import { signInCodeOwner } from './signInCodes';
import { userRecord } from './userRecord';

/** What the asker has typed or proved to own. Nothing else of a closed account may be told. */
interface KnownPlaces {
  email?: string;
  phone?: string;
  /** A code sent to the phone was right: no second one is needed for the way back. */
  isPhoneProven?: boolean;
}

interface WaysBack {
  reactivationMethods: ('sms' | 'email')[];
  phone?: string;
  reactivationToken?: string;
  maskedEmail?: string;
  reactivationRequestToken?: string;
}

const isClosed = ({ status }: Account) => status === 'CLOSED';

/** Of the code that brings a closed account back by e-mail. */
export const emailCodeOwner = (account: Account, device: string): string =>
  signInCodeOwner(codeOwner(account, account.email), device);

const reactivationExpired = () =>
  new ApiError(
    400,
    'REACTIVATION_EXPIRED',
    'Este pedido de reativação expirou. Entre de novo para pedir outro.',
  );

/** Who gets in, and how a closed account comes back. */
export class Entrance {
  private readonly logins: SenderLimit;
  private readonly guesses: AttemptLimit;
  private readonly provenPhones: OneTimeLinks<{ account: Account; phone: string }>;
  private readonly emailRequests: OneTimeLinks<Account>;

  constructor(private readonly service: Service) {
    this.logins = new SenderLimit(service.clock, settings.loginAttempts);
    this.guesses = new AttemptLimit(service.clock, settings.deviceGuesses);
    this.provenPhones = new OneTimeLinks(service.clock);
    this.emailRequests = new OneTimeLinks(service.clock);
  }

  /** Whose e-mail and password these are. */
  async checkPassword(email: string, password: string, device: string): Promise<Account> {
    const address = normalizeEmail(email);
    const known = this.service.accounts.findByEmail(address);
    const sender = visitor(device, known);
    // Counted for the password: whoever has made a new one, in a browser, starts afresh in the app as well.
    const key = `${address} ${known?.password?.salt.toString('hex')}`;
    if (!this.logins.take(key, sender) || !this.guesses.take(device))
      throw new ApiError(
        429,
        'AUTH_LOGIN_RATE_LIMIT',
        'Muitas tentativas. Aguarde alguns minutos e tente de novo.',
      );
    const account = await this.service.accounts.checkPassword(address, password, sender.isOwner);
    if (!account) throw new ApiError(400, 'INVALID_CREDENTIALS', 'E-mail ou senha incorretos.');
    this.logins.clear(key, sender);
    this.guesses.giveBack(device);
    return account;
  }

  /** A player has shown there to be the owner: what strangers try elsewhere keeps nobody out on it. */
  remember(account: Account, device: string): void {
    account.devices = [...account.devices.filter((id) => id !== device), device].slice(-settings.mostDevices);
  }

  /** Opens a session for a player who has proved on this device who they are. */
  letIn(account: Account, device: string, known: KnownPlaces = account): AuthSession {
    this.refuseShutOut(account, known);
    this.remember(account, device);
    const { credentialsRequired } = account;
    const user = userRecord(this.service, account);
    return { ...this.service.sessions.open(account.id), user, credentialsRequired };
  }

  refuseShutOut(account: Account, known: KnownPlaces): void {
    const reason = shutOut(account);
    if (!reason) return;
    const details = isClosed(account) ? this.waysBack(account, known) : {};
    throw new ApiError(403, reason.code, reason.text, details);
  }

  /** Whose return the token stands for that came when a right code met a closed account. */
  usePhoneProof(token: string): Account {
    const proof = this.provenPhones.use(token);
    if (typeof proof === 'string' || !isClosed(proof.account) || proof.account.phone !== proof.phone)
      throw reactivationExpired();
    return proof.account;
  }

  /** Whose return by e-mail the token stands for. */
  findByEmailRequest(token: string, device: string): Account {
    const account = this.emailRequests.peek(token);
    const { accounts, codes } = this.service;
    // Open again since a moment: the reply that said so may be lost.
    const isWaiting = (closed: Account) =>
      isClosed(closed) || codes.wasJustUsed('signIn', emailCodeOwner(closed, device));
    if (!account || !accounts.find(account.id) || !isWaiting(account)) throw reactivationExpired();
    return account;
  }

  /** For a player who has proved to own the account. One that is not closed is simply let in. */
  reopen(account: Account, device: string): AuthSession {
    if (isClosed(account) && this.mayComeBack(account))
      this.service.accounts.change(account.id, {
        status: 'ACTIVE',
        closedAt: null,
        closureAuthorizedUntil: null,
      });
    settleCredentials(this.service, account);
    return this.letIn(account, device);
  }

  private mayComeBack({ closedAt }: Account): boolean {
    return closedAt === null || this.service.clock.now() < closedAt + settings.reactivationMs;
  }

  private waysBack(account: Account, known: KnownPlaces): WaysBack {
    const { email, phone, phoneVerified } = account;
    if (!this.mayComeBack(account)) return { reactivationMethods: [] };
    if (phoneVerified && known.phone === phone)
      return {
        reactivationMethods: ['sms'],
        phone,
        ...(known.isPhoneProven && {
          reactivationToken: this.provenPhones.issue({ account, phone }, settings.codeLifeMs),
        }),
      };
    if (email && normalizeEmail(known.email ?? '') === normalizeEmail(email))
      return {
        reactivationMethods: ['email'],
        maskedEmail: maskedEmail(email),
        reactivationRequestToken: this.emailRequests.issue(account, settings.pendingSignUpLifeMs),
      };
    return { reactivationMethods: [] };
  }
}
