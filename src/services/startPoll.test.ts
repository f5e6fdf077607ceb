import { currentAppState, subscribeAppState, type AppStateStatus } from '../platform/appState';
import { startPoll } from './startPoll';

jest.mock('../platform/appState', () => ({ currentAppState: jest.fn(), subscribeAppState: jest.fn() }));

let changeAppState: (state: AppStateStatus) => void;
const ask = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(currentAppState).mockReturnValue('active');
  jest.mocked(subscribeAppState).mockImplementation((listener) => {
    changeAppState = (state) => {
      jest.mocked(currentAppState).mockReturnValue(state);
      listener(state);
    };
    return () => undefined;
  });
});

test('asks after each pause, and no more once it is stopped', () => {
  jest.spyOn(Math, 'random').mockReturnValueOnce(0).mockReturnValueOnce(0.999);
  const stop = startPoll(ask, { everyMs: 1000, jitterMs: 500 });
  expect(ask).not.toHaveBeenCalled();
  jest.advanceTimersByTime(1000);
  expect(ask).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(1498);
  expect(ask).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(1);
  expect(ask).toHaveBeenCalledTimes(2);
  stop();
  jest.advanceTimersByTime(10_000);
  expect(ask).toHaveBeenCalledTimes(2);
});

test('is silent in the background, and asks once on return when that was overdue', () => {
  const stop = startPoll(ask, { everyMs: 1000 });
  changeAppState('background');
  changeAppState('active');
  expect(ask).not.toHaveBeenCalled();
  changeAppState('background');
  jest.advanceTimersByTime(60_000);
  expect(ask).not.toHaveBeenCalled();
  changeAppState('active');
  expect(ask).toHaveBeenCalledTimes(1);
  jest.advanceTimersByTime(1000);
  expect(ask).toHaveBeenCalledTimes(2);
  stop();
});
