import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/accounts';
import { isSelfExcluded } from '../accounts/selfExclusion';
import { ApiError } from '../http/errors';
import { chargeCode } from '../money/pixCode';
import { HOUSE_ID } from '../money/stakes';
import type { Service } from '../service';
import { settings } from '../settings';

interface VipOrder {
  id: string;
  /** What the player names to the support. */
  reference: string;
  /** The same order again is this one. */
  key: string;
  cents: number;
  days: number;
  code: string;
  expiresAt: number;
  status: 'PENDING' | 'PAID' | 'CANCELLED' | 'SENT_BACK';
  /** When the money arrived. */
  paidAt?: number;
}

/** Days of VIP that are paid by Pix. A player has one order open at a time. */
export class VipOrders {
  /** By player, oldest first. */
  private readonly byPlayer = new Map<string, VipOrder[]>();

  constructor(private readonly service: Pick<Service, 'clock' | 'ledger' | 'vip'>) {}

  pending(playerId: string): Readonly<VipOrder> | undefined {
    const last = this.last(playerId);
    return last?.status === 'PENDING' && last.expiresAt > this.service.clock.now() ? last : undefined;
  }

  /** A payment that went wrong: it is looked at, sent back, and has arrived there. */
  paymentCase(playerId: string) {
    const last = this.last(playerId);
    if (last?.status !== 'SENT_BACK') return null;
    const age = this.service.clock.now() - (last.paidAt ?? 0);
    const { reviewMs } = settings.vip;
    const kind = age < reviewMs ? 'review' : age < 2 * reviewMs ? 'refund_pending' : 'refunded';
    return { kind, reference: last.reference, amountCents: last.cents, receivedCents: last.cents };
  }

  /** Nobody is to pay again before the first payment is settled. */
  isBlocked(playerId: string): boolean {
    const { kind = 'refunded' } = this.paymentCase(playerId) ?? {};
    return kind !== 'refunded';
  }

  /** A reply can get lost: whoever asks again, by the same key or another, gets no second order. */
  order(account: Account, key: string): void {
    const { id: playerId } = account;
    const orders = this.byPlayer.get(playerId) ?? [];
    if (this.pending(playerId) || orders.some((known) => known.key === key)) return;
    this.refuse(account);
    const id = randomUUID();
    const { priceCents: cents, days } = settings.vip;
    const order: VipOrder = {
      id,
      reference: `VP-${id.slice(0, 6).toUpperCase()}`,
      key,
      cents,
      days,
      code: chargeCode(id, cents),
      expiresAt: this.service.clock.now() + settings.deposits.chargeLifeMs,
      status: 'PENDING',
    };
    this.byPlayer.set(playerId, [...orders, order]);
  }

  /** The bank refuses a payment for an order that is no longer open. */
  pay(playerId: string, payment: 'own' | 'thirdParty' = 'own'): void {
    const order = this.end(playerId, payment === 'own' ? 'PAID' : 'SENT_BACK');
    if (order?.status !== 'PAID') return;
    const { ledger, vip } = this.service;
    const sale = { playerId: HOUSE_ID, purse: 'real', cents: order.cents, kind: 'vipSale' } as const;
    ledger.book(sale, `vip:${order.id}`);
    vip.grant(playerId, order.days, 'PURCHASE');
  }

  cancel(playerId: string): void {
    this.end(playerId, 'CANCELLED');
  }

  private last(playerId: string): VipOrder | undefined {
    return this.byPlayer.get(playerId)?.at(-1);
  }

  private end(playerId: string, status: VipOrder['status']): VipOrder | undefined {
    const order = this.pending(playerId);
    return order && Object.assign(order, { status, paidAt: this.service.clock.now() });
  }

  /** The app offers the way to the identity check by these codes. */
  private refuse(account: Account): void {
    const { clock, vip } = this.service;
    if (!vip.isOpen) throw new ApiError(409, 'VIP_CLOSED', 'A assinatura ainda não está disponível.');
    if (isSelfExcluded(account, clock.now()))
      throw new ApiError(403, 'SELF_EXCLUDED', 'Durante a autoexclusão, a assinatura está bloqueada.');
    if (!account.profileComplete)
      throw new ApiError(403, 'PROFILE_INCOMPLETE', 'Complete seu cadastro para assinar.');
    if (!account.cpfVerified) throw new ApiError(403, 'CPF_REQUIRED', 'Verifique seu CPF para assinar.');
    if (this.isBlocked(account.id))
      throw new ApiError(409, 'PAYMENT_IN_REVIEW', 'Aguarde a análise do seu último pagamento.');
  }
}
