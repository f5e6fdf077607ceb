import axios from 'axios';
import { seededRandom } from '../../backend/seededRandom';
import { startBackend, type Backend } from '../../backend/startBackend';
import { launchPlayer, windUntil } from '../helpers/launchPlayer';

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend({ port: 0, random: seededRandom(5), pauses: 0 });
});
afterAll(() => backend.close());

async function launchHost() {
  const app = await launchPlayer(backend);
  // Of the same run of the app.
  const actions =
    require('../../src/lobby/challenge/challengeActions') as typeof import('../../src/lobby/challenge/challengeActions');
  const { useFriendChallengeStore } =
    require('../../src/lobby/challenge/friendChallenge.store') as typeof import('../../src/lobby/challenge/friendChallenge.store');
  const { emitMatchAccept } =
    require('../../src/lobby/matchConfirmation') as typeof import('../../src/lobby/matchConfirmation');
  const stopFollowing = actions.followChallenge();
  const quit = () => {
    stopFollowing();
    app.quit();
  };
  return { ...app, ...actions, emitMatchAccept, quit, state: useFriendChallengeStore.getState };
}

/** The friend has no app yet: what opens the link asks the service itself. */
async function openFriend() {
  const account = { email: `${Math.random()}@jogo.example`, password: 'pedra-na-mesa' };
  await backend.addPlayer({ name: 'Bia', ...account });
  const service = axios.create({ baseURL: `${backend.url}/api/v1`, adapter: 'http' });
  const { accessToken } = (await service.post<{ accessToken: string }>('/auth/login', account)).data;
  service.defaults.headers.common.Authorization = `Bearer ${accessToken}`;
  return service;
}

test.each([
  ['a good line', false],
  ['a line that is cut as the friend accepts', true],
])('over %s host and friend come to the same table', async (_line, isCut) => {
  const [host, friend] = [await launchHost(), await openFriend()];
  await host.handleCreateLinkChallenge();
  const { challenge: made, dialog } = host.state();
  expect([made?.status, made?.isCreator, dialog]).toEqual(['PENDING', true, 'waiting']);

  const line = backend.line(host.id);
  if (isCut) line.cut(Infinity);
  const token = new URL(made?.inviteUrl ?? '').pathname.replace('/convite/', '');
  const { data } = await friend.post<{ challenge: { gameId: string } }>(
    `/game/challenges/${token}/accept`,
    {},
  );
  const { gameId } = data.challenge;
  line.cut(0);
  await windUntil(() => host.state().challenge?.guestAccepted);
  const proposal = { id: gameId, status: 'PENDING_ACCEPT', isPrivate: true };
  expect((await host.api.get('/game/active')).data).toMatchObject({ game: proposal });

  const answer = await host.emitMatchAccept(gameId, { requiresDeviceAdmission: false, betAmount: 0 });
  expect(answer).toEqual({ ok: true, waiting: false });
  await windUntil(() => host.state().challenge?.status === 'MATCHED');
  expect(host.state().dialog).toBeNull();
  for (const player of [host.api, friend])
    expect((await player.get('/game/active')).data).toMatchObject({
      game: { id: gameId, status: 'PLAYING' },
    });
  host.quit();
});
