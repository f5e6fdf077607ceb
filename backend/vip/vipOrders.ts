import type { Account } from '../accounts/accounts';
import { isSelfExcluded } from '../accounts/selfExclusion';
import { ApiError } from '../http/errors';
import { PixCharges, type PixCharge } from '../money/pixCharges';
import { HOUSE_ID } from '../money/stakes';
import type { Service } from '../service';
import { settings } from '../settings';

interface VipOrder {
  /** The same order again is this one. */
  key: string;
  days: number;
}

/** What the player names to the support. */
const referenceOf = ({ id }: PixCharge): string => `VP-${id.slice(0, 6).toUpperCase()}`;

/** Days of VIP that are paid by Pix. */
export class VipOrders {
  private readonly charges: PixCharges<VipOrder>;

  constructor(private readonly service: Pick<Service, 'clock' | 'ledger' | 'vip'>) {
    this.charges = new PixCharges(service.clock);
  }

  pending(playerId: string): Readonly<PixCharge & VipOrder> | undefined {
    return this.charges.open(playerId);
  }

  /** A payment that went wrong: it is looked at, sent back, and has arrived there. */
  paymentCase(playerId: string) {
    const [last] = this.charges.of(playerId);
    if (last?.status !== 'REFUND_PENDING') return null;
    const age = this.service.clock.now() - (last.endedAt ?? 0);
    const { reviewMs } = settings.vip;
    const kind = age < reviewMs ? 'review' : age < 2 * reviewMs ? 'refund_pending' : 'refunded';
    return { kind, reference: referenceOf(last), amountCents: last.cents, receivedCents: last.cents };
  }

  /** Nobody is to pay again before the first payment is settled. */
  isBlocked(playerId: string): boolean {
    const { kind = 'refunded' } = this.paymentCase(playerId) ?? {};
    return kind !== 'refunded';
  }

  /** A reply can get lost: whoever asks again, by the same key or another, gets no second order. */
  order(account: Account, key: string): void {
    const { id } = account;
    if (this.pending(id) || this.charges.of(id).some((known) => known.key === key)) return;
    this.refuse(account);
    const { priceCents, days } = settings.vip;
    this.charges.add(id, priceCents, { key, days });
  }

  pay(playerId: string, payment: 'own' | 'thirdParty' = 'own'): void {
    const order = this.charges.end(playerId, payment === 'own' ? 'COMPLETED' : 'REFUND_PENDING');
    if (order?.status !== 'COMPLETED') return;
    const { ledger, vip } = this.service;
    const sale = { playerId: HOUSE_ID, purse: 'real', cents: order.cents, kind: 'vipSale' } as const;
    ledger.book(sale, `vip:${order.id}`);
    vip.grant(playerId, order.days, 'PURCHASE');
  }

  cancel(playerId: string): void {
    this.charges.end(playerId, 'CANCELLED');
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
