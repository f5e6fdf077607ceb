import { WELCOME } from '../announcements/houseAnnouncements';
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
  backend.service.announcements.publish({ id: 'festa', title: 'Festa na praça' });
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

test('what is said on every page is for the account that asks, until it is closed', async () => {
  const [ana, bia] = [await signedInPlayer(backend), await signedInPlayer(backend)];
  backend.service.announcements.publish({ id: 'pausa', title: 'Pausa na madrugada', everywhere: true });
  const read = ({ accessToken: token }: typeof ana, of = ana.id) =>
    callApi(backend, `/notifications/inbox?expectedUserId=${of}`, { token });
  const close = (expectedUserId: string) =>
    callApi(backend, '/notifications/inbox/pausa/seen', {
      method: 'POST',
      token: ana.accessToken,
      body: { expectedUserId },
    });

  expect((await read(ana)).body.announcements).toMatchObject([{ id: 'pausa' }]);
  expect(await readIds(ana.accessToken)).not.toContain('pausa');
  expect((await read(bia)).status).toBe(409);
  expect((await close(bia.id)).status).toBe(409);
  expect((await close(ana.id)).status).toBe(200);
  expect((await read(ana)).body.announcements).toEqual([]);
  expect((await read(bia, bia.id)).body.announcements).toHaveLength(1);
});

test('a welcome is over once it was seen', async () => {
  const { accessToken: token } = await signedInPlayer(backend);
  backend.service.announcements.publish(WELCOME);
  expect(await readIds(token)).toContain(WELCOME.id);
  await callApi(backend, `/game/announcements/${WELCOME.id}/seen`, { method: 'POST', token });
  expect(await readIds(token)).not.toContain(WELCOME.id);
});
