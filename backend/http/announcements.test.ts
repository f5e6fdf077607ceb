import { WELCOME } from '../announcements/welcome';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { connectedSocket } from '../testing/connectPlayer';
import { signedInPlayer } from '../testing/signedInPlayer';

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend({ port: 0 });
});
afterAll(() => backend.close());

const readIds = async (token: string) => {
  const { body } = await callApi(backend, '/game/announcements', { token });
  return (body.announcements as { id: string }[]).map(({ id }) => id);
};

test('players hear of an announcement and read it until they close it for good', async () => {
  const [ana, bia] = [await signedInPlayer(backend), await signedInPlayer(backend)];
  expect(await readIds(ana.accessToken)).toEqual([]);

  const socket = await connectedSocket(backend, ana.accessToken);
  const heard = new Promise((resolve) => socket.once('announcement:new', resolve));
  backend.publishAnnouncement({ id: 'festa', title: 'Festa na praça' });
  await heard;
  socket.disconnect();

  const see = (body?: object) =>
    callApi(backend, '/game/announcements/festa/seen', { method: 'POST', token: ana.accessToken, body });
  expect((await see()).status).toBe(200);
  expect(await readIds(ana.accessToken)).toEqual(['festa']);

  expect((await see({ dismissForever: 'sim' })).status).toBe(400);
  expect((await see({ dismissForever: true })).status).toBe(200);
  expect(await readIds(ana.accessToken)).toEqual([]);
  expect(await readIds(bia.accessToken)).toEqual(['festa']);
});

test('a welcome is over once it was seen', async () => {
  const { accessToken: token } = await signedInPlayer(backend);
  backend.publishAnnouncement(WELCOME);
  expect(await readIds(token)).toContain(WELCOME.id);
  await callApi(backend, `/game/announcements/${WELCOME.id}/seen`, { method: 'POST', token });
  expect(await readIds(token)).not.toContain(WELCOME.id);
});
