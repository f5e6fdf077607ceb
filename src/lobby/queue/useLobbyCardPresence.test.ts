import { act, renderHook } from '@testing-library/react-native';
import { FakeSocket } from '../../../tests/helpers/fakeSocket';
import { currentAppState, subscribeAppState } from '../../platform/appState';
import { assignSocket } from '../../services/realtime/socketState';
import { disconnectSocket } from '../../services/socket';
import { useLobbyCardPresence } from './useLobbyCardPresence';

jest.mock('../../platform/appState');

test('the server hears who looks at the lobby, and once that nobody does any more', () => {
  jest.useFakeTimers();
  const said: boolean[] = [];
  const line = new FakeSocket();
  line.on('lobby:presence', ({ foreground }) => said.push(foreground));
  assignSocket(line.asSocket());
  jest.mocked(currentAppState).mockReturnValue('active');
  jest.mocked(subscribeAppState).mockReturnValue(() => undefined);

  const { rerender, unmount } = renderHook(useLobbyCardPresence, { initialProps: true });
  expect(said).toEqual([]);
  line.open();
  act(() => jest.advanceTimersByTime(5000));
  jest.mocked(currentAppState).mockReturnValue('background');
  jest.mocked(subscribeAppState).mock.lastCall?.[0]('background');
  rerender(false);
  act(() => jest.advanceTimersByTime(20_000));
  unmount();
  expect(said).toEqual([true, false, false]);
  disconnectSocket();
});
