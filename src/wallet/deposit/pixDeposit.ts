import { deviceTimeOf } from '../../store/serverTime';
import { formatBrl, parseTypedMoney } from '../../utils/formatBrl';
import { asFinite, asRecord, asText } from '../../utils/readFields';
import type { WalletNotice } from '../parts/notifyUser';

export const DEPOSIT_PRESETS_BRL = [20, 25, 50, 100] as const;
export const DEPOSIT_PIX_CPF_NOTICE =
  'Pague com uma conta no seu CPF. Pagamento de terceiro é devolvido automaticamente.';

const LEAST_DEPOSIT_BRL = 20;
const MOST_DEPOSIT_BRL = 100;

interface DepositBounds {
  least: number;
  most: number;
  message: string;
}

export const DEFAULT_DEPOSIT_BOUNDS: DepositBounds = {
  least: LEAST_DEPOSIT_BRL,
  most: MOST_DEPOSIT_BRL,
  message: '',
};

export function readDepositBounds(reply: unknown): DepositBounds {
  const { minDepositBRL, maxPerDepositBRL, dailyLimitMessage } = asRecord(reply);
  return {
    least: asFinite(minDepositBRL) ?? LEAST_DEPOSIT_BRL,
    most: asFinite(maxPerDepositBRL) ?? MOST_DEPOSIT_BRL,
    message: asText(dailyLimitMessage) ?? '',
  };
}

export const depositPresets = ({ most }: DepositBounds): number[] =>
  DEPOSIT_PRESETS_BRL.filter((preset) => preset <= most);

/** Reais; 0 for what is no amount. */
export const typedDeposit = (typed: string): number => {
  const money = parseTypedMoney(typed);
  return money.kind === 'amount' ? money.value : 0;
};

export const isWithinBounds = (amount: number, { least, most }: DepositBounds): boolean =>
  amount >= least && amount <= most;

export const outOfBounds = ({ least, most, message }: DepositBounds): WalletNotice => ({
  title: 'Valor inválido',
  message: message || `Depósito entre ${formatBrl(least)} e ${formatBrl(most)}.`,
});

/** A charge that a bank can pay. */
export interface PixDeposit {
  id: string;
  code: string;
  /** Reais. */
  amount: number;
  /** Epoch ms; without one the time is not shown. */
  expiresAt: number | null;
}

const timeOf = (value: unknown): number | null => {
  const time = deviceTimeOf(Date.parse(asText(value) ?? ''));
  return Number.isNaN(time) ? null : time;
};

/** The service names a new charge; of one that it is asked for it tells the amount. */
export function readPixDeposit(reply: unknown, known: Partial<PixDeposit> = {}): PixDeposit {
  const { qrCode, transactionId, amount, expiresAt } = asRecord(reply);
  return {
    id: known.id ?? String(transactionId ?? ''),
    code: asText(qrCode) ?? known.code ?? '',
    amount: asFinite(amount) ?? known.amount ?? 0,
    expiresAt: timeOf(expiresAt) ?? known.expiresAt ?? null,
  };
}

export type PixPhase =
  'awaiting' | 'verifying' | 'failed' | 'returned' | 'confirmed' | 'expired' | 'cancelled';

export type PixState = 'PENDING' | 'COMPLETED' | 'FAILED' | 'CANCELLED' | 'REFUND_PENDING' | 'REFUNDED';

interface PixStateFacts {
  phase: PixPhase;
  hasEnded: boolean;
  /** What the player hears besides what the dialog shows. The server's own words come first; without any, nothing. */
  notice?: WalletNotice;
}

const REFUND: WalletNotice = { title: 'Depósito Pix', message: '' };

const STATES: Record<PixState, PixStateFacts> = {
  PENDING: { phase: 'awaiting', hasEnded: false },
  COMPLETED: { phase: 'confirmed', hasEnded: true },
  FAILED: {
    phase: 'failed',
    hasEnded: true,
    notice: { title: 'Pagamento falhou', message: 'O pagamento PIX não foi confirmado.' },
  },
  CANCELLED: { phase: 'cancelled', hasEnded: true },
  REFUND_PENDING: { phase: 'returned', hasEnded: true, notice: REFUND },
  REFUNDED: { phase: 'returned', hasEnded: true, notice: REFUND },
};

const isPixState = (value: unknown): value is PixState =>
  typeof value === 'string' && Object.hasOwn(STATES, value);

/** What has become of the charge. */
export interface PixDepositStatus {
  status: PixState;
  pixExpired: boolean;
  /** The bonus that came with it, or why none did. */
  couponLine: string;
  refundText: string;
}

export const NEW_CHARGE: PixDepositStatus = {
  status: 'PENDING',
  pixExpired: false,
  couponLine: '',
  refundText: '',
};

function couponBonusLine(reply: Partial<Record<string, unknown>>): string {
  const { couponBonusStatus, couponBonusAmount, couponBonusMessage } = reply;
  if (couponBonusStatus === 'skipped') return asText(couponBonusMessage) ?? '';
  const amount = asFinite(couponBonusAmount);
  return couponBonusStatus === 'granted' && amount !== undefined
    ? `Bônus de ${formatBrl(amount)} creditado na sua carteira.`
    : '';
}

export function readPixDepositStatus(reply: unknown): PixDepositStatus {
  const fields = asRecord(reply);
  return {
    status: isPixState(fields.status) ? fields.status : 'PENDING',
    pixExpired: fields.pixExpired === true,
    couponLine: couponBonusLine(fields),
    refundText: asText(fields.thirdPartyRefundUserMessage) ?? '',
  };
}

/** A charge, and what is known of it. */
export interface PixCharge extends PixDeposit {
  state: PixDepositStatus;
  /** The last question after it has no answer. */
  isUnsure: boolean;
}

/** It can still be paid, or the bank is at it. */
export const isRunning = (charge: PixCharge | null): charge is PixCharge =>
  charge !== null && !STATES[charge.state.status].hasEnded;

export function endedDepositNotice({ status, refundText }: PixDepositStatus): WalletNotice | null {
  const { notice } = STATES[status];
  const message = refundText || notice?.message;
  return notice && message ? { ...notice, message } : null;
}

/** Only the server ends a charge: past its time the bank may still be confirming a payment. */
export function pixQrPhase(
  { state, expiresAt }: Pick<PixCharge, 'state' | 'expiresAt'>,
  now = Date.now(),
): PixPhase {
  const { status, pixExpired } = state;
  if (status === 'CANCELLED' && pixExpired) return 'expired';
  if (status === 'PENDING' && expiresAt !== null && expiresAt <= now) return 'verifying';
  return STATES[status].phase;
}

type DepositRefusal = 'profile' | 'identity' | 'cpf' | 'phone' | null;

/** What is missing, by the code of the server or by its words. */
export function depositRefusal(code: string | undefined, text: string): DepositRefusal {
  if (code === 'PROFILE_INCOMPLETE') return 'profile';
  if (code === 'KYC_REQUIRED' || /identidade/i.test(text)) return 'identity';
  if (code === 'CPF_REQUIRED' || /cpf/i.test(text)) return 'cpf';
  return code === 'PHONE_REQUIRED' ? 'phone' : null;
}
