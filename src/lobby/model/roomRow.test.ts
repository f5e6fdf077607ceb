import { queueActivityLabel, roomRowTexts, type RoomRowState } from './roomRow';

test.each([
  [null, 2, null],
  [0, 2, '0 procurando'],
  [3.7, 2, '3 procurando'],
  [-2, 2, '0 procurando'],
  [3, 4, '3/4 na mesa'],
  [4, 4, '0/4 na mesa'],
  [5, 4, '1/4 na mesa'],
])('%p players at a table of %p: %p', (count, seats, label) => {
  expect(queueActivityLabel(count, seats)).toBe(label);
});

const room = { id: 'r5', buyIn: 5, prize: 9, closedOnline: false };
const open: RoomRowState = {
  room,
  section: '1v1',
  searchingCount: null,
  joining: false,
  blockedReason: null,
};
const closed: RoomRowState = { ...open, room: { ...room, closedOnline: true } };

test.each<[string, RoomRowState, string, boolean]>([
  ['open', open, 'Jogar: entrada R$\u00a05,00', false],
  ['free', { ...open, room: { ...room, buyIn: null } }, 'Jogar: sala grátis', false],
  ['closed', closed, 'Fechada: entrada R$\u00a05,00', true],
  ['blocked', { ...open, blockedReason: 'Pausa' }, 'Indisponível: entrada R$\u00a05,00', true],
  ['blocked and closed', { ...closed, blockedReason: 'Pausa' }, 'Indisponível: entrada R$\u00a05,00', true],
  ['chosen', { ...open, joining: true }, 'Entrando…: entrada R$\u00a05,00', false],
])('the button of a room that is %s', (_state, row, accessibilityLabel, disabled) => {
  expect(roomRowTexts(row).play).toEqual(
    expect.objectContaining({ accessibilityLabel, disabled, busy: row.joining }),
  );
});

test.each<[string, RoomRowState, string | null, boolean]>([
  ['unknown', open, null, false],
  ['nobody', { ...open, searchingCount: 0 }, '0 procurando', false],
  ['one', { ...open, searchingCount: 1 }, '1 procurando', true],
  ['both hands of a pair', { ...open, section: 'duo', searchingCount: 1 }, '1 procurando', true],
  ['a table of four', { ...open, section: '2v2', searchingCount: 3 }, '3/4 na mesa', true],
  ['closed', { ...closed, searchingCount: 1 }, '1 procurando', false],
  [
    'closed until more are there',
    { ...closed, room: { ...closed.room, opensAtOnline: 30 }, searchingCount: 1 },
    null,
    false,
  ],
])('who waits: %s', (_who, row, activity, isWaiting) => {
  expect(roomRowTexts(row)).toMatchObject({ activity, isWaiting });
});

test('a closed table says when it opens, unless the player may not play there at all', () => {
  const waiting = { ...closed, room: { ...closed.room, opensAtOnline: 30 } };
  expect(roomRowTexts(waiting).hurdle).toBe('Abre com 30 jogadores online');
  expect(roomRowTexts({ ...waiting, blockedReason: 'Pausa' }).hurdle).toBe('Pausa');
  expect(roomRowTexts(open).hurdle).toBeNull();
});
