import { act, render, screen } from '@testing-library/react-native';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { useGameStore } from '../../../store/game.store';
import type { GameSnapshot } from '../../rules/types';
import { GameTableProvider } from '../../session/GameTableProvider';
import { TileDragProvider } from '../drag/TileDragProvider';
import { TurnTimerBadge } from '../hud/TurnTimerBadge';
import { TableNowProvider } from '../TableNowProvider';
import { OwnSeatView } from './OwnSeatView';
import { SeatAvatar } from './SeatAvatar';
import { TableSeats } from './TableSeats';

jest.mock('../../../theme/sound/sfx', () => ({ sfx: {} }));
jest.mock('../layout/TableLayoutProvider', () => ({
  useTableLayout: () => ({ isPortrait: true, width: 360, height: 740 }),
}));
jest.mock('./SeatAvatar', () => ({ SeatAvatar: jest.fn(() => null) }));
jest.mock('../hud/TurnTimerBadge', () => ({
  TurnTimerBadge: jest.fn(jest.requireActual('../hud/TurnTimerBadge').TurnTimerBadge),
}));

function Seats() {
  const game = useGameStore(({ currentGame }) => currentGame!);
  return (
    <TableNowProvider game={game}>
      <TileDragProvider>
        <TableSeats />
        <OwnSeatView />
      </TileDragProvider>
    </TableNowProvider>
  );
}

function sitDown(snapshot: GameSnapshot) {
  const table = tableOnTurn([[1, 3]], snapshot);
  render(
    <GameTableProvider table={table}>
      <Seats />
    </GameTableProvider>,
  );
  return (turnSeconds: number) => act(() => table.state.setState({ turnSeconds }));
}

test.each([
  ['the viewer', 0],
  ['an opponent', 1],
])('while %s thinks, only the clock is drawn anew', (_, currentPlayerIndex) => {
  const tick = sitDown({ currentPlayerIndex });
  tick(12);
  jest.mocked(SeatAvatar).mockClear();
  tick(11);
  expect(screen.getByLabelText('11 segundos')).toBeOnTheScreen();
  expect(SeatAvatar).not.toHaveBeenCalled();
});

test('the time of a new turn never shows at the seat of the last one', () => {
  const passTime = sitDown({ currentPlayerIndex: 1 });
  passTime(12);
  jest.mocked(TurnTimerBadge).mockClear();
  act(() => {
    useGameStore.setState(({ currentGame }) => ({ currentGame: { ...currentGame!, currentPlayerIndex: 0 } }));
    passTime(30);
  });
  expect(screen.getByLabelText('30 segundos')).toBeOnTheScreen();
  const shown = jest.mocked(TurnTimerBadge).mock.calls.map(([{ isOwn, seconds }]) => [isOwn, seconds]);
  expect(shown).not.toContainEqual([undefined, 30]);
});

test('the reserve runs down with the clock once the turn has used up its time', () => {
  const players = ['me', 'other'].map((userId) => ({ userId, timeReserveMsRemaining: 25_000 }));
  const tick = sitDown({ players, turnClockPhase: 'reserve' });
  tick(21);
  expect(screen.getByLabelText('Reserva 21 segundos')).toBeOnTheScreen();
});

test('the second hand of a duo player lies across the table, ready to be played', () => {
  const hands = [[[1, 1]], [null], [[1, 3]], [null]];
  const players = hands.map((hand, seat) => ({ userId: seat % 2 ? 'other' : 'me', hand }));
  sitDown({ mode: 'DOUBLES_SOLO', players, currentPlayerIndex: 2 });
  expect(screen.getByLabelText(/Sua mão 2, 1 peça, na vez/)).toBeOnTheScreen();
  expect(screen.getByRole('button', { name: 'Peça 1 e 3' })).toBeOnTheScreen();
});
