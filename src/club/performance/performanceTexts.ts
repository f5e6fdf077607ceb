import { counted } from '../../utils/counted';
import { formatClubMoney, formatPercent } from '../loyalty/clubLoyaltyTexts';
import {
  PERFORMANCE_MODE_LABEL,
  type PerformanceEvolution,
  type PerformanceModeStats,
  type PerformanceReport,
  type PerformanceScoreMetric,
  type PerformanceStakeStats,
  type StakeAverage,
  type WinRate,
} from './performanceReport';

const UNKNOWN = '—';
const MINUS = '\u2212';

const sign = (value: number): string => (value > 0 ? '+' : value < 0 ? MINUS : '');

export const formatRate = (rate: number | null): string =>
  rate === null ? UNKNOWN : formatPercent(Math.round(rate * 1000) / 10);

export const formatPp = (points: number | null): string =>
  points === null ? UNKNOWN : `${sign(points)}${String(Math.abs(points)).replace('.', ',')} p.p.`;

export const formatStake = (cents: number): string => formatClubMoney(cents / 100);

export const formatSignedMoney = (cents: number | null): string =>
  cents === null || !Number.isFinite(cents) ? UNKNOWN : sign(cents) + formatStake(Math.abs(cents));

const winRateText = ({ wins, matches, rate }: WinRate): string => `${wins}/${matches} (${formatRate(rate)})`;

export const evolutionLine = ({ current, previous }: PerformanceEvolution): string =>
  winRateText(current) +
  (previous.matches > 0 ? ` vs. ${winRateText(previous)}` : ' · sem partidas na janela anterior');

export const matchesText = (matches: number): string => counted(matches, 'partida', 'partidas');

const winsText = (wins: number): string => counted(wins, 'vitória', 'vitórias');

function scoreLine({ considered, usable }: PerformanceScoreMetric, wins: string, matches: number): string {
  if (considered === 0) return 'Sem partidas 2P sem compra no período.';
  if (usable === 0) return 'Placar indisponível nessas partidas.';
  return `${wins} em ${matchesText(matches)}`;
}

export const closingLine = (closing: PerformanceReport['closing']): string =>
  scoreLine(closing, winsText(closing.wins), closing.qualified);

export const comebackLine = (comebacks: PerformanceScoreMetric): string =>
  scoreLine(comebacks, counted(comebacks.wins, 'virada', 'viradas'), comebacks.usable);

export const usableNote = ({ considered, usable }: PerformanceScoreMetric): string | null =>
  considered > 0 && usable !== considered
    ? `${usable} de ${matchesText(considered)} com placar registrado.`
    : null;

function standing(diffPp: number | null): string {
  if (diffPp === null) return 'Sem referência';
  if (diffPp === 0) return 'Na referência';
  return diffPp > 0 ? 'Acima da referência' : 'Abaixo da referência';
}

/** What follows the win rate. */
export const modeDetail = ({ wins, matches, diffPp, reference }: PerformanceModeStats): string =>
  ` · ${winsText(wins)} em ${matchesText(matches)} · ${standing(diffPp)} (${formatPp(diffPp)} da referência de ${formatRate(reference)})`;

const averageText = ({ mode, avgNetRealCents, matches }: StakeAverage, between = ''): string =>
  `${PERFORMANCE_MODE_LABEL[mode]}: ${formatSignedMoney(avgNetRealCents)}${between} (${matchesText(matches)})`;

export function stakeHighlightLine({ stakeCents, highlight, modes }: PerformanceStakeStats): string {
  const phrase = highlight.isBest ? 'seu maior saldo médio' : 'sua menor perda média';
  const first = `Nas mesas de ${formatStake(stakeCents)}, ${phrase} foi no ${averageText(highlight, ' por partida')}.`;
  const others = modes.filter(({ mode }) => mode !== highlight.mode).map((entry) => averageText(entry));
  return others.length > 0 ? `${first} ${others.join('. ')}.` : first;
}
