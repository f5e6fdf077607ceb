import { randomUUID } from 'node:crypto';
import type { Clock } from '../clock';
import { hashPassword, passwordMatches, type PasswordHash } from './password';

export type AccountStatus = 'ACTIVE' | 'BANNED' | 'CLOSED' | 'SUSPENDED';

export interface Account {
  id: string;
  name: string;
  nickname: string;
  email: string;
  emailVerified: boolean;
  /** E.164. */
  phone: string;
  phoneVerified: boolean;
  cpf: string;
  cpfVerified: boolean;
  stateUf: string;
  dateOfBirth: string;
  createdAt: number;
  status: AccountStatus;
  kycStatus: 'NONE' | 'PENDING' | 'APPROVED' | 'REJECTED';
  profileComplete: boolean;
  credentialsRequired: boolean;
  nicknameChangeRequired: boolean;
  selfExclusionRestricted: boolean;
  /** File name of the portrait. */
  portrait: string | null;
  level: number;
  clubCoins: number;
  nameGlow: string | null;
  password: PasswordHash | null;
}

export type AccountChanges = Partial<Omit<Account, 'id' | 'password'>>;

export interface NewAccount extends AccountChanges {
  name: string;
  email: string;
  password?: string;
}

/** Compared against when no account has the address, so that the answer takes as long as for one that exists. */
const nobodysPassword = hashPassword(randomUUID());

export class Accounts {
  private readonly byId = new Map<string, Account>();

  constructor(private readonly clock: Clock) {}

  async add({ password, ...given }: NewAccount): Promise<Account> {
    const account: Account = {
      nickname: given.name,
      emailVerified: true,
      phone: '',
      phoneVerified: false,
      cpf: '',
      cpfVerified: false,
      stateUf: 'SP',
      dateOfBirth: '1990-01-01',
      createdAt: this.clock.now(),
      status: 'ACTIVE',
      kycStatus: 'NONE',
      profileComplete: true,
      credentialsRequired: false,
      nicknameChangeRequired: false,
      selfExclusionRestricted: false,
      portrait: null,
      level: 1,
      clubCoins: 0,
      nameGlow: null,
      ...given,
      id: randomUUID(),
      password: null,
    };
    this.byId.set(account.id, account);
    if (password) account.password = await hashPassword(password);
    return account;
  }

  find(id: string): Account | undefined {
    return this.byId.get(id);
  }

  change(id: string, changes: AccountChanges): void {
    const account = this.byId.get(id);
    if (!account) throw new RangeError('No such player');
    Object.assign(account, changes);
  }

  all(): Account[] {
    return [...this.byId.values()];
  }

  private findByEmail(email: string): Account | undefined {
    const wanted = email.trim().toLowerCase();
    return this.all().find((account) => account.email.toLowerCase() === wanted);
  }

  async checkPassword(email: string, password: string): Promise<Account | null> {
    const account = this.findByEmail(email);
    const matches = await passwordMatches(password, account?.password ?? (await nobodysPassword));
    return account?.password && matches ? account : null;
  }
}
