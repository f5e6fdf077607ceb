import { LEAGUE_RANK_KEYS, type LeagueRank } from '../../src/utils/leagueRanks';
import { settings } from '../settings';

/** From how many points of the month on a league begins, and what it pays when the month closes. */
export const LADDER: readonly { rank: LeagueRank; min: number; coins: number }[] = [
  { rank: 'BRONZE', min: 0, coins: 0 },
  { rank: 'SILVER', min: 150, coins: 100 },
  { rank: 'GOLD', min: 400, coins: 250 },
  { rank: 'PLATINUM', min: 900, coins: 500 },
  { rank: 'DIAMOND', min: 1800, coins: 800 },
  { rank: 'MASTER', min: 4000, coins: 1000 },
];

export const POINTS = { win: 10, finished: 3, flawless: 5 };

export const POINT_RULES = [
  { id: 'win', points: POINTS.win, label: 'Vitória em partida paga', extra: false },
  { id: 'finished', points: POINTS.finished, label: 'Partida paga até o fim', extra: false },
  { id: 'flawless', points: POINTS.flawless, label: 'por ganhar de zero', extra: true },
  {
    id: 'champion',
    points: settings.tournaments.championPoints,
    label: 'Vitória em torneio pago',
    extra: false,
  },
];

export const POINT_RULES_NOTICE =
  'Só contam torneios pagos e partidas pagas das salas, contra outros jogadores. Desafios entre amigos não contam.';

export type Period = 'week' | 'month';

export const RESET_NOTES: Record<Period, string> = {
  week: 'Os pontos da semana voltam a zero na segunda-feira.',
  month: 'Os pontos do mês voltam a zero no dia 1º.',
};

/** Club coins for the first three of a ranking. */
export const PODIUM_COINS: Record<Period, readonly number[]> = {
  week: [150, 100, 50],
  month: [500, 300, 150],
};

export const stepFor = (points: number) => LADDER.findLast(({ min }) => points >= min) ?? LADDER[0];

export const higherRank = (a: LeagueRank, b: LeagueRank): LeagueRank =>
  LEAGUE_RANK_KEYS.indexOf(a) > LEAGUE_RANK_KEYS.indexOf(b) ? a : b;
