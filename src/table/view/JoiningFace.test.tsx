import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { tableOnTurn } from '../../../tests/helpers/tableOnTurn';
import { useAuthStore } from '../../store/auth.store';
import { useGameStore } from '../../store/game.store';
import type { GameTableState } from '../session/gameTable.store';
import { GameTableProvider } from '../session/GameTableProvider';
import { JoiningFace } from './JoiningFace';

jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('./layout/TableLayoutProvider', () => ({ useTableLayout: () => ({ isPortrait: true }) }));

beforeEach(() => {
  jest.useFakeTimers();
  useAuthStore.setState({ refreshUser: async () => true });
});
afterEach(() => jest.useRealTimers());

function join(state: Partial<GameTableState> = {}) {
  const table = tableOnTurn([]);
  useGameStore.getState().clearGame();
  table.state.setState(state);
  render(
    <GameTableProvider table={table}>
      <JoiningFace />
    </GameTableProvider>,
  );
  return table;
}

const buttons = () => screen.queryAllByRole('button').map(({ props }) => props.accessibilityLabel);

test('a join that takes long can be tried anew or given up', () => {
  const { route } = join();
  const leave = jest.spyOn(route, 'leave');
  act(() => jest.advanceTimersByTime(14_900));
  expect(buttons()).toEqual([]);
  act(() => jest.advanceTimersByTime(200));
  expect(screen.getByText('Sem conexão com o servidor.')).toBeOnTheScreen();
  expect(buttons()).toEqual(['Tentar reconectar', 'Voltar']);
  fireEvent.press(screen.getByText('Voltar'));
  expect(leave).toHaveBeenCalledTimes(1);
});

const ERROR = { text: 'Falha ao conectar na partida', isPassing: true };

test.each([
  [{ connectionLost: true, error: ERROR }, ERROR.text, ['Tentar novamente', 'Voltar']],
  [
    { connectionLost: true, error: ERROR, tableStateError: true },
    'Erro da mesa. Não foi possível atualizar a partida.',
    ['Reconectar à partida', 'Voltar'],
  ],
  [{ sessionExpired: true, connectionLost: true }, 'Sua sessão expirou, entre de novo', []],
])('%j', (state, text, offered) => {
  join(state);
  expect(screen.getByText(text)).toBeOnTheScreen();
  expect(buttons()).toEqual(offered);
});

test('a match that ends before its first state leaves nobody waiting', () => {
  join({ awaitingState: false });
  act(() => useGameStore.setState({ gameResult: {} }));
  expect(screen.getByText('Esta partida já terminou.')).toBeOnTheScreen();
  expect(buttons()).toEqual(['Voltar']);
});

test('who alone comes to a tournament’s table has won, and goes on to the waiting room', () => {
  const leave = jest.spyOn(join({ awaitingState: false }).route, 'leave');
  act(() => useGameStore.setState({ gameResult: { tournamentId: 'cup', winnerId: 'me' } }));
  fireEvent.press(screen.getByText('Sala de espera →'));
  expect(leave).toHaveBeenCalledWith(expect.objectContaining({ name: 'TournamentWaiting' }));
});

test('who waits for the others sees for how long, and what becomes of it', () => {
  const table = join({ entryWaitEndsAt: Date.now() + 12_000 });
  const leave = jest.spyOn(table.route, 'leave');
  act(() => jest.advanceTimersByTime(2000));
  expect(screen.getByText('Aguardando jogadores…')).toBeOnTheScreen();
  expect(screen.getByText('Início em 10s se todos entrarem')).toBeOnTheScreen();
  act(() => jest.advanceTimersByTime(10_000));
  expect(screen.getByText('Conectando e preparando a mesa')).toBeOnTheScreen();

  act(() => table.state.setState({ entryWaitEndsAt: null, cancelNotice: 'Fica para a próxima.' }));
  expect(screen.getByText('Fica para a próxima.')).toBeOnTheScreen();
  fireEvent.press(screen.getByText('Voltar ao menu'));
  expect(leave).toHaveBeenCalledTimes(1);
});
