/*
 * Holds what each way of ending a round is worth, in one list for the default game and one for a
 * free-for-all, and finds the rule that fits a result. A lookup reads one list only, so both need
 * an entry for each way.
 */
import type { WinType } from './resultTypes';

export interface ScoreRule {
  id: WinType | 'tranca';
  title: string;
  points: number;
  subtitle?: string;
  hint?: string;
}

export const DOMINO_SCORE_RULES: readonly ScoreRule[] = [
  {
    id: 'simples',
    title: 'Batida simples',
    points: 1,
    hint: 'Última peça na mesa sem combinação especial.',
  },
  { id: 'carroca', title: 'Carroça', points: 2, subtitle: 'Bucha' },
  { id: 'lelo', title: 'Lá e Lô', points: 3, subtitle: 'Lasquinê · Lasquitaqui' },
  { id: 'cruzada', title: 'Cruzada', points: 4 },
  {
    id: 'tranca',
    title: 'Tranca',
    points: 1,
    hint: 'Ninguém pode jogar. Ganha 1 ponto quem tiver a menor soma na mão. Empate na menor soma: ninguém pontua.',
  },
];

export const DOMINO_FFA_SCORE_RULES: readonly ScoreRule[] = [
  { id: 'simples', title: 'Batida simples', points: 1 },
  { id: 'carroca', title: 'Carroça', points: 1 },
  { id: 'lelo', title: 'Lá e Lô', points: 2 },
  { id: 'cruzada', title: 'Cruzada', points: 2 },
  {
    id: 'tranca',
    title: 'Tranca',
    points: 1,
    hint: 'Menor soma na mão ganha 1. Empate na menor soma: ninguém pontua.',
  },
];

/** A win type of a newer server counts as "simples". */
export function scoreRuleByWinType(
  winType: string | undefined,
  blocked: boolean,
  rules = DOMINO_SCORE_RULES,
): ScoreRule {
  // A blocked round overrides the win type: 'lelo' with blocked true scores 1 as 'tranca', not 3.
  const id = blocked ? 'tranca' : winType;
  // The fallback is by position, so 'simples' has to stay first in both lists.
  return rules.find((rule) => rule.id === id) ?? rules[0];
}
