import type { GameMode } from '../utils/gameModes';
import { applyRoomsStatePatch, isFree1v1TableOpen, lobbyRoomsForMode, readServerRooms } from './lobbyRooms';

const row = (mode: GameMode, bet_amount: unknown, status = 'open') => ({
  id: `${mode}-${bet_amount}`,
  mode,
  bet_amount,
  status,
});

test.each<[GameMode, number, number, number]>([
  ['INDIVIDUAL_1V1', 2.5, 0.1, 4.5],
  ['INDIVIDUAL_1V1', 3.33, 0.1, 5.99],
  ['INDIVIDUAL_1V1', 2.5, 0.125, 4.38],
  ['INDIVIDUAL_1V1', 0.35, 0.075, 0.65],
  ['DOUBLES_SOLO', 5, 0.1, 9],
  ['DOUBLES_2V2', 2.5, 0.1, 4.5],
  ['FFA_4P', 2.5, 0.125, 8.75],
  ['FFA_4P', 3.33, 0.1, 11.99],
  ['FFA_4P', 0.35, 0.075, 1.29],
  ['FFA_4P', 5, 0, 20],
])('%s at R$ %d with an edge of %d: the winner takes R$ %d', (mode, stake, edge, prize) => {
  expect(lobbyRoomsForMode(readServerRooms([row(mode, stake)]), mode, edge)[0].prize).toBe(prize);
});

test('a list is read for what it is: the smallest stake first, the free room without a prize', () => {
  const rooms = readServerRooms([
    row('INDIVIDUAL_1V1', '10'),
    row('INDIVIDUAL_1V1', 0),
    row('INDIVIDUAL_1V1', 'cinco'),
    row('ARENA_1V1' as GameMode, 5),
    row('FFA_4P', 5),
    null,
  ]);
  const lobbyRooms = lobbyRoomsForMode(rooms, 'INDIVIDUAL_1V1', 0.1);
  expect(lobbyRooms.map(({ buyIn, prize }) => [buyIn, prize])).toEqual([
    [null, 0],
    [10, 18],
  ]);
  expect([isFree1v1TableOpen(rooms), isFree1v1TableOpen([])]).toEqual([true, false]);
});

test('rooms close and open again as the server says', () => {
  const news = (mode: GameMode, bet_amount: unknown, status: string) =>
    readServerRooms([{ mode, bet_amount, status, opens_at_online: 8 }]);
  const rooms = readServerRooms([row('INDIVIDUAL_1V1', 0), row('INDIVIDUAL_1V1', 5)]);

  const closed = applyRoomsStatePatch(rooms, news('INDIVIDUAL_1V1', '5.00', 'closed_online'));
  expect(closed.map(({ id, isClosed }) => [id, isClosed])).toEqual([
    ['INDIVIDUAL_1V1-0', false],
    ['INDIVIDUAL_1V1-5', true],
  ]);
  expect(applyRoomsStatePatch(closed, news('INDIVIDUAL_1V1', 5, 'open'))[1].isClosed).toBe(false);
  const both = [...news('INDIVIDUAL_1V1', 5, 'closed_online'), ...news('INDIVIDUAL_1V1', 5, 'open')];
  expect(applyRoomsStatePatch(rooms, both)[1].isClosed).toBe(false);
  expect(applyRoomsStatePatch(rooms, news('FFA_4P', 5, 'closed_online'))).toHaveLength(3);
  expect(applyRoomsStatePatch(rooms, news('FFA_4P', 5, 'open'))).toEqual(rooms);
  expect(isFree1v1TableOpen(applyRoomsStatePatch(rooms, news('INDIVIDUAL_1V1', 0, 'closed_online')))).toBe(
    false,
  );
});
