import { randomUUID } from 'node:crypto';
import { formatBrl } from '../../src/utils/formatBrl';
import { identityWords } from '../../src/utils/identityWords';
import type { Account } from '../accounts/accounts';
import { HOUR_MS } from '../calendar';
import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { settings } from '../settings';
import { reais } from './reais';

interface Withdrawal {
  id: string;
  /** Of the request, which the app repeats when no answer came. */
  key: string;
  cents: number;
  requestedAt: number;
  status: 'PROCESSING' | 'COMPLETED' | 'FAILED';
}

/** To the letter: the app shows no other words on a refused withdrawal. */
const REFUSED_BY_BANK =
  'Não foi possível concluir seu saque agora. Seu saldo está seguro. Tente novamente mais tarde. Se não conseguir em até 24h, fale com o suporte';

const dateAndTime = new Intl.DateTimeFormat('pt-BR', {
  timeZone: 'America/Sao_Paulo',
  dateStyle: 'short',
  timeStyle: 'short',
});

/** Money that leaves the service, always for the player's own CPF. */
export class Withdrawals {
  /** By player, the newest first. */
  private readonly byPlayer = new Map<string, Withdrawal[]>();
  /** The bank takes none: each comes back at once. */
  isBankRefusing = false;

  constructor(private readonly service: Pick<Service, 'clock' | 'ledger'>) {}

  /** Newest first. */
  of(playerId: string): readonly Readonly<Withdrawal>[] {
    return this.byPlayer.get(playerId) ?? [];
  }

  find(playerId: string, key: string): Readonly<Withdrawal> | undefined {
    return this.of(playerId).find((known) => known.key === key);
  }

  leftThisHour(playerId: string): number {
    const since = this.service.clock.now() - HOUR_MS;
    const recent = this.of(playerId).filter(
      ({ status, requestedAt }) => status !== 'FAILED' && requestedAt > since,
    );
    return Math.max(0, settings.withdrawals.perHour - recent.length);
  }

  /** The key that was used before gives the same outcome again, and nothing moves. */
  request(account: Account, cents: number, pixKey: string, key: string): void {
    const earlier = this.find(account.id, key);
    if (earlier) return this.repeat(earlier, cents);
    this.refuse(account, cents, pixKey);
    const withdrawal = this.debit(account.id, cents, key);
    if (this.isBankRefusing) {
      this.service.ledger.book(
        { playerId: account.id, purse: 'real', cents, kind: 'returnedWithdrawal' },
        `returned withdrawal:${withdrawal.id}`,
      );
      withdrawal.status = 'FAILED';
      return this.repeat(withdrawal, cents);
    }
    this.service.clock.setTimer(() => (withdrawal.status = 'COMPLETED'), settings.withdrawals.processingMs);
  }

  /** The last one, when the account closes. It waits for nothing. */
  payOut(playerId: string, cents: number, key: string): void {
    if (!this.find(playerId, key)) this.debit(playerId, cents, key).status = 'COMPLETED';
  }

  private debit(playerId: string, cents: number, key: string): Withdrawal {
    const { clock, ledger } = this.service;
    const id = randomUUID();
    ledger.book({ playerId, purse: 'real', cents: -cents, kind: 'withdrawal' }, `withdrawal:${id}`);
    const withdrawal: Withdrawal = { id, key, cents, requestedAt: clock.now(), status: 'PROCESSING' };
    this.byPlayer.set(playerId, [withdrawal, ...(this.byPlayer.get(playerId) ?? [])]);
    return withdrawal;
  }

  private repeat({ cents, status }: Withdrawal, askedCents: number): void {
    if (cents !== askedCents)
      throw new ApiError(
        409,
        'KEY_REUSED',
        'Você já pediu este saque com outro valor. Confira o histórico antes de pedir de novo.',
      );
    if (status === 'FAILED') throw new ApiError(422, 'WITHDRAWAL_PSP_REFUSED', REFUSED_BY_BANK);
  }

  private refuse(account: Account, cents: number, pixKey: string): void {
    const { clock, ledger } = this.service;
    const { id, cpf, cpfVerified, kycStatus, phoneVerified, profileComplete, withdrawBlockedUntil } = account;
    if (!profileComplete) throw new ApiError(403, 'PROFILE_INCOMPLETE', 'Complete seu cadastro para sacar.');
    if (kycStatus !== 'APPROVED' || !cpfVerified)
      throw new ApiError(
        403,
        'KYC_REQUIRED',
        identityWords(kycStatus, 'Para sacar, conclua sua verificação de identidade.'),
      );
    if (!phoneVerified) throw new ApiError(403, 'PHONE_REQUIRED', 'Verifique seu telefone para sacar.');
    if (pixKey !== cpf)
      throw new ApiError(400, 'PIX_KEY_INVALID', 'O saque só pode ir para o CPF da sua conta.');
    if ((withdrawBlockedUntil ?? 0) > clock.now())
      throw new ApiError(
        409,
        'WITHDRAWALS_BLOCKED',
        `Saques bloqueados até ${dateAndTime.format(withdrawBlockedUntil!)}.`,
      );
    if (cents < settings.withdrawals.leastCents)
      throw new ApiError(
        400,
        'AMOUNT_INVALID',
        `O saque mínimo é ${formatBrl(reais(settings.withdrawals.leastCents))}.`,
      );
    if (cents > ledger.balanceCents(id, 'real'))
      throw new ApiError(
        409,
        'INSUFFICIENT_BALANCE',
        'Seu saldo não cobre este saque. Escolha um valor menor.',
      );
    if (this.leftThisHour(id) === 0)
      throw new ApiError(
        429,
        'WITHDRAWAL_RATE_LIMIT',
        `São até ${settings.withdrawals.perHour} saques por hora. Seu saldo está seguro: tente de novo mais tarde.`,
      );
  }
}

export const withdrawalNotice = ({ status }: Readonly<Withdrawal>): string | undefined =>
  status === 'FAILED' ? REFUSED_BY_BANK : undefined;
