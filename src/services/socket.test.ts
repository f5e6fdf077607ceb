import { FakeSocket } from '../../tests/helpers/fakeSocket';
import { assignSocket } from './realtime/socketState';
import { disconnectSocket, getSocket, observeSocket } from './socket';

jest.mock('./realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

afterEach(disconnectSocket);

const settle = () => new Promise((resolve) => setImmediate(resolve));

test('a feature keeps its handlers on the current socket, and on no other', async () => {
  const heard: string[] = [];
  const unavailable = jest.fn();
  const stop = observeSocket((socket) => {
    const onNews = (news: string) => heard.push(news);
    socket.on('news', onNews);
    return () => socket.off('news', onNews);
  }, unavailable);
  await settle();
  expect(unavailable).toHaveBeenCalledWith(expect.objectContaining({ code: 'SESSION_REQUIRED' }));

  const sockets = [new FakeSocket(), new FakeSocket()];
  const tellBoth = (news: string) =>
    sockets.forEach((socket, index) => socket.emit('news', `${news} ${index}`));
  assignSocket(sockets[0].asSocket());
  tellBoth('first');
  assignSocket(sockets[1].asSocket());
  tellBoth('second');
  assignSocket(null);
  tellBoth('nobody');
  expect(unavailable).toHaveBeenCalledTimes(2);
  assignSocket(sockets[0].asSocket());
  stop();
  tellBoth('stopped');
  expect(heard).toEqual(['first 0', 'second 1']);
});

test('a feature that fails to hear of a disconnect does not keep the socket alive', () => {
  const socket = new FakeSocket();
  assignSocket(socket.asSocket());
  socket.open();
  socket.on('disconnect', () => {
    throw new Error('no screen');
  });
  disconnectSocket();
  expect(getSocket()).toBeNull();
});
