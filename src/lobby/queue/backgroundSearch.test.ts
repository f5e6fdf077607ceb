/*
 * Checks what happens to a search when the player hides the app. A mocked app state drives
 * followAppHiding, which asks the server over a fake socket to keep searching, and the hint hook,
 * which tells the player on return. Each test must call the stop function it gets, since the
 * mocked listeners live in a set shared by the whole file.
 */
import { act, renderHook } from '@testing-library/react-native';
import { FakeSocket } from '../../../tests/helpers/fakeSocket';
import { areAppNotificationsActive } from '../../notifications/appNotifications';
import type { AppStateStatus } from '../../platform/appState';
import { assignSocket } from '../../services/realtime/socketState';
import { useToastStore } from '../../store/toast.store';
import { beginSearch, currentSearch, endSearch } from '../searchControl';
import { followAppHiding } from './followAppHiding';
import { useBackgroundQueueLeaveHint } from './useBackgroundQueueLeaveHint';

/**
 * Jest lifts jest.mock calls above the other code and lets their factories use outer variables
 * only when the names begin with "mock".
 */
let mockState: AppStateStatus = 'active';
const mockListeners = new Set<(state: AppStateStatus) => void>();
jest.mock('../../platform/appState', () => ({
  currentAppState: () => mockState,
  subscribeAppState: (listener: (state: AppStateStatus) => void) => {
    mockListeners.add(listener);
    return () => mockListeners.delete(listener);
  },
}));
jest.mock('../../notifications/appNotifications', () => ({ areAppNotificationsActive: jest.fn() }));

const ask = jest.fn();
/**
 * The state changes before the listeners run, so one that reads currentAppState sees the new
 * value. The async act also lets pending promises settle.
 */
const goTo = (state: AppStateStatus) =>
  act(async () => {
    mockState = state;
    mockListeners.forEach((listener) => listener(state));
  });
const search = () =>
  beginSearch({ params: { mode: 'INDIVIDUAL_1V1', betAmount: 0 }, startedAt: 0, isAdmitted: true });
const hints = () => useToastStore.getState().toasts.map(({ message }) => message.split('\n')[0]);

beforeEach(() => {
  jest.mocked(areAppNotificationsActive).mockResolvedValue(true);
  ask.mockResolvedValue({ background: true });
  const line = new FakeSocket();
  // Replaces the acknowledged call, so ask plays the server's answer to
  // socket.timeout(...).emitWithAck(...).
  Object.assign(line, { timeout: () => ({ emitWithAck: ask }) });
  assignSocket(line.asSocket());
  line.open();
});
afterEach(() => act(endSearch));

test('the server searches on for a player who hides the app, who is told so once', async () => {
  const stop = followAppHiding();
  // The hook stays mounted through both trips to the background, which is what lets the test see
  // that the second return gives no hint.
  renderHook(useBackgroundQueueLeaveHint, { initialProps: true });
  await goTo('background');
  // Without a search there is nothing to keep, so hiding the app sends no question.
  expect(ask).not.toHaveBeenCalled();
  await goTo('active');

  act(search);
  await goTo('background');
  expect(ask).toHaveBeenCalledWith('queue:background', { background: true });
  expect(currentSearch()?.isInBackground).toBe(true);
  await goTo('active');
  expect(hints()).toEqual(['Você continua na fila']);
  // Emptied so that a repeated hint would show up in the next check.
  act(() => useToastStore.setState({ toasts: [] }));
  await goTo('background');
  await goTo('active');
  expect(hints()).toEqual([]);
  stop();
});

// The second case answers with the string 'true': followAppHiding accepts only the boolean, so the
// flag stays false.
test.each<[string, () => void]>([
  ['notifications are off', () => jest.mocked(areAppNotificationsActive).mockResolvedValue(false)],
  ['the server does not agree', () => ask.mockResolvedValue({ background: 'true' })],
  ['the server does not answer', () => ask.mockRejectedValue(new Error('timeout'))],
])('the search stays as it was when %s', async (_, arrange) => {
  arrange();
  const stop = followAppHiding();
  act(search);
  await goTo('background');
  expect(currentSearch()?.isInBackground).toBe(false);
  stop();
});
