import { counted } from '../../utils/counted';
import { formatBrl } from '../../utils/formatBrl';
import { VIP_MENU_ENABLED } from '../../utils/vipMenu';
import type { TournamentRecord } from '../../store/tournamentRecord';

/** The fields that tell what there is to win. */
export type TournamentPrizes = Pick<
  TournamentRecord,
  | 'prize_type'
  | 'prize_pool'
  | 'displayed_prize'
  | 'initial_prize_pool'
  | 'prize_rollover_times'
  | 'current_players'
  | 'champion_cosmetic'
  | 'participant_cosmetic'
  | 'champion_vip_days'
>;

const DEFAULT_HOUSE_EDGE_PERCENT = 10;

export interface TournamentPrizeDisplay {
  /** "percent_zero": a share of entries that nobody has paid yet. "percent_pool": of those so far. */
  kind: 'cosmetic_only' | 'fixed' | 'percent_zero' | 'percent_pool';
  heading: 'PRÊMIO' | 'PRÊMIO ATUAL';
  value: string;
  /** Explains the value. */
  hint?: string;
}

const isFixedTournamentPrize = (prizes: TournamentPrizes): boolean => prizes.initial_prize_pool > 0;

const hasEntries = (prizes: TournamentPrizes): boolean => prizes.current_players > 0 && prizes.prize_pool > 0;

export const isBonusPrize = (prizes: TournamentPrizes): boolean => prizes.prize_type === 'BONUS';

export const tournamentHasCosmeticPrize = (prizes: TournamentPrizes): boolean =>
  Boolean(prizes.champion_cosmetic ?? prizes.participant_cosmetic);

/** Reais. */
export const tournamentPrizeAmountBrl = (prizes: TournamentPrizes): number =>
  isFixedTournamentPrize(prizes) ? prizes.initial_prize_pool : (prizes.displayed_prize ?? prizes.prize_pool);

/** What a card writes large; 0 for no money. */
export const shownPrizeBrl = (prizes: TournamentPrizes): number =>
  Math.max(0, tournamentPrizeAmountBrl(prizes)) || (hasEntries(prizes) ? prizes.prize_pool : 0);

function moneyLabel(prizes: TournamentPrizes): string | null {
  const amount = shownPrizeBrl(prizes);
  if (amount === 0) return null;
  if (isBonusPrize(prizes)) return `${formatBrl(amount)} bônus`;
  return isFixedTournamentPrize(prizes) || hasEntries(prizes) ? formatBrl(amount) : null;
}

export function buildTournamentPrizeDisplay(
  prizes: TournamentPrizes,
  houseEdgePercent = DEFAULT_HOUSE_EDGE_PERCENT,
): TournamentPrizeDisplay {
  const money = moneyLabel(prizes);
  const percent = Math.round(100 - houseEdgePercent);
  if (money === null && tournamentHasCosmeticPrize(prizes))
    return { kind: 'cosmetic_only', heading: 'PRÊMIO', value: 'Cosmético' };
  if (money !== null && isFixedTournamentPrize(prizes))
    return { kind: 'fixed', heading: 'PRÊMIO', value: money };
  if (prizes.current_players <= 0 && prizes.prize_pool <= 0)
    return {
      kind: 'percent_zero',
      heading: 'PRÊMIO',
      value: `${percent}% DAS INSCRIÇÕES`,
      hint: 'Aumenta a cada jogador inscrito',
    };
  return {
    kind: 'percent_pool',
    heading: 'PRÊMIO ATUAL',
    value: money ?? formatBrl(prizes.prize_pool),
    hint: `${percent}% das inscrições`,
  };
}

/** How much has to be played before a bonus prize is the champion's own. */
export function tournamentPrizeBonusNote(prizes: TournamentPrizes): string | null {
  if (!isBonusPrize(prizes)) return null;
  const amount = tournamentPrizeAmountBrl(prizes);
  const times = prizes.prize_rollover_times;
  return amount > 0
    ? `Para liberar: ${formatBrl(amount * times)} em inscrições (${times}x o prêmio).`
    : `Para liberar: jogue ${times}x o valor do prêmio em inscrições.`;
}

export function tournamentVipPrizeLabel(days: number): string | null {
  if (!VIP_MENU_ENABLED || days < 1) return null;
  return `${counted(days, 'dia', 'dias')} de VIP`;
}
