import { formatBrl } from '../../utils/formatBrl';
import { FIRST_TIER_ID, type LoyaltyStatus } from '../loyaltyStatus';

export const CLUB_PROFILE_TITLE = 'Meu Clube';
export const CLUB_TAGLINE = 'Quanto mais você joga, menor a sua taxa\u00a0de\u00a0serviço.';
export const CLUB_WINDOW_NOTE = 'Somente partidas pagas válidas dos últimos 30 dias.';
export const CLUB_EMPTY_HISTORY = 'Nenhuma partida paga válida nos últimos 30 dias.';

export const CLUB_HOW_IT_WORKS: readonly string[] = [
  'A janela é móvel: os últimos 30 dias de 24 horas, sem virada de calendário.',
  'Só entram partidas pagas da fila pública, a partir de R$ 2 por jogador.',
  'Vitória e derrota contam uma vez. Não há limite diário.',
  'O desconto vale depois da verificação da conta. Sem ela, o progresso continua e a taxa de serviço segue o padrão.',
  'A taxa de serviço é congelada no início da partida e vale sobre a comissão daquela mesa.',
  'Grátis, torneios, convites privados, cancelamentos, reembolsos e W.O. não contam.',
];

const NOTICES = {
  kyc: 'Desconto na taxa de serviço disponível após verificar sua conta',
  inactive: 'O desconto na taxa de serviço ainda não está ativo.',
  incompatible: 'A taxa de serviço está diferente da tabela. O desconto não está sendo aplicado.',
} as const;

const UNKNOWN = '—';

/** At most two decimals, and no zeros at the end. */
export const formatClubNumber = (value: number): string =>
  Number.isFinite(value)
    ? String(Math.round((value + Number.EPSILON) * 100) / 100).replace('.', ',')
    : UNKNOWN;

export const formatPercent = (value: number): string =>
  Number.isFinite(value) ? `${formatClubNumber(value)}%` : UNKNOWN;

export const formatClubMoney = (value: number): string =>
  Number.isFinite(value) ? formatBrl(value) : UNKNOWN;

export const serviceRateLabel = (percent: number): string => `Taxa de serviço (${formatPercent(percent)})`;

/** An account that is not verified pays the ordinary rate. */
export const personalRate = ({ baseRatePercent, effectiveRatePercent, noticeCode }: LoyaltyStatus): number =>
  noticeCode === 'kyc' ? baseRatePercent : effectiveRatePercent;

export const FIRST_TIER_RATE_LABEL = 'Taxa de Iniciante';

export const inicianteRatePercent = ({ baseRatePercent, tiers }: LoyaltyStatus): number =>
  tiers.find(({ id }) => id === FIRST_TIER_ID)?.rakePercent ?? baseRatePercent;

export const personalClubRateLine = (status: LoyaltyStatus): string =>
  `Sua taxa no Meu Clube: ${formatPercent(personalRate(status))}`;

/** The rate that the player has left behind, or will once the discount is in force. */
export function clubRateComparisonLine(status: LoyaltyStatus): string | null {
  const own = personalRate(status);
  const compared = status.benefitsActive ? own : Math.min(own, status.potentialRatePercent);
  const first = inicianteRatePercent(status);
  return compared < first ? `${FIRST_TIER_RATE_LABEL}: ${formatPercent(first)}` : null;
}

export const grantedDiscount30dLine = ({ grantedDiscount30dBRL }: LoyaltyStatus): string =>
  `Desconto recebido nos últimos 30 dias: ${formatClubMoney(grantedDiscount30dBRL)}`;

export const noticeText = (code: LoyaltyStatus['noticeCode']): string | null => (code ? NOTICES[code] : null);

export function nextGoalLabel({ benefitsActive, nextTier, noticeCode }: LoyaltyStatus): string {
  if (noticeCode === 'inactive') return 'Inativo';
  if (noticeCode === 'incompatible') return 'Indisponível';
  if (nextTier) return `${serviceRateLabel(nextTier.rakePercent)} · ${nextTier.name}`;
  return benefitsActive ? 'Nível máximo' : 'Nível máximo da tabela';
}

export function savingsLabel({
  baseRatePercent,
  benefitsActive,
  effectiveRatePercent,
}: LoyaltyStatus): string {
  const saved = benefitsActive ? Math.round((baseRatePercent - effectiveRatePercent) * 100) / 100 : 0;
  if (!(saved > 0)) return 'Sem desconto na taxa de serviço';
  return saved === 1
    ? '1 ponto percentual a menos na taxa'
    : `${formatClubNumber(saved)} pontos percentuais a menos na taxa`;
}

export function progressSummary(status: LoyaltyStatus): string {
  const { benefitsActive, effectiveRatePercent, matchesToNext, nextTier, paidMatches, progressTarget } =
    status;
  if (nextTier && progressTarget !== null) {
    const left = matchesToNext ?? Math.max(0, progressTarget - paidMatches);
    return `${paidMatches} / ${progressTarget} partidas pagas · ${left === 1 ? 'Falta' : 'Faltam'} ${left}`;
  }
  return benefitsActive
    ? `${serviceRateLabel(effectiveRatePercent)} — nível máximo`
    : 'Nível máximo da tabela';
}

/** Null on the last step. */
export const progressRatio = ({ nextTier, paidMatches, progressTarget }: LoyaltyStatus): number | null =>
  nextTier && progressTarget && progressTarget > 0
    ? Math.min(1, Math.max(0, paidMatches / progressTarget))
    : null;

/** What the profile's card tells. */
export const profileLines = (status: LoyaltyStatus) => ({
  rate: personalClubRateLine(status),
  detail:
    status.grantedDiscount30dBRL > 0
      ? grantedDiscount30dLine(status)
      : (clubRateComparisonLine(status) ?? progressSummary(status)),
  notice: noticeText(status.noticeCode),
});
