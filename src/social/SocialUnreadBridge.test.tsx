import { act, render } from '@testing-library/react-native';
import { FakeSocket } from '../../tests/helpers/fakeSocket';
import { useSocialUnreadStore } from '../frame/socialUnread.store';
import { api } from '../services/api';
import { assignSocket } from '../services/realtime/socketState';
import { SocialUnreadBridge } from './SocialUnreadBridge';

jest.mock('../services/api', () => ({ api: { get: jest.fn() } }));
jest.mock('../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

const get = api.get as jest.Mock;
const item = (minute: number) => ({ id: `${minute}`, createdAt: `2027-03-01T12:0${minute}:00Z` });
const unseen = () => {
  const { unseenChat, unseenWall } = useSocialUnreadStore.getState();
  return { chat: unseenChat, wall: unseenWall };
};
const pass = (ms = 0) => act(() => jest.advanceTimersByTimeAsync(ms));

let socket: FakeSocket;
beforeEach(async () => {
  jest.useFakeTimers();
  get.mockReset().mockResolvedValue({ data: { messages: [item(1)], posts: [item(1)] } });
  socket = new FakeSocket();
  assignSocket(socket.asSocket());
  render(<SocialUnreadBridge playerId="ana" />);
  socket.open();
  await pass();
  get.mockClear();
});
afterEach(() => {
  assignSocket(null);
  jest.useRealTimers();
});

test('news of both is marked, and several changes are one question', async () => {
  expect(unseen()).toEqual({ chat: false, wall: false });
  socket.emit('social:chat:message', item(2));
  expect(unseen()).toEqual({ chat: true, wall: false });

  get.mockResolvedValue({ data: { posts: [item(2), item(1)] } });
  socket.emit('social:chat:changed', { legacy: true });
  for (let change = 0; change < 3; change += 1) {
    socket.emit('social:wall:changed', {});
    await pass(200);
  }
  await pass(500);
  expect(unseen()).toEqual({ chat: true, wall: true });
  expect(get.mock.calls.map(([path]) => path)).toEqual(['/social/wall']);
});

test('what somebody wrote who is blocked by now is no news', async () => {
  socket.emit('social:chat:message', item(2));
  get.mockResolvedValue({ data: { posts: [item(3)] } });
  socket.emit('social:wall:changed', {});
  await pass(500);
  expect(unseen()).toEqual({ chat: true, wall: true });

  get.mockResolvedValue({ data: { messages: [item(1)], posts: [item(2), item(1)] } });
  socket.emit('social:visibility:changed', {});
  await pass(500);
  expect(unseen()).toEqual({ chat: false, wall: true });
});

test('what was said while the line was down is marked, unless the player reads it', async () => {
  get.mockResolvedValue({ data: { messages: [item(1), item(2)], posts: [item(2)] } });
  useSocialUnreadStore.getState().setViewingWall(true);
  socket.drop('transport close');
  socket.open();
  await pass();
  expect(get.mock.calls.map(([path]) => path)).toEqual(['/social/chat']);
  expect(unseen()).toEqual({ chat: true, wall: false });
});

test('an answer that comes late says nothing to the next player', async () => {
  let answer = (_reply: unknown) => {};
  get.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
  socket.emit('social:chat:changed', {});
  await pass(500);
  act(() => useSocialUnreadStore.getState().bindUser('bia'));
  answer({ data: { messages: [item(9)] } });
  await pass();
  expect(useSocialUnreadStore.getState().latestChat).toBeNull();
});
