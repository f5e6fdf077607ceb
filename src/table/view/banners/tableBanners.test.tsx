import { act, fireEvent, screen } from '@testing-library/react-native';
import { showAtTable } from '../../../../tests/helpers/showAtTable';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { useGameStore } from '../../../store/game.store';
import { keepTableError, showTableError } from '../../session/tableMessages';
import { TileDragProvider } from '../drag/TileDragProvider';
import { ConnectionBanners } from './ConnectionBanners';
import { DuoIntroCard } from './DuoIntroCard';
import { ErrorLine } from './ErrorLine';
import { ReserveUrgencyBanner } from './ReserveUrgencyBanner';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms));

test('the time left until the match is lost runs by itself', () => {
  const table = tableOnTurn([]);
  table.state.setState({ connectionLost: true, ownDisconnectDeadline: Date.now() + 65_000 });
  showAtTable(table, <ConnectionBanners />);
  expect(screen.getByRole('timer')).toHaveTextContent('1:05');
  pass(6000);
  expect(screen.getByRole('timer')).toHaveTextContent('0:59');
});

test('a long reconnection can be tried anew', () => {
  showAtTable(tableOnTurn([]), <ConnectionBanners />);
  pass(14_900);
  expect(screen.queryByRole('link')).toBeNull();
  pass(200);
  expect(screen.getByRole('link', { name: 'Tentar reconectar' })).toBeOnTheScreen();
});

test('the error line shows only what passes by itself', () => {
  const table = tableOnTurn([]);
  showAtTable(table, <ErrorLine />);
  act(() => keepTableError(table, 'Conexão instável'));
  expect(screen.queryByText('Conexão instável')).toBeNull();
  act(() => showTableError(table, 'Jogada inválida'));
  expect(screen.getByText('Jogada inválida')).toBeOnTheScreen();
  pass(3000);
  expect(screen.queryByText('Jogada inválida')).toBeNull();
});

test('the last seconds of the reserve are urgent, until the match is over', () => {
  const players = ['me', 'other'].map((userId) => ({ userId, timeReserveMsRemaining: 60_000 }));
  const matchTimeClock = { version: 1, timeReserveSecondsPerMatch: 60, turnTimeoutSeconds: 30 };
  const table = tableOnTurn([], { players, matchTimeClock, turnClockPhase: 'reserve' });
  const isUrgent = () => screen.queryByText('Seu tempo está acabando, jogue agora') !== null;
  table.state.setState({ turnSeconds: 21 });
  showAtTable(table, <ReserveUrgencyBanner />);
  expect(isUrgent()).toBe(false);
  act(() => table.state.setState({ turnSeconds: 20 }));
  expect(isUrgent()).toBe(true);
  act(() => useGameStore.setState({ gameResult: {} }));
  expect(isUrgent()).toBe(false);
});

test('the card of a duo table goes after a while, with a tap, or when the player takes a tile', () => {
  const players = ['me', 'other', 'me', 'other'].map((userId) => ({ userId }));
  const open = () =>
    showAtTable(
      tableOnTurn([], { mode: 'DOUBLES_SOLO', players }),
      <TileDragProvider>
        <DuoIntroCard />
      </TileDragProvider>,
    );
  const { unmount } = open();
  pass(6900);
  expect(screen.getByText('DUPLAS SOLO')).toBeOnTheScreen();
  pass(200);
  expect(screen.queryByText('DUPLAS SOLO')).toBeNull();
  unmount();
  open();
  fireEvent.press(screen.getByText('Toque para fechar'));
  expect(screen.queryByText('DUPLAS SOLO')).toBeNull();
  screen.unmount();
  open();
  act(() => useGameStore.getState().setSelectedTile({ tile: [6, 4], handIndex: 0 }));
  expect(screen.queryByText('DUPLAS SOLO')).toBeNull();
});
