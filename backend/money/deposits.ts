import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/accounts';
import { isSelfExcluded } from '../accounts/selfExclusion';
import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { settings } from '../settings';
import { chargeCode } from './pixCode';

type DepositStatus = 'PENDING' | 'COMPLETED' | 'CANCELLED' | 'REFUND_PENDING' | 'REFUNDED';

interface Charge {
  id: string;
  playerId: string;
  cents: number;
  code: string;
  createdAt: number;
  expiresAt: number;
  status: DepositStatus;
  /** Cancelled because nobody paid in time. */
  hasExpired: boolean;
  /** Of a coupon, once the charge is paid. */
  bonus?: { cents: number } | { missedBecause: string };
  timer: unknown;
}

/** How a charge gets paid on one machine, where no bank is. */
export type Payment = 'own' | 'withCoupon' | 'thirdParty';

const REFUND_MESSAGE =
  'O pagamento veio da conta de outra pessoa. O valor volta para ela em instantes. Para depositar, pague com uma conta sua.';

const BONUS_WAITS = 'Seu bônus anterior ainda não foi liberado. Por isso, este depósito ficou sem bônus.';

/** Pix charges: a player has one open at a time, and money arrives only when it is paid from the player's own account. */
export class Deposits {
  /** By player, the newest first. */
  private readonly byPlayer = new Map<string, Charge[]>();

  constructor(private readonly service: Pick<Service, 'bonuses' | 'clock' | 'depositLimits' | 'ledger'>) {}

  /** Newest first. */
  of(playerId: string): readonly Readonly<Charge>[] {
    return this.byPlayer.get(playerId) ?? [];
  }

  open(playerId: string): Readonly<Charge> | undefined {
    return this.of(playerId).find(({ status }) => status === 'PENDING');
  }

  /** Takes the place of the player's earlier charge, which nobody can pay any more. */
  charge(account: Account, cents: number): Readonly<Charge> {
    this.refuse(account, cents);
    this.cancel(account.id);
    const { clock } = this.service;
    const id = randomUUID();
    const charge: Charge = {
      id,
      playerId: account.id,
      cents,
      code: chargeCode(id, cents),
      createdAt: clock.now(),
      expiresAt: clock.now() + settings.deposits.chargeLifeMs,
      status: 'PENDING',
      hasExpired: false,
      timer: clock.setTimer(() => this.expire(account.id), settings.deposits.chargeLifeMs),
    };
    this.byPlayer.set(account.id, [charge, ...(this.byPlayer.get(account.id) ?? [])]);
    return charge;
  }

  /** Nothing happens when the charge is no longer open: the bank refuses it. */
  pay(playerId: string, payment: Payment = 'own'): void {
    const charge = this.end(playerId);
    if (!charge) return;
    if (payment === 'thirdParty') return this.sendBack(charge);
    const { ledger } = this.service;
    ledger.book({ playerId, purse: 'real', cents: charge.cents, kind: 'deposit' }, `deposit:${charge.id}`);
    charge.status = 'COMPLETED';
    if (payment === 'withCoupon') charge.bonus = this.redeemCoupon(charge);
  }

  expire(playerId: string): void {
    const charge = this.end(playerId);
    if (charge) Object.assign(charge, { status: 'CANCELLED', hasExpired: true });
  }

  cancel(playerId: string): void {
    const charge = this.end(playerId);
    if (charge) charge.status = 'CANCELLED';
  }

  /** A limit was lowered: what no longer fits cannot be paid either. */
  review(playerId: string): void {
    const charge = this.open(playerId);
    if (charge && charge.cents > this.service.depositLimits.room(playerId).cents) this.cancel(playerId);
  }

  /** The body of GET "/wallet/transaction/…". */
  status(playerId: string, id: string) {
    const charge = this.of(playerId).find((known) => known.id === id);
    if (!charge) throw new ApiError(404, 'TRANSACTION_NOT_FOUND', 'Não encontramos esta transação.');
    const { status, expiresAt, hasExpired, bonus } = charge;
    const isSentBack = status === 'REFUND_PENDING' || status === 'REFUNDED';
    return {
      status,
      expiresAt: new Date(expiresAt).toISOString(),
      ...(hasExpired && { pixExpired: true }),
      ...(isSentBack && { thirdPartyRefundUserMessage: REFUND_MESSAGE }),
      ...(bonus &&
        ('cents' in bonus
          ? { couponBonusStatus: 'granted', couponBonusAmount: bonus.cents / 100 }
          : { couponBonusStatus: 'skipped', couponBonusMessage: bonus.missedBecause })),
    };
  }

  /** The app tells the first three by their codes, and the first two also by the words "identidade" and "CPF". */
  private refuse(account: Account, cents: number): void {
    const { clock, depositLimits } = this.service;
    const { leastCents, mostCents } = settings.deposits;
    if (!account.profileComplete)
      throw new ApiError(403, 'PROFILE_INCOMPLETE', 'Complete seu cadastro para depositar.');
    if (isSelfExcluded(account, clock.now()))
      throw new ApiError(403, 'SELF_EXCLUDED', 'Durante a autoexclusão, os depósitos estão bloqueados.');
    if (account.kycStatus !== 'APPROVED')
      throw new ApiError(403, 'KYC_REQUIRED', 'Verifique sua identidade antes de depositar.');
    if (!account.cpfVerified) throw new ApiError(403, 'CPF_REQUIRED', 'Verifique seu CPF para depositar.');
    if (!account.phoneVerified)
      throw new ApiError(403, 'PHONE_REQUIRED', 'Verifique seu telefone para depositar.');
    if (cents < leastCents || cents > mostCents)
      throw new ApiError(400, 'AMOUNT_INVALID', 'Escolha um valor entre o mínimo e o máximo por depósito.');
    const { cents: room, message } = depositLimits.room(account.id);
    if (cents > room) throw new ApiError(409, 'DEPOSIT_LIMIT_REACHED', message);
  }

  private end(playerId: string): Charge | undefined {
    const charge = this.byPlayer.get(playerId)?.find(({ status }) => status === 'PENDING');
    if (charge) this.service.clock.clearTimer(charge.timer);
    return charge;
  }

  private sendBack(charge: Charge): void {
    charge.status = 'REFUND_PENDING';
    this.service.clock.setTimer(() => (charge.status = 'REFUNDED'), settings.deposits.refundMs);
  }

  private redeemCoupon({ id, playerId }: Charge): Charge['bonus'] {
    const { bonuses } = this.service;
    if (bonuses.toPlayCents(playerId) > 0) return { missedBecause: BONUS_WAITS };
    const cents = settings.couponBonusCents;
    bonuses.grant(playerId, cents, `coupon:${id}`);
    return { cents };
  }
}
