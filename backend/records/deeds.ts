import type { WinType } from '../../src/table/rules/resultTypes';
import type { PodiumHonor } from '../../src/theme/player/podiumHonors';
import type { GameMode } from '../../src/utils/gameModes';
import type { PlayerPast } from './playerPast';
import type { PlayedTournament } from './records';

type Category = 'explore' | 'batidas' | 'memorable' | 'look' | 'reactions';

interface ShopThing {
  category: string;
  rarity: string;
}

/** All that achievements are read from. */
export interface Doings {
  past: PlayerPast;
  tournaments: readonly PlayedTournament[];
  honors: readonly PodiumHonor[];
  /** Things from the shop, not those that everybody has. */
  held: readonly ShopThing[];
  worn: readonly ShopThing[];
}

export interface Deed {
  key: string;
  title: string;
  description: string;
  coins: number;
  /** How often, or how many; else once is enough. */
  target?: number;
  noun?: string;
  category?: Category;
  /** It cannot be done while one of them is closed. */
  modes?: readonly GameMode[];
  /** What is done of a list: the length is the progress. */
  items?: (doings: Doings) => readonly string[];
  count?: (doings: Doings) => number;
}

const WIN_TYPES: readonly WinType[] = ['simples', 'carroca', 'lelo', 'cruzada'];
const SPECIAL: readonly WinType[] = ['carroca', 'lelo', 'cruzada'];
const TABLES = ['INDIVIDUAL_1V1', 'FFA_4P', 'DOUBLES_2V2'] as const;

const closed = ({ past }: Doings, ...types: WinType[]) =>
  past.closings.filter(({ round }) => types.includes(round.winType));

const bestPlace = ({ honors }: Doings, kind: 'WEEK' | 'MONTH') =>
  Math.min(...honors.filter((honor) => honor.kind === kind).map(({ place }) => place));

const once = (isDone: boolean): number => (isDone ? 1 : 0);

const count = (things: readonly ShopThing[], category: string, ...rarities: string[]) =>
  things.filter(
    (thing) => thing.category === category && (!rarities.length || rarities.includes(thing.rarity)),
  ).length;

/** Who closed at least so many rounds of one match, as `mark` tells them apart. */
function closedInOneMatch(
  { past }: Doings,
  mode: GameMode | null,
  mark: (closing: PlayerPast['closings'][number]) => unknown,
): number {
  const marks = new Map<string, Set<unknown>>();
  for (const closing of past.closings)
    if (mode === null || closing.match.mode === mode)
      marks.set(closing.match.id, (marks.get(closing.match.id) ?? new Set()).add(mark(closing)));
  return Math.max(0, ...[...marks.values()].map(({ size }) => size));
}

/** A special ending right after another one. */
const hasEncore = (doings: Doings): boolean => {
  const special = closed(doings, ...SPECIAL);
  return special.some(({ match, index }, place) => {
    const next = special.at(place + 1);
    return next?.match === match && next.index === index + 1;
  });
};

/** Both partners have closed a round of a match that they won. */
const bothHaveClosed = ({ past }: Doings): boolean =>
  past.in('DOUBLES_2V2', [...past.won]).some((match) => {
    const { team } = past.seat(match);
    const seats = match.rounds
      .filter((round) => round.team === team && !round.isBlocked)
      .map(({ seat }) => seat);
    return new Set(seats).size === 2;
  });

const usedReactions = ({ past }: Doings) => past.matches.map((match) => past.seat(match).reactions);

/** In the order in which they are shown. */
export const DEEDS: readonly Deed[] = [
  {
    key: 'first_win',
    title: 'Primeira vitória',
    description: 'Vença uma partida contra outros jogadores',
    coins: 10,
    count: ({ past }) => past.won.length,
  },
  {
    key: 'ten_games',
    title: 'Dez mesas',
    description: 'Jogue 10 partidas contra outros jogadores',
    coins: 10,
    target: 10,
    count: ({ past }) => past.matches.length,
  },
  {
    key: 'ten_wins',
    title: 'Mão firme',
    description: 'Vença 10 partidas contra outros jogadores',
    coins: 20,
    target: 10,
    count: ({ past }) => past.won.length,
  },
  {
    key: 'streak_3',
    title: 'Três seguidas',
    description: 'Vença 3 partidas seguidas contra outros jogadores',
    coins: 15,
    target: 3,
    count: ({ past }) => past.winsInARow(3),
  },
  {
    key: 'streak_5',
    title: 'Cinco seguidas',
    description: 'Vença 5 partidas seguidas contra outros jogadores',
    coins: 25,
    target: 5,
    count: ({ past }) => past.winsInARow(5),
  },
  {
    key: 'fifty_games',
    title: 'Cinquenta mesas',
    description: 'Jogue 50 partidas contra outros jogadores',
    coins: 30,
    target: 50,
    count: ({ past }) => past.matches.length,
  },
  {
    key: 'fifty_wins',
    title: 'Craque do dominó',
    description: 'Vença 50 partidas contra outros jogadores',
    coins: 50,
    target: 50,
    count: ({ past }) => past.won.length,
  },
  {
    key: 'tournament_champ',
    title: 'Taça na mão',
    description: 'Vença um torneio',
    coins: 80,
    count: ({ tournaments }) => tournaments.filter(({ isChampion }) => isChampion).length,
  },
  {
    key: 'warmup_games',
    title: 'Aquecimento',
    description: 'Jogue 3 partidas contra outros jogadores',
    coins: 5,
    target: 3,
    count: ({ past }) => past.matches.length,
  },
  {
    key: 'veteran_games',
    title: 'Figura da praça',
    description: 'Jogue 100 partidas contra outros jogadores',
    coins: 50,
    target: 100,
    count: ({ past }) => past.matches.length,
  },
  {
    key: 'legend_games',
    title: 'Lenda da praça',
    description: 'Jogue 500 partidas contra outros jogadores',
    coins: 150,
    target: 500,
    count: ({ past }) => past.matches.length,
  },
  {
    key: 'wins_100',
    title: 'Cem vitórias',
    description: 'Vença 100 partidas contra outros jogadores',
    coins: 100,
    target: 100,
    count: ({ past }) => past.won.length,
  },
  {
    key: 'streak_10',
    title: 'Dez seguidas',
    description: 'Vença 10 partidas seguidas contra outros jogadores',
    coins: 60,
    target: 10,
    count: ({ past }) => past.winsInARow(10),
  },
  {
    key: 'first_batida',
    title: 'Bateu!',
    description: 'Bata pela primeira vez contra outros jogadores',
    coins: 5,
    count: ({ past }) => past.closings.length,
  },
  {
    key: 'carroca_5',
    title: 'Carroça na mesa',
    description: 'Bata 5 vezes de carroça contra outros jogadores',
    coins: 20,
    target: 5,
    count: (doings) => closed(doings, 'carroca').length,
  },
  {
    key: 'lelo_5',
    title: 'Lá e lô',
    description: 'Bata 5 vezes de lá e lô contra outros jogadores',
    coins: 30,
    target: 5,
    count: (doings) => closed(doings, 'lelo').length,
  },
  {
    key: 'cruzada_5',
    title: 'Cruzada certeira',
    description: 'Bata 5 vezes de cruzada contra outros jogadores',
    coins: 40,
    target: 5,
    count: (doings) => closed(doings, 'cruzada').length,
  },
  {
    key: 'weekly_top3',
    title: 'Pódio da semana',
    description: 'Termine a semana no pódio',
    coins: 20,
    count: (doings) => once(bestPlace(doings, 'WEEK') <= 3),
  },
  {
    key: 'weekly_champion',
    title: 'Semana perfeita',
    description: 'Termine a semana em primeiro lugar',
    coins: 40,
    count: (doings) => once(bestPlace(doings, 'WEEK') === 1),
  },
  {
    key: 'monthly_top3',
    title: 'Pódio do mês',
    description: 'Termine o mês no pódio',
    coins: 40,
    count: (doings) => once(bestPlace(doings, 'MONTH') <= 3),
  },
  {
    key: 'monthly_champion',
    title: 'O mês é seu',
    description: 'Termine o mês em primeiro lugar',
    coins: 80,
    count: (doings) => once(bestPlace(doings, 'MONTH') === 1),
  },
  {
    key: 'tournament_debut',
    title: 'Estreia no torneio',
    description: 'Jogue um torneio',
    coins: 10,
    count: ({ tournaments }) => tournaments.length,
  },
  {
    key: 'tournament_finalist',
    title: 'Na final',
    description: 'Chegue à final de um torneio',
    coins: 40,
    count: ({ tournaments }) => tournaments.filter(({ isFinalist }) => isFinalist).length,
  },
  {
    key: 'collector_3',
    title: 'Coleção começada',
    description: 'Tenha 3 itens da loja',
    coins: 15,
    target: 3,
    count: ({ held }) => held.length,
  },
  {
    key: 'style_own',
    title: 'Estilo próprio',
    description: 'Use um item da loja',
    coins: 5,
    count: ({ worn }) => worn.length,
  },
  {
    key: 'ffa_first_win',
    title: 'Um contra três',
    description: 'Vença uma partida de Individual 4P contra outros jogadores',
    coins: 15,
    modes: ['FFA_4P'],
    count: ({ past }) => past.in('FFA_4P', [...past.won]).length,
  },
  {
    key: 'ffa_wins_10',
    title: 'Quatro na mesa',
    description: 'Vença 10 partidas de Individual 4P contra outros jogadores',
    coins: 40,
    target: 10,
    modes: ['FFA_4P'],
    count: ({ past }) => past.in('FFA_4P', [...past.won]).length,
  },
  {
    key: 'ffa_wins_50',
    title: 'Cada um por si',
    description: 'Vença 50 partidas de Individual 4P contra outros jogadores',
    coins: 100,
    target: 50,
    modes: ['FFA_4P'],
    count: ({ past }) => past.in('FFA_4P', [...past.won]).length,
  },
  {
    key: 'ffa_two_sides_5',
    title: 'Dos dois lados',
    description:
      'No Individual 4P contra outros jogadores, bata 5 vezes com uma peça que serve nas duas pontas',
    coins: 30,
    target: 5,
    modes: ['FFA_4P'],
    count: (doings) =>
      closed(doings, 'lelo', 'cruzada').filter(({ match }) => match.mode === 'FFA_4P').length,
  },
  {
    key: 'ffa_tournament_champion',
    title: 'Taça dos quatro',
    description: 'Vença um torneio de Individual 4P',
    coins: 80,
    count: ({ tournaments }) =>
      tournaments.filter(({ isChampion, mode }) => isChampion && mode === 'FFA_4P').length,
  },

  {
    key: 'club_three_days',
    category: 'explore',
    title: 'Três dias de praça',
    description: 'Jogue contra outros jogadores em 3 dias diferentes',
    coins: 10,
    target: 3,
    noun: 'dias',
    count: ({ past }) => past.days(),
  },
  {
    key: 'club_twelve_days',
    category: 'explore',
    title: 'Cadeira cativa',
    description: 'Jogue contra outros jogadores em 12 dias diferentes',
    coins: 30,
    target: 12,
    noun: 'dias',
    count: ({ past }) => past.days(),
  },
  {
    key: 'club_table_passport',
    category: 'explore',
    title: 'Passaporte das mesas',
    description: 'Jogue contra outros jogadores em cada tipo de mesa',
    coins: 20,
    target: 3,
    noun: 'mesas',
    modes: TABLES,
    items: ({ past }) => TABLES.filter((mode) => past.in(mode).length > 0),
  },
  {
    key: 'club_two_hands_intro',
    category: 'explore',
    title: 'Duas mãos',
    description: 'Jogue uma partida de Duplas 1x1 contra outros jogadores',
    coins: 10,
    modes: ['DOUBLES_SOLO'],
    count: ({ past }) => past.in('DOUBLES_SOLO').length,
  },
  {
    key: 'club_versatile_winner',
    category: 'explore',
    title: 'Vence em qualquer mesa',
    description: 'Vença em cada tipo de mesa contra outros jogadores',
    coins: 40,
    target: 3,
    noun: 'mesas',
    modes: TABLES,
    items: ({ past }) => TABLES.filter((mode) => past.in(mode, [...past.won]).length > 0),
  },
  {
    key: 'club_ffa_new_faces',
    category: 'explore',
    title: 'Caras novas',
    description: 'Jogue o Individual 4P contra 12 adversários diferentes',
    coins: 20,
    target: 12,
    noun: 'adversários',
    modes: ['FFA_4P'],
    count: ({ past }) => past.opponents(past.in('FFA_4P')),
  },
  {
    key: 'club_duo_chemistry',
    category: 'explore',
    title: 'Dupla afinada',
    description: 'Vença 5 partidas com a mesma dupla contra outros jogadores',
    coins: 30,
    target: 5,
    noun: 'vitórias',
    modes: ['DOUBLES_2V2'],
    count: ({ past }) => Math.max(0, ...past.partnersWonWith()),
  },
  {
    key: 'club_many_rivals',
    category: 'explore',
    title: 'Praça cheia',
    description: 'Jogue contra 25 adversários diferentes',
    coins: 30,
    target: 25,
    noun: 'adversários',
    count: ({ past }) => past.opponents(),
  },

  {
    key: 'club_batida_trio',
    category: 'batidas',
    title: 'Trio de batidas',
    description: 'Contra outros jogadores, bata de carroça, de lá e lô e de cruzada',
    coins: 40,
    target: 3,
    noun: 'batidas',
    items: (doings) =>
      SPECIAL.filter((type) => closed(doings, type).length > 0).map((type) => type.toUpperCase()),
  },
  {
    key: 'club_batida_encore',
    category: 'batidas',
    title: 'Bis',
    description: 'Contra outros jogadores, bata de carroça, lá e lô ou cruzada em duas rodadas seguidas',
    coins: 30,
    count: (doings) => once(hasEncore(doings)),
  },
  {
    key: 'club_batida_mosaic',
    category: 'batidas',
    title: 'Mosaico',
    description: 'Bata de 3 jeitos diferentes na mesma partida contra outros jogadores',
    coins: 30,
    target: 3,
    noun: 'batidas',
    count: (doings) => closedInOneMatch(doings, null, ({ round }) => round.winType),
  },
  {
    key: 'club_ffa_four_seats',
    category: 'batidas',
    title: 'Quatro cadeiras',
    description: 'No Individual 4P contra outros jogadores, bata em cada um dos 4 lugares da mesa',
    coins: 25,
    target: 4,
    noun: 'lugares',
    modes: ['FFA_4P'],
    count: ({ past }) =>
      new Set(past.closings.filter(({ match }) => match.mode === 'FFA_4P').map(({ round }) => round.seat))
        .size,
  },
  {
    key: 'club_finish_all_batidas',
    category: 'batidas',
    title: 'Todas as batidas',
    description: 'Bata de todos os jeitos contra outros jogadores',
    coins: 40,
    target: 4,
    noun: 'batidas',
    items: (doings) => WIN_TYPES.filter((type) => closed(doings, type).length > 0),
  },

  {
    key: 'club_blocked_win',
    category: 'memorable',
    title: 'Trancou e levou',
    description: 'Vença uma rodada trancada contra outros jogadores',
    coins: 10,
    count: ({ past }) => past.blockedMargins().length,
  },
  {
    key: 'club_one_pip_margin',
    category: 'memorable',
    title: 'Por um pontinho',
    description: 'Com a mesa trancada, vença a rodada por 1 ponto contra outros jogadores',
    coins: 30,
    count: ({ past }) => past.blockedMargins().filter((margin) => margin === 1).length,
  },
  {
    key: 'club_score_comeback',
    category: 'memorable',
    title: 'Virada',
    description: 'Contra outros jogadores, vença uma partida que você perdia por 4 pontos',
    coins: 30,
    count: ({ past }) => past.won.filter((match) => Math.min(...past.leads(match)) <= -4).length,
  },
  {
    key: 'club_clean_sweep',
    category: 'memorable',
    title: 'Embalo',
    description: 'Vença 3 rodadas seguidas na mesma partida contra outros jogadores',
    coins: 20,
    target: 3,
    noun: 'rodadas',
    count: ({ past }) => Math.max(0, ...past.matches.map((match) => past.longestRun(match))),
  },
  {
    key: 'club_duo_both_close',
    category: 'memorable',
    title: 'Os dois batem',
    description: 'Vença em dupla contra outros jogadores, com uma batida de cada um',
    coins: 25,
    modes: ['DOUBLES_2V2'],
    count: (doings) => once(bothHaveClosed(doings)),
  },
  {
    key: 'club_solo_both_hands_close',
    category: 'memorable',
    title: 'Com as duas mãos',
    description: 'Em Duplas 1x1 contra outros jogadores, bata com cada uma das suas mãos na mesma partida',
    coins: 25,
    target: 2,
    noun: 'mãos',
    modes: ['DOUBLES_SOLO'],
    count: (doings) => closedInOneMatch(doings, 'DOUBLES_SOLO', ({ round }) => round.seat),
  },
  {
    key: 'club_ffa_last_laugh',
    category: 'memorable',
    title: 'Quem ri por último',
    description: 'No Individual 4P contra outros jogadores, vença uma partida que você perdia por 2 pontos',
    coins: 30,
    modes: ['FFA_4P'],
    count: ({ past }) =>
      past.in('FFA_4P', [...past.won]).filter((match) => Math.min(...past.leads(match)) <= -2).length,
  },

  {
    key: 'look_avatar_common',
    category: 'look',
    title: 'Cara nova',
    description: 'Use um avatar da loja',
    coins: 5,
    count: ({ worn }) => count(worn, 'AVATAR'),
  },
  {
    key: 'look_avatar_rare',
    category: 'look',
    title: 'Cara rara',
    description: 'Use um avatar raro, épico ou lendário',
    coins: 15,
    count: ({ worn }) => count(worn, 'AVATAR', 'RARE', 'EPIC', 'LEGENDARY'),
  },
  {
    key: 'look_avatar_epic',
    category: 'look',
    title: 'Cara de craque',
    description: 'Use um avatar épico ou lendário',
    coins: 30,
    count: ({ worn }) => count(worn, 'AVATAR', 'EPIC', 'LEGENDARY'),
  },
  {
    key: 'look_background_first',
    category: 'look',
    title: 'Novo cenário',
    description: 'Use um fundo da loja',
    coins: 5,
    count: ({ worn }) => count(worn, 'AVATAR_BACKGROUND'),
  },
  {
    key: 'look_background_epic',
    category: 'look',
    title: 'Cenário de gala',
    description: 'Use um fundo épico ou lendário',
    coins: 30,
    count: ({ worn }) => count(worn, 'AVATAR_BACKGROUND', 'EPIC', 'LEGENDARY'),
  },
  {
    key: 'look_complete',
    category: 'look',
    title: 'Visual completo',
    description: 'Use um avatar e um fundo da loja ao mesmo tempo',
    coins: 15,
    target: 2,
    noun: 'itens',
    count: ({ worn }) => Math.min(1, count(worn, 'AVATAR')) + Math.min(1, count(worn, 'AVATAR_BACKGROUND')),
  },
  {
    key: 'look_collection_in_use',
    category: 'look',
    title: 'Coleção em uso',
    description: 'Use 3 itens da loja ao mesmo tempo',
    coins: 20,
    target: 3,
    noun: 'itens',
    count: ({ worn }) => worn.length,
  },

  {
    key: 'reaction_favorite',
    category: 'reactions',
    title: 'Do coração',
    description: 'Escolha uma reação da loja para usar na mesa',
    coins: 5,
    count: ({ worn }) => count(worn, 'REACTION'),
  },
  {
    key: 'reaction_first',
    category: 'reactions',
    title: 'Puxou conversa',
    description: 'Use uma reação em uma partida contra outros jogadores',
    coins: 5,
    count: (doings) => usedReactions(doings).flat().length,
  },
  {
    key: 'reaction_types_3',
    category: 'reactions',
    title: 'Três jeitos de falar',
    description: 'Use 3 reações diferentes em partidas contra outros jogadores',
    coins: 10,
    target: 3,
    noun: 'reações',
    count: (doings) => new Set(usedReactions(doings).flat()).size,
  },
  {
    key: 'reaction_slots_4',
    category: 'reactions',
    title: 'Resposta para tudo',
    description: 'Tenha 4 reações da loja em uso',
    coins: 20,
    target: 4,
    noun: 'reações',
    count: ({ worn }) => count(worn, 'REACTION'),
  },
  {
    key: 'reaction_matches_5',
    category: 'reactions',
    title: 'Papo em dia',
    description: 'Use reações em 5 partidas contra outros jogadores',
    coins: 10,
    target: 5,
    noun: 'partidas',
    count: (doings) => usedReactions(doings).filter(({ length }) => length > 0).length,
  },
];
