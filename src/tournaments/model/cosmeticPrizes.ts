import { formatBrl } from '../../utils/formatBrl';
import type { TournamentCosmeticPrize } from '../../store/tournamentRecord';
import {
  isBonusPrize,
  tournamentPrizeAmountBrl,
  tournamentVipPrizeLabel,
  type TournamentPrizes,
} from './prizeDisplay';

const KINDS = new Map([
  ['TITLE', 'Título'],
  ['BADGE', 'Insígnia'],
  ['REACTION', 'Reação'],
  ['AVATAR', 'Avatar'],
  ['AVATAR_BACKGROUND', 'Fundo de avatar'],
  ['NAME_GLOW', 'Brilho do nome'],
  ['TILE_PLACEMENT_FX', 'Efeito de colocação'],
]);

const tournamentCosmeticKindLabel = (prize: TournamentCosmeticPrize): string =>
  KINDS.get(prize.category) ?? 'Item';

export const tournamentCosmeticShortLabel = (prize: TournamentCosmeticPrize): string =>
  `${tournamentCosmeticKindLabel(prize)} ${prize.name}`;

interface CosmeticPrizeLine {
  /** Null for days of VIP. */
  item: TournamentCosmeticPrize | null;
  text: string;
}

const itemText = (prize: TournamentCosmeticPrize): string =>
  `${tournamentCosmeticKindLabel(prize).toLowerCase()} ${prize.name}`;

const ITEM_RULE =
  'Participante = quem jogou pelo menos 1 partida ou avançou por W.O. Cosméticos não têm valor em dinheiro.';
const VIP_RULE = 'Dias de VIP somam ao fim do seu VIP atual.';

/** What is given beside the money, and by which rule. No line where there is nothing of the kind. */
export function cosmeticPrizeLines(prizes: TournamentPrizes): { lines: CosmeticPrizeLine[]; rule: string } {
  const { champion_cosmetic: first, participant_cosmetic: everybody, champion_vip_days: days } = prizes;
  const amount = tournamentPrizeAmountBrl(prizes);
  const money = amount > 0 && `${formatBrl(amount)}${isBonusPrize(prizes) ? ' bônus' : ''}`;
  const vip = tournamentVipPrizeLabel(days);
  const lines: CosmeticPrizeLine[] = [];
  if (first) lines.push({ item: first, text: `1º lugar: ${money ? `${money} + ` : ''}${itemText(first)}` });
  if (vip)
    lines.push({ item: null, text: first || !money ? `Campeão · ${vip}` : `1º lugar: ${money} + ${vip}` });
  if (everybody) lines.push({ item: everybody, text: `Todos os participantes: ${itemText(everybody)}` });
  return { lines, rule: [(first ?? everybody) && ITEM_RULE, vip && VIP_RULE].filter(Boolean).join(' ') };
}
