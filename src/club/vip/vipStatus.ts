import { asFinite, asList, asRecord, asText } from '../../utils/readFields';
import { readVipMissions, type VipMissions } from './vipMissions';

export interface VipPeriod {
  id: string;
  /** ISO times, as all here. */
  startsAt: string;
  endsAt: string;
  source: string;
  days: number;
  isRevoked: boolean;
}

export interface VipOffer {
  open: boolean;
  priceCents: number | null;
  /** That one payment buys. */
  durationDays: number;
  /** When the membership would end if the player paid now. */
  previewEndsAt: string | null;
}

export interface VipOrder {
  id: string;
  amountCents: number;
  days: number;
  /** To be copied into the bank's app; empty while it is being made. */
  qrCode: string;
  expiresAt: string | null;
}

/** A payment that went wrong. */
export interface VipPaymentCase {
  kind: string;
  /** Of the order: the player names it to the support. */
  reference: string;
  amountCents: number;
  receivedCents: number | null;
}

/** What the club's record tells of the membership. */
export interface VipSummary {
  state: string;
  active: boolean;
  activeUntil: string | null;
  /** Begins later. */
  nextPeriod: VipPeriod | null;
  offer: VipOffer;
  pendingOrder: VipOrder | null;
}

export interface VipStatus extends VipSummary {
  lastEnd: string | null;
  periods: readonly VipPeriod[];
  /** The server takes no new order now. */
  purchaseBlocked: boolean;
  paymentCase: VipPaymentCase | null;
  dailyMissions: VipMissions;
}

const idOf = (value: unknown): string => String(value ?? '');

function readPeriod(value: unknown): VipPeriod {
  const { id, startsAt, endsAt, source, days, revokedAt } = asRecord(value);
  return {
    id: idOf(id),
    startsAt: asText(startsAt) ?? '',
    endsAt: asText(endsAt) ?? '',
    source: asText(source) ?? '',
    days: asFinite(days) ?? 0,
    isRevoked: Boolean(revokedAt),
  };
}

function readOrder(value: unknown): VipOrder {
  const { id, amountCents, days, qrCode, expiresAt } = asRecord(value);
  return {
    id: idOf(id),
    amountCents: asFinite(amountCents) ?? 0,
    days: asFinite(days) ?? 0,
    qrCode: asText(qrCode) ?? '',
    expiresAt: asText(expiresAt) ?? null,
  };
}

function readPaymentCase(value: unknown): VipPaymentCase {
  const { kind, reference, amountCents, receivedCents } = asRecord(value);
  return {
    kind: asText(kind) ?? '',
    reference: idOf(reference),
    amountCents: asFinite(amountCents) ?? 0,
    receivedCents: asFinite(receivedCents) ?? null,
  };
}

export function readVipSummary(value: unknown): VipSummary {
  const vip = asRecord(value);
  const offer = asRecord(vip.offer);
  return {
    state: asText(vip.state) ?? '',
    active: vip.active === true,
    activeUntil: asText(vip.activeUntil) ?? null,
    nextPeriod: vip.nextPeriod ? readPeriod(vip.nextPeriod) : null,
    offer: {
      open: offer.open === true,
      priceCents: asFinite(offer.priceCents) ?? null,
      durationDays: asFinite(offer.durationDays) ?? 0,
      previewEndsAt: asText(offer.previewEndsAt) ?? null,
    },
    pendingOrder: vip.pendingOrder ? readOrder(vip.pendingOrder) : null,
  };
}

export function readVipStatus(reply: unknown): VipStatus {
  const { dailyMissions, lastEnd, paymentCase, periods, purchaseBlocked } = asRecord(reply);
  return {
    ...readVipSummary(reply),
    lastEnd: asText(lastEnd) ?? null,
    periods: asList(periods).map(readPeriod),
    purchaseBlocked: purchaseBlocked === true,
    paymentCase: paymentCase ? readPaymentCase(paymentCase) : null,
    dailyMissions: readVipMissions(dailyMissions),
  };
}
