import type { AppSocket } from '../../services/socket';
import { retainSocialRoom } from './socialRooms';

jest.mock('../../services/socket', () => ({ observeSocket: jest.fn() }));

test('only the last one in a room leaves it, and each only once', () => {
  const sent: string[] = [];
  const socket = { emit: (event: string) => sent.push(event) } as unknown as AppSocket;
  const [feed, bridge] = [retainSocialRoom(socket, 'chat'), retainSocialRoom(socket, 'chat')];
  feed.release();
  feed.release();
  expect(sent).toEqual(['social:chat:join', 'social:chat:join']);
  bridge.release();
  bridge.rejoin();
  expect(sent).toEqual(['social:chat:join', 'social:chat:join', 'social:chat:leave']);
});
