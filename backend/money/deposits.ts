import { formatBrl } from '../../src/utils/formatBrl';
import { identityWords } from '../../src/utils/identityWords';
import type { Account } from '../accounts/accounts';
import { AttemptLimit } from '../accounts/attemptLimit';
import { isSelfExcluded } from '../accounts/selfExclusion';
import { iso } from '../calendar';
import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { settings } from '../settings';
import { PixCharges, type PixCharge } from './pixCharges';
import { reais } from './reais';

interface Coupon {
  /** Once the charge is paid. */
  bonus?: { cents: number } | { missedBecause: string };
}

/** How a charge gets paid on one machine, where no bank is. */
export type Payment = 'own' | 'withCoupon' | 'thirdParty';

const REFUND_MESSAGE =
  'O Pix veio da conta de outra pessoa e volta para ela em instantes. Para depositar, use uma conta no seu CPF.';

const BONUS_WAITS = 'Seu bônus anterior ainda não foi liberado. Por isso, este depósito ficou sem bônus.';

/** Money that players pay in by Pix. It arrives only when it comes from their own account. */
export class Deposits {
  private readonly charges: PixCharges<Coupon>;
  private readonly pace: AttemptLimit;

  constructor(private readonly service: Pick<Service, 'bonuses' | 'clock' | 'depositLimits' | 'ledger'>) {
    this.charges = new PixCharges(service.clock);
    this.pace = new AttemptLimit(service.clock, settings.deposits.charges);
  }

  /** Newest first. */
  of(playerId: string): readonly Readonly<PixCharge>[] {
    return this.charges.of(playerId);
  }

  open(playerId: string): Readonly<PixCharge> | undefined {
    return this.charges.open(playerId);
  }

  /** Takes the place of the player's earlier charge, which nobody can pay any more. */
  charge(account: Account, cents: number): Readonly<PixCharge> {
    this.refuse(account, cents);
    if (!this.pace.take(account.id))
      throw new ApiError(
        429,
        'DEPOSIT_RATE_LIMIT',
        'Foram muitos códigos Pix. Aguarde alguns minutos e tente de novo.',
      );
    this.cancel(account.id);
    return this.charges.add(account.id, cents, {});
  }

  pay(playerId: string, payment: Payment = 'own'): void {
    const { clock, ledger } = this.service;
    const isOwn = payment !== 'thirdParty';
    const charge = this.charges.end(playerId, isOwn ? 'COMPLETED' : 'REFUND_PENDING');
    if (!charge) return;
    const { id, cents } = charge;
    if (isOwn) ledger.book({ playerId, purse: 'real', cents, kind: 'deposit' }, `deposit:${id}`);
    else clock.setTimer(() => (charge.status = 'REFUNDED'), settings.deposits.refundMs);
    if (payment === 'withCoupon') charge.bonus = this.redeemCoupon(playerId, id);
  }

  expire(playerId: string): void {
    this.charges.expire(playerId);
  }

  cancel(playerId: string): void {
    this.charges.end(playerId, 'CANCELLED');
  }

  /** A limit was lowered: what no longer fits cannot be paid either. */
  review(playerId: string): void {
    const charge = this.open(playerId);
    if (charge && charge.cents > this.service.depositLimits.room(playerId).cents) this.cancel(playerId);
  }

  /** The body of GET "/wallet/transaction/…". */
  status(playerId: string, id: string) {
    const charge = this.charges.of(playerId).find((known) => known.id === id);
    if (!charge)
      throw new ApiError(
        404,
        'TRANSACTION_NOT_FOUND',
        'Não encontramos este depósito. Confira o histórico da Carteira.',
      );
    const { cents, code, status, expiresAt, hasExpired, bonus } = charge;
    const isSentBack = status === 'REFUND_PENDING' || status === 'REFUNDED';
    return {
      status,
      amount: reais(cents),
      expiresAt: iso(expiresAt),
      ...(status === 'PENDING' && { qrCode: code }),
      ...(hasExpired && { pixExpired: true }),
      ...(isSentBack && { thirdPartyRefundUserMessage: REFUND_MESSAGE }),
      ...(bonus &&
        ('cents' in bonus
          ? { couponBonusStatus: 'granted', couponBonusAmount: reais(bonus.cents) }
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
      throw new ApiError(
        403,
        'KYC_REQUIRED',
        identityWords(account.kycStatus, 'Verifique sua identidade antes de depositar.'),
      );
    if (!account.cpfVerified) throw new ApiError(403, 'CPF_REQUIRED', 'Verifique seu CPF para depositar.');
    if (!account.phoneVerified)
      throw new ApiError(403, 'PHONE_REQUIRED', 'Verifique seu telefone para depositar.');
    if (cents < leastCents || cents > mostCents)
      throw new ApiError(
        400,
        'AMOUNT_INVALID',
        `Escolha um valor de ${formatBrl(reais(leastCents))} a ${formatBrl(reais(mostCents))}.`,
      );
    const { cents: room, message } = depositLimits.room(account.id);
    if (cents > room) throw new ApiError(409, 'DEPOSIT_LIMIT_REACHED', message);
  }

  private redeemCoupon(playerId: string, chargeId: string): Coupon['bonus'] {
    const { bonuses } = this.service;
    if (bonuses.toPlayCents(playerId) > 0) return { missedBecause: BONUS_WAITS };
    const cents = settings.couponBonusCents;
    bonuses.grant(playerId, cents, `coupon:${chargeId}`);
    return { cents };
  }
}
