import {
  countTablesInProgress,
  enrollmentBanner,
  enrollmentView,
  waitingChatDockHeight,
  waitingRoomIsPreStart,
  waitingRoomStatusLine,
} from './waitingRoomStatus';

const PLAYERS = [{ userId: 'ana' }, { userId: 'bia' }];

test.each([
  ['ana', null, 'unknown', null],
  ['ana', PLAYERS, 'enrolled', 'Você está inscrito'],
  ['caio', PLAYERS, 'spectator', 'Você não está inscrito'],
  [undefined, PLAYERS, 'spectator', 'Você não está inscrito'],
  ['ana', [], 'spectator', 'Você não está inscrito'],
])('%s among %j is %s', (playerId, players, view, banner) => {
  expect(enrollmentView(playerId, players)).toBe(view);
  expect(enrollmentBanner(enrollmentView(playerId, players))).toBe(banner);
});

test('a table that waits for its players is in progress', () => {
  expect(countTablesInProgress()).toBe(0);
  expect(countTablesInProgress(['PLAYING', 'WAITING', 'FINISHED'].map((status) => ({ status })))).toBe(2);
});

test.each([
  [-5000, 0, 'Montando chave…'],
  [30_000, 0, 'Montando chave…'],
  [30_001, 0, 'Iniciando torneio…'],
  [90_000, 0, 'Iniciando torneio…'],
  [90_001, 0, 'Aguardando próxima rodada…'],
  [100, 1, 'Partidas em andamento'],
])('%d ms after the start with %d tables: %s', (sinceStartMs, tables, line) => {
  expect(waitingRoomStatusLine(sinceStartMs, tables)).toBe(line);
});

test.each([
  ['FULL', 5000, true],
  [undefined, 5000, true],
  [undefined, 0, false],
  [undefined, NaN, false],
  ['IN_PROGRESS', 5000, false],
  ['CANCELLED', 5000, false],
])('%s with %d ms left is before the start: %s', (status, leftMs, isBefore) => {
  expect(waitingRoomIsPreStart(status, leftMs)).toBe(isBefore);
});

test.each([
  [700, 0, 240, 240],
  [200, 0, 240, 192],
  [200, 50, 280, 142],
  [5, -20, 280, 0],
])(
  'a window of %d with %d reserved leaves the chat, which rests at %d, %d',
  (windowHeight, reservedBottom, restingHeight, height) => {
    expect(waitingChatDockHeight({ windowHeight, reservedBottom, restingHeight })).toBe(height);
  },
);
