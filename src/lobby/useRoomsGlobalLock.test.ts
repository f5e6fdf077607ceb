import { act, renderHook } from '@testing-library/react-native';
import { FakeSocket } from '../../tests/helpers/fakeSocket';
import { api } from '../services/api';
import { assignSocket } from '../services/realtime/socketState';
import { disconnectSocket } from '../services/socket';
import { useRoomsLockStore } from './roomsLock.store';
import { useRoomsGlobalLock } from './useRoomsGlobalLock';

jest.mock('../services/api', () => ({ api: { get: jest.fn() } }));

test('the newest word on the lock counts, whichever arrives last', async () => {
  const answers: ((locked: boolean) => void)[] = [];
  jest
    .mocked(api.get)
    .mockImplementation(
      () => new Promise((resolve) => answers.push((locked) => resolve({ data: { locked } } as never))),
    );
  const line = new FakeSocket();
  assignSocket(line.asSocket());
  line.open();
  renderHook(useRoomsGlobalLock, { initialProps: true });
  const isLocked = () => useRoomsLockStore.getState().locked;
  const answer = (question: number, locked: boolean) => act(async () => answers[question](locked));

  act(() => void line.emit('rooms:global-lock', { locked: true }));
  await answer(0, false);
  expect(isLocked()).toBe(true);

  act(() => line.open());
  act(() => line.open());
  await answer(2, false);
  await answer(1, true);
  expect(isLocked()).toBe(false);

  act(() => line.open());
  act(useRoomsLockStore.getState().markRoomsLocked);
  await answer(3, false);
  expect(isLocked()).toBe(true);
  act(disconnectSocket);
});
