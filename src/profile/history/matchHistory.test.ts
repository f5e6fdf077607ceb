import {
  endReasonText,
  finishedText,
  historyFigures,
  historyMoney,
  historyResultLabel,
  historySides,
  historyTitle,
  opponentsLine,
  readMatchHistoryPage,
  readMatchHistoryRecord,
  withFirstPage,
  withNextPage,
} from './matchHistory';

const read = (game: object) => readMatchHistoryPage({ games: [{ id: 'm', ...game }] }).games[0];
const readRecord = (game: object) => readMatchHistoryRecord({ game: { id: 'm', ...game } })!;
const shown = (figures: { label: string; value: string }[]) =>
  figures.map(({ label, value }) => `${label}: ${value.replaceAll('\u00a0', ' ')}`);

test.each([
  ['win', null, null, 'Vitória'],
  ['loss', null, null, 'Derrota'],
  [null, null, null, 'Sem resultado'],
  ['draw', 'LEAVE', null, 'Sem resultado'],
  ['win', 'FFA_NO_SHOW_WO', null, 'Vitória por W.O.'],
  ['win', 'LAST_TILE', null, 'Vitória'],
  ['loss', 'MUTUAL_AGREEMENT', 'LEAVE', 'Encerrada por acordo'],
  ['loss', 'DISCONNECT_TIMEOUT', null, 'Derrota por W.O. (desconexão)'],
  ['loss', null, 'DISCONNECT', 'Derrota por W.O. (desconexão)'],
  ['loss', 'FFA_WO', 'DISCONNECT', 'Derrota por W.O. (desconexão)'],
  ['loss', 'LEAVE', 'DISCONNECT', 'Derrota por W.O.'],
  ['loss', 'DISCONNECT_TIMEOUT', 'LEAVE', 'Derrota por W.O.'],
  ['loss', 'AFK_TIMEOUT', 'DISCONNECT', 'Derrota por W.O.'],
])('a %s that ended by %s, for %s, reads "%s"', (result, end_reason, my_forfeit_reason, text) => {
  expect(historyResultLabel(read({ result, end_reason, my_forfeit_reason }))).toBe(text);
});

test.each([
  [{ mode: 'DOUBLES_SOLO' }, 'Duplas 1x1', 'Duplas 1x1'],
  [{ mode: 'ARENA_1V1' }, 'ARENA 1V1', 'ARENA_1V1'],
  [{ mode: 'constructor' }, 'constructor', 'constructor'],
  [{}, 'Partida', 'Partida'],
  [{ mode: 'FFA_4P', is_private: true }, 'Partida privada grátis', 'Partida privada grátis'],
  [{ mode: 'FFA_4P', history_label: 'Copa do Bairro' }, 'Copa do Bairro', 'Copa do Bairro'],
])('%j is titled "%s" in the list, and "%s" by itself', (game, inList, byItself) => {
  const match = read(game);
  expect(historyTitle(match, match.mode.replaceAll('_', ' '))).toBe(inList);
  expect(historyTitle(match)).toBe(byItself);
});

test.each([
  [
    { result: 'win', bet_amount: 5, entry_paid: 5, payout: 9, match_scores: { 1: 6, 2: 4 } },
    ['Entrada: R$ 5,00', 'Placar: 6 × 4', 'Resultado: + R$ 9,00'],
    ['Entrada: R$ 5,00', 'Valor debitado: R$ 5,00', 'Prêmio recebido: R$ 9,00'],
  ],
  [
    { result: 'loss', bet_amount: 5, entry_paid: 5, match_scores: { 2: 6 } },
    ['Entrada: R$ 5,00', 'Placar: 0 × 6', 'Resultado: − R$ 5,00'],
    ['Entrada: R$ 5,00', 'Valor debitado: R$ 5,00'],
  ],
  [{ result: 'loss', bet_amount: 0 }, ['Entrada: Grátis'], ['Entrada: R$ 0,00']],
  [{ is_free: true, bet_amount: 5 }, ['Entrada: Grátis'], ['Entrada: Grátis']],
  [{ is_private: true }, ['Entrada: Privada grátis'], ['Entrada: Partida privada grátis']],
  [
    { bet_amount: '10.50', refunded: '10.50' },
    ['Entrada: R$ 10,50'],
    ['Entrada: R$ 10,50', 'Reembolso: R$ 10,50'],
  ],
])('%j tells what it cost and brought', (game, inList, byItself) => {
  expect(shown(historyFigures(read(game)))).toEqual(inList);
  expect(shown(historyMoney(readRecord(game)))).toEqual(byItself);
});

test('opponents are named by what is known of them', () => {
  const opponents = [{ nickname: 'Tião', name: 'Sebastião' }, null, { nickname: '', name: 'Bia' }, {}];
  expect(opponentsLine(read({ opponents }))).toBe('vs Tião, Bia');
  expect(opponentsLine(read({ opponents: [null] }))).toBe('vs —');
});

test('the time of the end is shown to the minute', () => {
  const finished_at = new Date(2027, 0, 21, 9, 4, 59).toISOString();
  expect(finishedText(read({ finished_at }))).toBe('21/01/2027, 09:04');
  expect(finishedText(read({ finished_at: 'ontem' }))).toBe('');
});

test.each([
  ['two, the player on the second side', { bia: 1, ana: 2 }, 'Você 7, Bia 5', '7 × 5'],
  ['two, the other one unknown by now', { x: 1, ana: 2 }, 'Você 7, Jogador 5', '7 × 5'],
  ['two pairs', { bia: 1, ana: 2, x: 1, y: 2 }, 'Sua dupla 7, Adversários 5', '7 × 5'],
  ['four, each for themselves', { x: 1, bia: 2, y: 3, ana: 4 }, 'Você 2, Adversários 7', '2 × 7'],
  ['nobody known', undefined, 'Time 1 5, Time 2 7', '5 × 7'],
])('the score of a match with %s says whose points are whose', (_, teams, text, score) => {
  const players = Object.entries(teams ?? {}).map(([userId, team], seat) => ({
    userId,
    seat,
    team,
    user: userId === 'bia' ? { name: 'Bia' } : null,
  }));
  const match = readRecord({ players, match_scores: { 1: 5, 2: 7, 3: 0, 4: 2 } });
  const sides = historySides(match, 'ana');
  expect(sides.map(({ name, points }) => `${name} ${points}`).join(', ')).toBe(text);
  expect(shown(historyFigures(match, 'ana'))).toContain(`Placar: ${score}`);
});

test('an unknown reason is shown as it comes', () => {
  expect(['FFA_ALL_FORFEITED', 'LEAVE', 'POWER_CUT', 'constructor'].map(endReasonText)).toEqual([
    'Cancelada: todos saíram',
    'Alguém saiu antes do fim',
    'POWER_CUT',
    'constructor',
  ]);
});

test('records of nonsense are left out, and their fields read as if they were missing', () => {
  const nonsense = { result: {}, finished_at: 5, mode: [], opponents: 'Bia', match_scores: [], payout: {} };
  const { games, hasMore } = readMatchHistoryPage({
    games: [null, 5, {}, { id: 7 }, { id: 'm', ...nonsense }],
    hasMore: 'yes',
  });
  expect([games.length, hasMore]).toEqual([1, false]);
  expect(historyTitle(games[0])).toBe('Partida');
  expect(shown(historyFigures(games[0]))).toEqual(['Entrada: Grátis', 'Placar: 0 × 0']);
  expect(readMatchHistoryPage(null)).toEqual({ games: [], hasMore: false });
  expect(readMatchHistoryRecord({ game: {} })).toBeNull();
  expect(readRecord({ players: [null, { seat: 'x' }], partner: {} })).toMatchObject({
    partners: [],
    seats: [{ seat: 0 }, { seat: 0 }],
  });
});

describe('the pages of the history', () => {
  const page = (from: number, to: number, hasMore = true) =>
    readMatchHistoryPage({
      games: Array.from({ length: from - to + 1 }, (_, index) => ({ id: String(from - index) })),
      hasMore,
    });
  const NOTHING = { games: [], hasMore: false, page: 0 };
  const twoPages = withNextPage(withFirstPage(NOTHING, page(40, 31)), page(30, 21));
  const ids = ({ games }: typeof twoPages) => games.map(({ id }) => Number(id));
  const down = (from: number, to: number) =>
    Array.from({ length: from - to + 1 }, (_, index) => from - index);

  test('a match that ends between two pages shows no other one twice', () => {
    const three = withNextPage(twoPages, page(21, 12, false));
    expect(ids(three)).toEqual(down(40, 12));
    expect(three).toMatchObject({ page: 3, hasMore: false });
  });

  test('new matches come on top, and what was scrolled to stays', () => {
    const after = withFirstPage(twoPages, page(42, 33));
    expect(ids(after)).toEqual(down(42, 21));
    expect(after).toMatchObject({ page: 2, hasMore: true });
  });

  test('after more than a page of new matches the list begins anew', () => {
    const after = withFirstPage(twoPages, page(60, 51));
    expect(ids(after)).toEqual(down(60, 51));
    expect(after).toMatchObject({ page: 1, hasMore: true });
  });
});
