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

async function launchFriend() {
  const app = await launchPlayer(backend, { name: 'Bia' });
  const { openInviteVisit } =
    require('../../src/social/invite/inviteVisit') as typeof import('../../src/social/invite/inviteVisit');
  return {
    ...app,
    openLink: async (inviteUrl: string | null | undefined) => {
      app.screen.route = 'ChallengeInvite';
      const visit = openInviteVisit(new URL(inviteUrl ?? '').pathname.replace('/convite/', ''), {
        isFocused: () => app.screen.route === 'ChallengeInvite',
        dispatch: () => undefined,
      });
      const stopFollowing = visit.follow();
      const challenge = () => visit.store.getState().challenge;
      await windUntil(challenge);
      return { ...visit, challenge, stopFollowing };
    },
  };
}

/** The friend has the link of a new invite open. Both are launched before either connects: a launch stops all timers. */
async function meet() {
  const friend = await launchFriend();
  const host = await launchHost();
  await host.handleCreateLinkChallenge();
  const { challenge: made, dialog } = host.state();
  expect([made?.status, made?.isCreator, dialog]).toEqual(['PENDING', true, 'waiting']);
  const visit = await friend.openLink(made?.inviteUrl);
  const quit = () => {
    visit.stopFollowing();
    friend.quit();
    host.quit();
  };
  return { host, friend, visit, quit };
}

test.each<[string, 'host' | 'friend' | null]>([
  ['good lines', null],
  ["a host's line that is cut as the friend accepts", 'host'],
  ["a friend's line that is cut as the host confirms", 'friend'],
])('over %s both come to the same table', async (_line, whose) => {
  const { host, friend, visit, quit } = await meet();
  if (whose === 'host') backend.service.line(host.id).cut(Infinity);
  void visit.accept();
  await windUntil(() => visit.challenge()?.isGuest);
  backend.service.line(host.id).cut(0);
  await windUntil(() => host.state().challenge?.guestAccepted);
  const gameId = visit.challenge()?.gameId ?? '';

  if (whose === 'friend') backend.service.line(friend.id).cut(Infinity);
  const answer = await host.emitMatchAccept(gameId, { requiresDeviceAdmission: false, betAmount: 0 });
  expect(answer).toEqual({ ok: true, waiting: false });
  backend.service.line(friend.id).cut(0);
  await windUntil(() => friend.screen.route === 'Game');
  expect(friend.screen.params).toEqual({ gameId });
  await windUntil(() => host.state().challenge?.status === 'MATCHED');
  expect(host.state().dialog).toBeNull();
  quit();
});

test('a friend without a socket takes the acceptance back by a request', async () => {
  const { host, friend, visit, quit } = await meet();
  void visit.accept();
  await windUntil(() => visit.challenge()?.isGuest);
  await friend.api.post(`/game/${visit.challenge()?.gameId}/decline`);
  expect((await host.api.get('/game/active')).data).toEqual({ game: null });
  await windUntil(() => host.state().challenge === null);
  quit();
});
