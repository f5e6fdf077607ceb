import { colors } from '../../theme/tokens';
import { twoDigits } from '../../utils/clockTexts';
import { asList, asRecord, asText } from '../../utils/readFields';
import type { PixState } from '../deposit/pixDeposit';

const DAY_MS = 86_400_000;
const WALLET_HISTORY_PAGE_SIZE = 6;

export interface WalletTransaction {
  id: string;
  type: string;
  status: string;
  /** Reais; the sign tells less than the type. */
  amount: number;
  createdAt: number;
  description: string;
  prizeDestination: string;
  pixExpired: boolean;
  withdrawalNotice: string;
}

export const readTransactions = (reply: unknown): WalletTransaction[] =>
  asList(asRecord(reply).transactions).map((entry, index) => {
    const {
      id,
      type,
      status,
      amount,
      created_at,
      description,
      prizeDestination,
      pixExpired,
      withdrawalNotice,
    } = asRecord(entry);
    return {
      id: String(id ?? index),
      type: asText(type) ?? '',
      status: asText(status) ?? '',
      amount: Number(amount) || 0,
      createdAt: Date.parse(asText(created_at) ?? ''),
      description: asText(description) ?? '',
      prizeDestination: asText(prizeDestination) ?? '',
      pixExpired: pixExpired === true,
      withdrawalNotice: asText(withdrawalNotice) ?? '',
    };
  });

export type TxDrawing = 'deposito' | 'saque' | 'entrada' | 'premio' | 'bonus';

interface TxKind {
  title: string;
  tint: string;
  drawing: TxDrawing;
  /** The server says what exactly it is. */
  isDescribed?: boolean;
}

const KINDS: Partial<Record<string, TxKind>> = {
  DEPOSIT: { title: 'Depósito via Pix', tint: '#4ADE80', drawing: 'deposito' },
  WITHDRAWAL: { title: 'Saque via Pix', tint: '#F87171', drawing: 'saque' },
  BET: { title: 'Entrada', tint: '#F87171', drawing: 'entrada' },
  WIN: { title: 'Prêmio recebido', tint: '#FACC15', drawing: 'premio' },
  BONUS: { title: 'Bônus promocional', tint: '#C084FC', drawing: 'bonus', isDescribed: true },
  REFUND: { title: 'Reembolso', tint: '#4ADE80', drawing: 'deposito', isDescribed: true },
  FEE: { title: 'Taxa', tint: '#F87171', drawing: 'entrada' },
  CLUB_RAKE_REBATE: {
    title: 'Desconto na taxa de serviço',
    tint: '#31D17B',
    drawing: 'premio',
    isDescribed: true,
  },
  RESPONSIBLE_PLAY_RESTITUTION: {
    title: 'Restituição de taxas — Pausa Protegida',
    tint: '#31D17B',
    drawing: 'premio',
    isDescribed: true,
  },
};

export const txKind = (type: string): TxKind =>
  KINDS[type] ?? { title: type, tint: '#FFFFFF', drawing: 'deposito' };

export function walletTransactionTitle({
  type,
  description,
}: Pick<WalletTransaction, 'type' | 'description'>) {
  const { title, isDescribed } = txKind(type);
  return (isDescribed && description) || title;
}

const DESTINATIONS: Partial<Record<string, string>> = {
  bonus: 'Creditado em bônus',
  real: 'Creditado em saldo real',
  split: 'Parte em real e bônus',
};

export const prizeDestinationLabel = (destination: string): string | undefined => DESTINATIONS[destination];

interface Pill {
  label: string;
  color: string;
  /** The sum never moved, or has gone back. */
  isVoid?: boolean;
}

const TX_STATUS_PILLS: Record<PixState | 'PROCESSING' | 'EXPIRED' | 'RECEIVED', Pill> = {
  COMPLETED: { label: 'Concluído', color: '#4ADE80' },
  PENDING: { label: 'Pendente', color: colors.warning },
  PROCESSING: { label: 'Processando', color: 'rgba(255,255,255,0.7)' },
  FAILED: { label: 'Falhou', color: colors.error, isVoid: true },
  CANCELLED: { label: 'Cancelado', color: colors.error, isVoid: true },
  EXPIRED: { label: 'Pix expirado', color: colors.error, isVoid: true },
  RECEIVED: { label: 'Recebido', color: '#C084FC' },
  REFUND_PENDING: { label: 'Devolução em andamento', color: colors.warning, isVoid: true },
  REFUNDED: { label: 'Devolvido', color: '#4ADE80', isVoid: true },
};

export function txStatusPill({
  type,
  status,
  pixExpired,
}: Pick<WalletTransaction, 'type' | 'status' | 'pixExpired'>): Pill {
  if (type === 'DEPOSIT' && status === 'CANCELLED' && pixExpired) return TX_STATUS_PILLS.EXPIRED;
  if (type === 'BONUS' && status === 'COMPLETED') return TX_STATUS_PILLS.RECEIVED;
  return Object.hasOwn(TX_STATUS_PILLS, status)
    ? TX_STATUS_PILLS[status as keyof typeof TX_STATUS_PILLS]
    : TX_STATUS_PILLS.PROCESSING;
}

/** A Pix that can still be paid, as far as the history knows. */
export const isOpenDeposit = ({ type, status }: Pick<WalletTransaction, 'type' | 'status'>): boolean =>
  type === 'DEPOSIT' && status === 'PENDING';

/** Money that came in. */
export const isCredit = ({ type, amount }: Pick<WalletTransaction, 'type' | 'amount'>): boolean =>
  type !== 'WITHDRAWAL' && type !== 'FEE' && amount >= 0;

const midnight = (date: Date): number =>
  new Date(date.getFullYear(), date.getMonth(), date.getDate()).getTime();

/** "Hoje, 21:18", "Ontem, 23:59" or "06/01, 20:31", by the device's calendar. */
export function relativeWhen(createdAt: number, now = Date.now()): string {
  if (Number.isNaN(createdAt)) return '';
  const date = new Date(createdAt);
  const time = `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
  const days = Math.round((midnight(new Date(now)) - midnight(date)) / DAY_MS);
  const day = ['Hoje', 'Ontem'][days] ?? `${twoDigits(date.getDate())}/${twoDigits(date.getMonth() + 1)}`;
  return `${day}, ${time}`;
}

/** A calendar day, as "2027-01-13". */
export type HistoryDay = string;

export const historyDayOf = (date: Date): HistoryDay =>
  `${date.getFullYear()}-${twoDigits(date.getMonth() + 1)}-${twoDigits(date.getDate())}`;

interface HistoryPage {
  rows: WalletTransaction[];
  page: number;
  pages: number;
}

/** One page of the history, or of one of its days. The page is held within those that there are. */
export function historyPageOf(
  transactions: readonly WalletTransaction[],
  day: HistoryDay | null,
  wanted: number,
): HistoryPage {
  const chosen = day
    ? transactions.filter(({ createdAt }) => historyDayOf(new Date(createdAt)) === day)
    : transactions;
  const pages = Math.max(1, Math.ceil(chosen.length / WALLET_HISTORY_PAGE_SIZE));
  const page = Math.min(Math.max(0, wanted), pages - 1);
  return {
    rows: chosen.slice(page * WALLET_HISTORY_PAGE_SIZE, (page + 1) * WALLET_HISTORY_PAGE_SIZE),
    page,
    pages,
  };
}
