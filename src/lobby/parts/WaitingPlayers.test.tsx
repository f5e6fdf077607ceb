import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { FakeSocket } from '../../../tests/helpers/fakeSocket';
import { assignSocket } from '../../services/realtime/socketState';
import { disconnectSocket } from '../../services/socket';
import { setLobby } from '../lobby.store';
import { handleSelectRoom } from '../play/handleSelectRoom';
import { useWaitingSeats } from '../queue/useWaitingSeats';
import type { GameMode } from '../../utils/gameModes';
import { useRoomsLockStore } from '../roomsLock.store';
import { WaitingPlayers } from './WaitingPlayers';

jest.mock('../play/handleSelectRoom', () => ({ handleSelectRoom: jest.fn() }));

const room = (mode: GameMode, stake: number) => ({ id: `${mode}-${stake}`, mode, stake, isClosed: false });
const SOLO = { mode: 'INDIVIDUAL_1V1', betAmount: 5, allowPieceDraw: true, searchId: 'search-1' };
const FREE = { mode: 'INDIVIDUAL_1V1', betAmount: 0 };
const FOUR = { mode: 'FFA_4P', betAmount: 2, waitingCount: 3, requiredCount: 4 };

let line: FakeSocket;
let asked: number;

beforeEach(() => {
  asked = 0;
  line = new FakeSocket();
  line.on('queue:stats:request', () => (asked += 1));
  assignSocket(line.asSocket());
  setLobby({ rooms: [room('INDIVIDUAL_1V1', 0), room('INDIVIDUAL_1V1', 5), room('FFA_4P', 2)] });
});
afterEach(() => act(disconnectSocket));

const tell = (event: string, payload?: unknown) => act(() => void line.emit(event, payload));
const playButtons = () => screen.queryAllByText('JOGAR AGORA');

test('a card leads to the very player who waits, and tables that the lobby lacks have none', () => {
  render(<WaitingPlayers hasOffers />);
  act(() => line.open());
  expect(asked).toBe(1);
  tell('queue:waiting-players', [SOLO, { ...SOLO, betAmount: 50 }, FOUR, FREE]);
  expect(playButtons()).toHaveLength(3);
  expect(screen.getByText('Jogador na mesa Solo 2P de R$ 5 · Com compra')).toBeTruthy();
  expect(screen.getByText('Jogador na mesa Solo 2P grátis · Sem compra')).toBeTruthy();
  expect(screen.getByText('3/4')).toBeTruthy();
  fireEvent.press(playButtons()[0]);
  expect(handleSelectRoom).toHaveBeenCalledWith(
    expect.objectContaining({ id: 'INDIVIDUAL_1V1-5', buyIn: 5 }),
    '1v1',
    { allowPieceDraw: true, cardSearchId: 'search-1' },
  );
  act(() => useRoomsLockStore.setState({ locked: true }));
  expect(playButtons()).toHaveLength(0);
  act(() => useRoomsLockStore.setState({ locked: false }));
});

test('single players count until a list has come, and a lost connection forgets them all', () => {
  render(<WaitingPlayers hasOffers />);
  act(() => line.open());
  tell('queue:waiting-player', SOLO);
  expect(playButtons()).toHaveLength(1);
  tell('queue:waiting-players', []);
  tell('queue:waiting-player', SOLO);
  expect(playButtons()).toHaveLength(0);
  tell('queue:waiting-players', [SOLO]);
  act(() => line.drop('transport close'));
  expect(playButtons()).toHaveLength(0);
  act(() => line.open());
  tell('queue:waiting-player', SOLO);
  expect([asked, playButtons().length]).toEqual([2, 1]);
});

test.each([
  [undefined, 1],
  ['3', 1],
  [3, 3],
  [4, 1],
  [6, 2],
])('%s players who search fill %i seats of a table for four', (searching, seats) => {
  const Seats = () => `${useWaitingSeats(2.5)} seats`;
  render(<WaitingPlayers hasOffers />);
  render(<Seats />);
  act(() => line.open());
  tell('queue:stats', { FFA_4P: { byBet: { '2.5': searching } } });
  expect(screen.toJSON()).toBe(`${seats} seats`);
});
