import { randomUUID } from 'node:crypto';
import type { Clock } from '../clock';
import { bareName } from './bareName';
import { hashPassword, passwordMatches, type PasswordHash } from './password';
import { newReferralCode } from './referralCode';
import { shutOut } from './shutOut';

export type AccountStatus = 'ACTIVE' | 'BANNED' | 'CLOSED' | 'SUSPENDED';

export interface Account {
  id: string;
  name: string;
  nickname: string;
  /** Empty for accounts from the days of phone-only sign-in. */
  email: string;
  emailVerified: boolean;
  /** The address that takes the place of `email` once its link was opened. */
  pendingEmail: string | null;
  /** E.164. */
  phone: string;
  phoneVerified: boolean;
  cpf: string;
  cpfVerified: boolean;
  /** By documents that were approved. A later refusal takes the mark away, not what is known of the player. */
  provenCpfs: ReadonlySet<string>;
  stateUf: string;
  dateOfBirth: string;
  createdAt: number;
  status: AccountStatus;
  closedAt: number | null;
  /** Until when the player may empty and close the account. */
  closureAuthorizedUntil: number | null;
  kycStatus: 'NONE' | 'PENDING' | 'APPROVED' | 'REJECTED';
  profileComplete: boolean;
  credentialsRequired: boolean;
  nicknameChangeRequired: boolean;
  /** Epoch ms; without end for good. */
  selfExcludedUntil: number | null;
  withdrawBlockedUntil: number | null;
  /** Google's own id of the player. */
  googleId: string | null;
  /** Known to many, and who they say they are. */
  isVerifiedCreator: boolean;
  password: PasswordHash | null;
  withdrawPin: PasswordHash | null;
  /** When its player, or whoever held the phone, has made the first one. */
  firstPinAt: number | null;
  /** Brings friends. */
  referralCode: string;
  /** By whose code the player came. */
  invitedBy: string | null;
  /** On which the player has signed in with a secret, the last one last. */
  devices: readonly string[];
}

type Secret = 'password' | 'withdrawPin';

export type AccountChanges = Partial<Omit<Account, 'id' | 'provenCpfs' | Secret>>;

export interface NewAccount extends AccountChanges {
  name: string;
  /** One that waited for a code comes as its hash. */
  password?: string | PasswordHash;
  withdrawPin?: string;
}

const hashed = async (secret: string | PasswordHash): Promise<PasswordHash> =>
  typeof secret === 'string' ? hashPassword(secret) : secret;

/** Compared against when no account has the address, so that the answer takes as long as for one that exists. */
const nobodysPassword = hashPassword(randomUUID());

/**
 * By what an excluded player is known again. Anybody can type the CPF of somebody else: until documents prove it, it
 * counts with the date of birth only.
 */
const marksOf = ({ cpf, dateOfBirth, phone, phoneVerified, provenCpfs }: Account): string[] => [
  ...provenCpfs,
  ...(cpf && dateOfBirth ? [`${cpf} ${dateOfBirth}`] : []),
  ...(phone && phoneVerified ? [phone] : []),
];

export class Accounts {
  private readonly byId = new Map<string, Account>();
  /** By nickname: all of them are compared while somebody types a new one. */
  private readonly bareNames = new Map<string, string>();
  /** Epoch ms by what was proven of players whose accounts or numbers are no more, and by what they had typed together. */
  private readonly keptExclusions = new Map<string, number>();
  /** By proven CPF, the oldest first. */
  private readonly erasedIds = new Map<string, readonly string[]>();

  constructor(
    private readonly clock: Clock,
    /** Told when the change of an account shuts it out. */
    private readonly onShutOut: (playerId: string) => void,
  ) {}

  async add({ password, withdrawPin, ...given }: NewAccount): Promise<Account> {
    const account: Account = {
      nickname: given.name,
      email: '',
      emailVerified: true,
      pendingEmail: null,
      phone: '',
      phoneVerified: false,
      cpf: '',
      cpfVerified: false,
      provenCpfs: new Set(),
      stateUf: 'SP',
      dateOfBirth: '1990-01-01',
      createdAt: this.clock.now(),
      status: 'ACTIVE',
      closedAt: null,
      closureAuthorizedUntil: null,
      kycStatus: 'NONE',
      profileComplete: true,
      credentialsRequired: false,
      nicknameChangeRequired: false,
      selfExcludedUntil: null,
      withdrawBlockedUntil: null,
      googleId: null,
      isVerifiedCreator: false,
      referralCode: newReferralCode(),
      invitedBy: null,
      devices: [],
      ...given,
      id: randomUUID(),
      password: null,
      withdrawPin: null,
      firstPinAt: null,
    };
    // There at once: whoever checked that the address is free has it.
    this.byId.set(account.id, account);
    this.recognize(account);
    if (password) account.password = await hashed(password);
    if (withdrawPin) account.withdrawPin = await hashed(withdrawPin);
    return account;
  }

  find(id: string): Account | undefined {
    return this.byId.get(id);
  }

  change(id: string, changes: AccountChanges): void {
    const account = this.byId.get(id);
    if (!account) throw new RangeError('No such player');
    // Or an excluded player would be a newcomer under what they give up, be it the account.
    this.keepExclusion(account);
    const wasShutOut = shutOut(account) !== undefined;
    Object.assign(account, changes);
    this.recognize(account);
    if (shutOut(account) && !wasShutOut) this.onShutOut(id);
  }

  /** All accounts of the player, the first one first: pauses and limits do not end with the one they were made in. */
  idsOf(playerId: string): readonly string[] {
    const proven = [...(this.byId.get(playerId)?.provenCpfs ?? [])];
    return [...new Set([...proven.flatMap((cpf) => this.erasedIds.get(cpf) ?? []), playerId])];
  }

  /** Who comes back is still bound by an exclusion, pauses and limits. Nothing else stays. */
  erase(id: string): void {
    const account = this.byId.get(id);
    if (!account) return;
    const ids = this.idsOf(id);
    for (const cpf of account.provenCpfs) this.erasedIds.set(cpf, ids);
    this.change(id, { status: 'CLOSED', closedAt: this.clock.now() });
    this.byId.delete(id);
  }

  all(): Account[] {
    return [...this.byId.values()];
  }

  findByEmail(email: string): Account | undefined {
    const wanted = email.trim().toLowerCase();
    return wanted ? this.all().find((account) => account.email.toLowerCase() === wanted) : undefined;
  }

  /** Whose verified number it is. */
  findByPhone(phone: string): Account | undefined {
    return this.all().find((account) => account.phoneVerified && account.phone === phone);
  }

  /** Whose name it is, or who has one that looks like it. */
  findByNickname(nickname: string): Account | undefined {
    // "mar1ene" is read as "marlene" rather than with an "i".
    const wanted = [nickname, nickname.replaceAll('1', 'l')].map(bareName);
    return this.all().find((account) => wanted.includes(this.bareNameOf(account)));
  }

  /** Whose code it is. One that belongs to nobody any more keeps nobody out. */
  findInviter(referralCode: string | undefined): string | null {
    return this.all().find((account) => account.referralCode === referralCode)?.id ?? null;
  }

  async checkPassword(email: string, password: string, isOwner: boolean): Promise<Account | null> {
    const account = this.findByEmail(email);
    const hash = account?.password;
    const matches = await passwordMatches(password, hash ?? (await nobodysPassword), isOwner);
    // By now there may be a new one.
    return hash && matches && account.password === hash ? account : null;
  }

  async setSecret(account: Account, which: Secret, secret: string): Promise<void> {
    account[which] = await hashPassword(secret);
  }

  /** False when there is one already, be it since a moment. */
  async setFirstPin(account: Account, pin: string): Promise<boolean> {
    // Before the hash: who asks without end would hold up all others.
    if (account.withdrawPin) return false;
    const hash = await hashPassword(pin);
    if (account.withdrawPin) return false;
    account.withdrawPin = hash;
    account.firstPinAt = this.clock.now();
    return true;
  }

  /** Of the player who is signed in. */
  async secretIs(account: Account, which: Secret, secret: string): Promise<boolean> {
    const hash = account[which];
    return hash !== null && (await passwordMatches(secret, hash, true));
  }

  private bareNameOf({ nickname }: Account): string {
    const known = this.bareNames.get(nickname) ?? bareName(nickname);
    this.bareNames.set(nickname, known);
    return known;
  }

  private keepExclusion(account: Account): void {
    const { selfExcludedUntil } = account;
    if (selfExcludedUntil)
      for (const mark of marksOf(account)) this.keptExclusions.set(mark, selfExcludedUntil);
  }

  private recognize(account: Account): void {
    const { cpf, cpfVerified, kycStatus, provenCpfs } = account;
    if (cpf && cpfVerified && kycStatus === 'APPROVED') account.provenCpfs = new Set([...provenCpfs, cpf]);
    const until = Math.max(...marksOf(account).map((mark) => this.keptExclusions.get(mark) ?? 0));
    if (until > (account.selfExcludedUntil ?? 0)) account.selfExcludedUntil = until;
  }
}
