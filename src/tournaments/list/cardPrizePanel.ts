import { formatBrl } from '../../utils/formatBrl';
import { tournamentCosmeticShortLabel } from '../model/cosmeticPrizes';
import {
  buildTournamentPrizeDisplay,
  isBonusPrize,
  shownPrizeBrl,
  type TournamentPrizeDisplay,
  type TournamentPrizes,
} from '../model/prizeDisplay';

export interface TournamentCardPrizePanel extends Pick<TournamentPrizeDisplay, 'kind' | 'heading' | 'hint'> {
  /** An amount, else a share of the entries; null where there are only items. */
  figure: string | null;
  isMoney: boolean;
  showBonusBadge: boolean;
  items: string[];
  /** All of it in a few words. */
  headline: string;
}

function itemTexts({ champion_cosmetic: first, participant_cosmetic: everybody }: TournamentPrizes) {
  if (first && everybody) return [`Campeão: ${first.name}`, `Todos: ${everybody.name}`];
  const only = first ?? everybody;
  return only ? [tournamentCosmeticShortLabel(only)] : [];
}

export function tournamentCardPrizePanel(
  prizes: TournamentPrizes,
  houseEdgePercent?: number,
): TournamentCardPrizePanel {
  const { kind, heading, value, hint } = buildTournamentPrizeDisplay(prizes, houseEdgePercent);
  const amount = shownPrizeBrl(prizes);
  const isMoney = amount > 0;
  const share = kind === 'percent_zero' ? value : null;
  const figure = isMoney ? formatBrl(amount) : share;
  const items = itemTexts(prizes);
  return {
    kind,
    heading,
    figure,
    isMoney,
    showBonusBadge: isMoney && isBonusPrize(prizes),
    items,
    hint,
    headline: figure ?? (items.length > 1 ? 'Prêmios cosméticos' : (items[0] ?? 'Ver prêmio')),
  };
}
