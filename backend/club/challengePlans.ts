import { isWonBy, type PlayedMatch } from '../records/playedMatch';

/** What a challenge counts, in Portuguese, and whether a match is part of it. */
export const GOALS = {
  MATCHES: { label: 'partidas', includes: () => true },
  WINS: { label: 'vitórias', includes: isWonBy },
  TOURNAMENT_GAMES: { label: 'partidas de torneio', includes: ({ metIn }) => metIn === 'tournament' },
} satisfies Record<string, { label: string; includes: (match: PlayedMatch, playerId: string) => boolean }>;

interface GoalPlan {
  kind: keyof typeof GOALS;
  target: number;
}

/** Club coins, or something from the catalogue. */
export type Prize = { coins: number } | { itemId: string };

export interface ChallengePlan {
  title: string;
  description?: string;
  /** Any of them will do. */
  goals: readonly GoalPlan[];
  prize: Prize;
}

export interface PassportPlan {
  title: string;
  days: readonly ChallengePlan[];
  /** For whoever has all days. */
  gift: { title: string; description: string; prize: Prize };
}

const matches = (target: number): GoalPlan => ({ kind: 'MATCHES', target });
const wins = (target: number): GoalPlan => ({ kind: 'WINS', target });
const tournamentGames = (target: number): GoalPlan => ({ kind: 'TOURNAMENT_GAMES', target });

export const EVERYDAY_COINS = 15;
const prize: Prize = { coins: EVERYDAY_COINS };

/** They take turns, day by day. */
export const EVERYDAY: readonly ChallengePlan[] = [
  {
    title: 'Vencer 3 partidas',
    description: 'Vença 3 partidas ou jogue 2 de torneio.',
    goals: [wins(3), tournamentGames(2)],
    prize,
  },
  { title: 'Passeio na praça', description: 'Sente com quem aparecer.', goals: [matches(4)], prize },
  {
    title: 'Mão boa',
    description: 'Vença 2 partidas ou jogue 5.',
    goals: [wins(2), matches(5)],
    prize,
  },
];

export const PASSPORT: PassportPlan = {
  title: 'Passaporte da Praça',
  days: [
    { title: 'Puxe uma cadeira', goals: [matches(2)], prize: { coins: 20 } },
    { title: 'Duas vitórias', goals: [wins(2)], prize: { itemId: 'reacao-palmas' } },
    { title: 'Mesa cheia', goals: [matches(4)], prize: { coins: 30 } },
    {
      title: 'Noite de torneio',
      goals: [wins(3), tournamentGames(2)],
      prize: { itemId: 'titulo-majestade-da-mesa' },
    },
    { title: 'Roda completa', goals: [matches(4)], prize: { coins: 30 } },
    { title: 'Carroça na mão', goals: [wins(3)], prize: { itemId: 'efeito-gelo' } },
    { title: 'Última pedra', goals: [wins(5), tournamentGames(3)], prize: { itemId: 'fundo-luar' } },
  ],
  gift: {
    title: 'Coroa de Pedras',
    description: 'A batida lendária de quem carimbar a semana toda.',
    prize: { itemId: 'batida-coroa-de-pedras' },
  },
};
