import { act } from '@testing-library/react-native';
import { showAtTable } from '../../../../tests/helpers/showAtTable';
import { tableOnTurn } from '../../../../tests/helpers/tableOnTurn';
import { TomatoLayer } from './TomatoLayer';

jest.mock('../../../services/diagnostics/tableTelemetry', () => ({ recordTableEvent: jest.fn() }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const [from, to] = [
  { x: 20, y: 600 },
  { x: 180, y: 90 },
];

test('each tomato is gone when its stain is, and a broken one at once', () => {
  const table = tableOnTurn([]);
  const { state } = table.reactions;
  const flying = () => state.getState().tomatoes.map(({ id }) => id);
  const fly = (id: number, target = to) =>
    act(() => state.setState(({ tomatoes }) => ({ tomatoes: [...tomatoes, { id, from, to: target }] })));
  showAtTable(table, <TomatoLayer />);

  fly(1);
  jest.spyOn(console, 'error').mockImplementation(() => undefined);
  fly(2, null as never);
  expect(flying()).toEqual([1]);
  act(() => jest.advanceTimersByTime(2800));
  expect(flying()).toEqual([]);
});
