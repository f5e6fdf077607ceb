import { act, fireEvent, screen } from '@testing-library/react-native';
import { showAtTable } from '../../../tests/helpers/showAtTable';
import { tableOnTurn } from '../../../tests/helpers/tableOnTurn';
import { sfx } from '../../theme/sound/sfx';
import { pickReaction } from '../session/reactions/reactions';
import { throwTomato } from '../session/reactions/tomatoes';
import { TableSeats } from '../view/seats/TableSeats';
import { ReactionCorner } from './ReactionCorner';

jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../session/reactions/reactions', () => ({
  ...jest.requireActual('../session/reactions/reactions'),
  pickReaction: jest.fn(jest.requireActual('../session/reactions/reactions').pickReaction),
}));
jest.mock('../session/reactions/tomatoes', () => ({ throwTomato: jest.fn() }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

function sitDown() {
  const table = tableOnTurn([[1, 1]]);
  const { state } = table.reactions;
  state.setState({ tomatoCount: 3 });
  showAtTable(
    table,
    <>
      <TableSeats />
      <ReactionCorner />
    </>,
  );
  return state;
}

test('while the last word still counts, the panel stays open and silent', () => {
  const state = sitDown();
  act(() => state.setState({ cooldownUntil: Date.now() + 2000 }));
  press('Reações rápidas');
  jest.mocked(sfx.buttonClick).mockClear();
  press('Boa!');
  expect(sfx.buttonClick).not.toHaveBeenCalled();
  expect(pickReaction).not.toHaveBeenCalled();

  act(() => jest.advanceTimersByTime(2120));
  press('Boa!');
  expect(pickReaction).toHaveBeenCalledWith(expect.anything(), 'nice');
  expect(screen.queryByRole('button', { name: 'Boa!' })).toBeNull();
});

test('a tomato asks whom to hit, and the button takes it back', () => {
  const state = sitDown();
  const aim = () => {
    press('Reações rápidas');
    press('🍅 3');
  };
  const targets = () => screen.queryAllByRole('button', { name: 'Jogar tomate neste jogador' });
  aim();
  expect(targets()).toHaveLength(1);
  press('Reações rápidas');
  expect(targets()).toEqual([]);
  expect(screen.queryByRole('button', { name: 'Boa!' })).toBeNull();

  aim();
  fireEvent.press(targets()[0]);
  expect(throwTomato).toHaveBeenCalledWith(expect.anything(), 'other');
  act(() => state.setState({ isAiming: false, tomatoCount: 0 }));
  press('Reações rápidas');
  expect(screen.queryByRole('button', { name: /🍅/ })).toBeNull();
});
