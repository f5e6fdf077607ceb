import { COSMETIC_RARITIES } from '../../store/cosmetics';
import type { ChallengeGoal, ClubChallengeReward, ClubChallengesSnapshot } from '../clubChallengeRecord';
import { counted } from '../../utils/counted';
import { dayLabel } from './challengeDays';

const CATEGORY_LABELS: Readonly<Partial<Record<string, string>>> = {
  TITLE: 'Título',
  BADGE: 'Emblema',
  REACTION: 'Reação',
  WIN_ANIMATION: 'Animação de batida',
  AVATAR: 'Avatar',
  AVATAR_BACKGROUND: 'Fundo de avatar',
  NAME_GLOW: 'Brilho de nome',
  TILE_PLACEMENT_FX: 'Efeito de colocação',
};

const FEMININE_CATEGORIES = ['REACTION', 'WIN_ANIMATION'];

export const categoryLabel = (category: string): string => CATEGORY_LABELS[category] ?? 'Cosmético';

/** Undefined for a rarity that this build does not know. */
export const rarityLabel = (rarity: string): string | undefined =>
  COSMETIC_RARITIES.find(({ id }) => id === rarity)?.label;

export const PASSPORT_STATE_LABEL: Readonly<Partial<Record<string, string>>> = {
  FUTURE: 'Em breve',
  AVAILABLE: 'Disponível hoje',
  IN_PROGRESS: 'Em progresso',
  COMPLETED: 'Concluído',
  REWARD_PENDING: 'Prêmio a caminho',
  MISSED: 'Encerrado',
};

/** What was won, for the celebration. */
export function rewardHeadline({
  coins,
  grantedCoins,
  item,
  kind,
  label,
  outcome,
}: ClubChallengeReward): string {
  if (kind === 'COINS') return `+${coins} Moedas do Clube`;
  if (outcome === 'ALREADY_OWNED')
    return `Você já tinha este item${grantedCoins > 0 ? ` · +${grantedCoins}\u00a0moedas` : ''}`;
  if (!item) return [label, 'desbloqueado!'].filter(Boolean).join(' ');
  const traits = [rarityLabel(item.rarity)?.toLowerCase(), 'desbloqueado'].filter(Boolean).join(' ');
  const isFeminine = FEMININE_CATEGORIES.includes(item.category);
  return `${categoryLabel(item.category)} ${isFeminine ? traits.replace(/o\b/g, 'a') : traits}!`;
}

export const rewardShort = ({ coins, item, kind, label }: ClubChallengeReward): string =>
  kind === 'COINS' ? `+${coins} moedas` : item?.name || label;

/** The goal as something to do. */
export function goalAction({ kind, label, target }: ChallengeGoal): string {
  if (kind === 'WINS') return `Vencer ${counted(target, 'partida', 'partidas')}`;
  return `${kind === 'TOURNAMENT_GAMES' ? 'Jogar' : 'Concluir'} ${target} ${label}`;
}

export const goalsSummary = (goals: readonly ChallengeGoal[]): string =>
  goals.map(({ label, target }) => `${target} ${label}`).join(' ou ');

export const goalCount = ({ current, target }: ChallengeGoal): string =>
  `${Math.min(current, target)}/${target}`;

interface LobbyHeadline {
  kicker: string;
  title: string;
  /** Of the passport that runs. */
  day?: string;
}

/** The heads of the lobby's card. */
export function lobbyHeadline({ event, today, todayKey }: ClubChallengesSnapshot): LobbyHeadline {
  if (event && today?.kind === 'EVENT') {
    const index = event.days.find(({ dayKey }) => dayKey === todayKey)?.index ?? '?';
    const day = `dia ${index} de ${event.total}`;
    return { kicker: `Passaporte · ${day}`, title: today.title, day };
  }
  if (today) return { kicker: 'Desafio do Dia', title: today.title };
  const [first] = event?.phase === 'SCHEDULED' ? event.days : [];
  return first
    ? { kicker: 'Passaporte', title: `Começa ${dayLabel(first.dayKey)}` }
    : { kicker: 'Desafios do Clube', title: 'Volte amanhã' };
}
