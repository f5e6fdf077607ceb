import type { Page } from 'playwright-core';
import type { Backend } from '../../backend/startBackend';
import { LEAGUE_RANK_KEYS } from '../../src/utils/leagueRanks';

/** A list that grows with the player's time in the app, longer than the local backend ever makes it. */
export interface LongList {
  name: string;
  /** The screen's address. */
  path: string;
  /** Where the screen shows the list only when asked to. */
  open?: (page: Page) => Promise<void>;
  /** What its first row shows. */
  firstRow: string;
  /** Sees to it that the app finds so many. */
  fill: (page: Page, backend: Backend) => unknown;
}

const range = (length: number) => Array.from({ length }, (_, index) => index);

const PLAYERS = ['Tião', 'Marlene', 'Seu Osvaldo', 'Larissa', 'Wellington', 'Rafa do Bar', 'Bia'];
const MODES = ['INDIVIDUAL_1V1', 'FFA_4P', 'DOUBLES_2V2', 'DOUBLES_SOLO'];

const player = (number: number) => {
  const name = PLAYERS[number % PLAYERS.length];
  return { nickname: name, name, is_verified_creator: number % 5 === 0 };
};

const match = (number: number) => {
  const isWin = number % 2 === 0;
  return {
    id: `match-${number}`,
    result: isWin ? 'win' : 'loss',
    finished_at: new Date(Date.UTC(2027, 0, 20) - number * 3_600_000).toISOString(),
    mode: MODES[number % MODES.length],
    is_private: false,
    is_free: false,
    bet_amount: 5,
    entry_paid: 5,
    payout: isWin ? 9 : null,
    end_reason: number % 9 === 0 ? 'DISCONNECT_TIMEOUT' : null,
    match_scores: { 1: isWin ? 6 : 4, 2: isWin ? 4 : 6 },
    opponents: [player(number), player(number + 1)],
  };
};

const MATCHES = range(2000).map(match);
const LATER_PAGE = 20;
/** So many that the later pages, which are as long as the backend's, come in at the end of the long list. */
const FIRST_PAGE = 1800;

const history: LongList = {
  name: 'a history of 2,000 matches',
  path: '/historico',
  firstRow: 'vs Tião, Marlene',
  fill: (page) =>
    page.route('**/game/history?page=*', (route) => {
      const number = Number(new URL(route.request().url()).searchParams.get('page'));
      const end = FIRST_PAGE + (number - 1) * LATER_PAGE;
      const start = number === 1 ? 0 : end - LATER_PAGE;
      return route.fulfill({ json: { games: MATCHES.slice(start, end), hasMore: end < MATCHES.length } });
    }),
};

const PORTRAITS = ['capivara', 'gato', 'tucano', 'arara', 'onca'];

const ranking: LongList = {
  name: 'a ranking of 500 players',
  path: '/ranking',
  firstRow: '#4',
  fill: (page) =>
    page.route('**/game/leaderboard?period=*', (route) => {
      const leaderboard = range(500).map((index) => ({
        userId: `player-${index}`,
        position: index + 1,
        name: PLAYERS[index % PLAYERS.length],
        avatar: `/cosmetics/items/avatar-${PORTRAITS[index % PORTRAITS.length]}`,
        rank: LEAGUE_RANK_KEYS[index % LEAGUE_RANK_KEYS.length],
        points: 5000 - 10 * index,
        is_verified_creator: index % 5 === 0,
      }));
      return route.fulfill({ json: { leaderboard } });
    }),
};

const shop: LongList = {
  name: 'a shop of 300 avatars',
  path: '/colecao?pane=shop&category=AVATAR',
  firstRow: 'Capivara',
  fill: (_page, backend) =>
    backend.service.catalogue.change((stock) => {
      const avatars = stock.filter(({ category, notForSale }) => category === 'AVATAR' && !notForSale);
      const copies = range(300 - avatars.length).map((index) => ({
        ...avatars[index % avatars.length],
        id: `copy-${index}`,
      }));
      return [...stock, ...copies];
    }),
};

const BRACKET_TABLES = 256;

const seatsOf = (table: number) =>
  [2 * table, 2 * table + 1].map((number, index) => ({
    userId: `player-${number}`,
    name: PLAYERS[number % PLAYERS.length],
    team: index + 1,
  }));

const isPlaying = (table: number) => table % 2 === 0;

const bracketTables = range(BRACKET_TABLES).map((table) => ({
  id: `table-${table}`,
  tournament_round: 1,
  status: isPlaying(table) ? 'PLAYING' : 'FINISHED',
  winner_id: isPlaying(table) ? null : `player-${2 * table}`,
  players: seatsOf(table).map(({ name, ...seat }) => ({ ...seat, user: { name }, accepted: true })),
}));

const liveTables = range(BRACKET_TABLES).map((table) => ({
  gameId: `table-${table}`,
  status: isPlaying(table) ? 'PLAYING' : 'FINISHED',
  players: seatsOf(table),
  scores: { 1: table % 6, 2: (table + 3) % 6 },
  spectatable: true,
}));

const bracket: LongList = {
  name: 'a bracket of 512 players',
  path: '/torneio/copa/chave',
  firstRow: 'Em andamento',
  fill: async (page) => {
    const players = bracketTables.flatMap(({ players: seats, winner_id: winner }) =>
      seats.map(({ user, userId }) => ({
        userId,
        user,
        eliminated_at: winner && winner !== userId ? '2027-01-20T12:00:00Z' : null,
      })),
    );
    const tournament = {
      id: 'copa',
      name: 'Copa da Praça',
      status: 'IN_PROGRESS',
      mode: 'INDIVIDUAL_1V1',
      current_round: 1,
      total_rounds: 9,
      bracket_size: 512,
      current_players: 512,
      prize_pool: 4608,
    };
    await page.route('**/tournaments/copa/bracket', (route) =>
      route.fulfill({ json: { tournament, players, games: bracketTables } }),
    );
    await page.route('**/tournaments/copa/live', (route) =>
      route.fulfill({ json: { currentRound: 1, tables: liveTables } }),
    );
  },
};

const tournament = (number: number) => ({
  id: `tournament-${number}`,
  name: `Copa da Praça ${number + 1}`,
  status: number % 7 === 3 ? 'FULL' : 'OPEN',
  mode: MODES[number % MODES.length],
  starts_at: new Date(Date.now() + (number + 1) * 3_600_000).toISOString(),
  created_at: new Date(0).toISOString(),
  entry_fee: number % 3 === 0 ? 0 : 5 * (number % 5),
  prize_type: number % 4 === 0 ? 'BONUS' : 'REAL',
  initial_prize_pool: 50 * (number % 9),
  max_players: 64,
  current_players: number % 64,
  requires_access_code: number % 11 === 5,
  is_in_person: number % 13 === 6,
});

const tournaments: LongList = {
  name: 'a tab of 512 tournaments',
  path: '/',
  firstRow: 'Copa da Praça 1',
  fill: (page) => {
    const json = { tournaments: range(512).map(tournament) };
    return page.route('**/game/tournaments', (route) => route.fulfill({ json }));
  },
  open: (page) => page.getByRole('button', { name: 'Torneios' }).click(),
};

export const LONG_LISTS: readonly LongList[] = [history, ranking, shop, bracket, tournaments];
