import type { Page } from 'playwright-core';

/** A list that grows with the player's time in the app, longer than the local backend ever makes it. */
export interface LongList {
  name: string;
  /** The screen's address. */
  path: string;
  /** What its first row shows. */
  firstRow: string;
  /** Puts the long replies in the place of the backend's. */
  fill: (page: Page) => Promise<unknown>;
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

export const LONG_LISTS: readonly LongList[] = [history];
