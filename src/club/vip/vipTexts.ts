import { formatClubMoney } from '../loyalty/clubLoyaltyTexts';
import { MONTHS } from '../challenges/challengeDays';
import type { VipPeriod, VipStatus, VipSummary } from './vipStatus';

export const VIP_TITLE = 'Pedravox VIP';

export const VIP_RULES: readonly string[] = [
  'A renovação é manual por Pix. Renovar antes do fim soma os dias ao final do VIP atual.',
  'Dias ganhos em torneio também somam ao fim do VIP atual.',
];

const UNKNOWN = '—';
const SOURCES: Partial<Record<string, string>> = {
  PURCHASE: 'Compra',
  TOURNAMENT_PRIZE: 'Prêmio de torneio',
  ADMIN: 'Cortesia',
};

const TWO_DIGITS = '2-digit';
const inBrasilia = (options: Intl.DateTimeFormatOptions) =>
  new Intl.DateTimeFormat('pt-BR', { timeZone: 'America/Sao_Paulo', hourCycle: 'h23', ...options });

const day = inBrasilia({ day: TWO_DIGITS, month: TWO_DIGITS });
const dayAndTime = inBrasilia({
  day: TWO_DIGITS,
  month: TWO_DIGITS,
  hour: TWO_DIGITS,
  minute: TWO_DIGITS,
});

type Instant = string | null | undefined;

function format(instant: Instant, write: (date: Date) => string): string {
  const date = new Date(instant || NaN);
  return Number.isNaN(date.getTime()) ? UNKNOWN : write(date);
}

export const formatVipDate = (instant: Instant): string => format(instant, (date) => day.format(date));

export const formatVipDateTime = (instant: Instant): string =>
  format(instant, (date) => dayAndTime.format(date));

/** "5 mai, 09h30", whatever language the device speaks. */
export const formatVipUntil = (instant: Instant): string =>
  format(instant, (date) => {
    const parts = new Map(dayAndTime.formatToParts(date).map(({ type, value }) => [type, value]));
    const minute = parts.get('minute');
    const time = `${parts.get('hour')}h${minute === '00' ? '' : minute}`;
    return `${Number(parts.get('day'))} ${MONTHS[Number(parts.get('month')) - 1]}, ${time}`;
  });

export const formatVipMoney = (cents: number | null): string => formatClubMoney(Number(cents) / 100);

export const vipPriceLine = ({ offer }: Pick<VipSummary, 'offer'>): string | null =>
  offer.open && offer.priceCents !== null
    ? `${formatVipMoney(offer.priceCents)} por ${offer.durationDays} dias`
    : null;

export interface VipCardCopy {
  title: string;
  line: string;
  detail: string | null;
  action: string;
}

/** What the card of the membership says. */
export function vipCardCopy(vip: VipSummary | null): VipCardCopy {
  if (!vip || vip.state === 'closed')
    return {
      title: VIP_TITLE,
      line: 'Benefícios do Pedravox VIP.',
      detail: null,
      action: 'Conhecer VIP',
    };
  const { activeUntil, nextPeriod, offer, pendingOrder, state } = vip;
  if (state === 'active')
    return {
      title: `VIP ativo até ${formatVipDate(activeUntil)}`,
      line: 'Assinatura ativa.',
      detail: null,
      action: 'Meu VIP',
    };
  if (state === 'pending')
    return {
      title: 'Pagamento pendente',
      line: pendingOrder
        ? `Pix de ${formatVipMoney(pendingOrder.amountCents)} aguardando pagamento`
        : 'Pix aguardando pagamento',
      detail: pendingOrder?.expiresAt ? `Vence às ${formatVipDateTime(pendingOrder.expiresAt)}` : null,
      action: 'Ver Pix',
    };
  if (state === 'expired') {
    const renewal = offer.open
      ? (vipPriceLine(vip) ?? 'Renove para voltar ao VIP')
      : 'Renovação indisponível no momento';
    return {
      title: 'Seu VIP terminou',
      line: nextPeriod ? `Volta em ${formatVipDate(nextPeriod.startsAt)}` : renewal,
      detail: null,
      action: offer.open ? 'Renovar VIP' : 'Meu VIP',
    };
  }
  return {
    title: VIP_TITLE,
    line: 'Assinatura por Pix, sem renovação automática.',
    detail: vipPriceLine(vip),
    action: 'Conhecer VIP',
  };
}

export const vipBuyLabel = ({ active, state }: VipSummary): string =>
  active || state === 'expired' ? 'Renovar por Pix' : 'Assinar por Pix';

export function vipPurchasePreview({ active, offer }: VipStatus): string | null {
  if (!offer.open || !offer.previewEndsAt) return null;
  const date = formatVipDate(offer.previewEndsAt);
  return active
    ? `Seu VIP vai até ${date} depois deste pagamento.`
    : `Seu VIP vale até ${date} depois do pagamento.`;
}

export const vipSourceLabel = (source: string): string => SOURCES[source] ?? 'VIP';

/** "13/01 a 12/02 · Compra" */
export const vipPeriodLine = ({ startsAt, endsAt, source }: VipPeriod): string =>
  `${formatVipDate(startsAt)} a ${formatVipDate(endsAt)} · ${vipSourceLabel(source)}`;

export const vipIdempotencyKey = (): string =>
  `vip-${Date.now().toString(36)}-${Math.random().toString(36).slice(2, 12)}`;
