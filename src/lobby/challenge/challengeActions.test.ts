import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { useToastStore } from '../../store/toast.store';
import type { UserRecord } from '../../store/userRecord';
import { FakeSocket } from '../../../tests/helpers/fakeSocket';
import { lobby, setLobby } from '../lobby.store';
import { useRoomsLockStore } from '../roomsLock.store';
import {
  closeChallengeDialog,
  followChallenge,
  handleCancelLinkChallenge,
  handleChallengeCardPress,
  handleCreateLinkChallenge,
  refreshChallenge,
} from './challengeActions';
import { isChallengePending, useFriendChallengeStore } from './friendChallenge.store';

const mockSocket = new FakeSocket();
jest.mock('../../services/api', () => ({
  ...jest.requireActual<object>('../../services/api'),
  api: { get: jest.fn(), post: jest.fn() },
}));
jest.mock('../../services/socket', () => ({
  observeSocket: (attach: (socket: unknown) => () => void) => attach(mockSocket),
}));

const get = jest.mocked(api.get);
const post = jest.mocked(api.post);

const invite = (given: object = {}) => ({ token: 'mine', status: 'PENDING', isCreator: true, ...given });
const reply = (challenge: object | null) => Promise.resolve({ data: { challenge } } as never);
const refusal = (code?: string, error?: string) => () =>
  Promise.reject(Object.assign(new Error('Refused'), { response: { status: 409, data: { code, error } } }));

/** An answer that the test gives when it likes. */
function heldReply() {
  let answer = (_challenge: object | null) => undefined as void;
  const held = new Promise<never>((resolve) => (answer = (challenge) => resolve(reply(challenge))));
  return { held, answer };
}

const state = useFriendChallengeStore.getState;
/** Which invite is held, what is open, and whether an update would disturb. */
const situation = () => {
  const { challenge, dialog } = state();
  return [challenge?.token, dialog, isChallengePending(state())];
};
const toasts = () => useToastStore.getState().toasts.map(({ message }) => message);
const signIn = (user: Partial<UserRecord> | null) => useAuthStore.setState({ user: user as UserRecord });

let stopFollowing: () => void;
beforeAll(() => jest.useFakeTimers());
beforeEach(() => {
  post.mockReset();
  signIn({ id: 'ana', email_verified: true });
  stopFollowing = followChallenge();
});
afterEach(() => {
  stopFollowing();
  signIn(null);
  useToastStore.setState({ toasts: [] });
  useRoomsLockStore.setState({ locked: false });
  setLobby({ asksForEmail: false, afterEmail: null });
});

async function createInvite() {
  post.mockReturnValueOnce(reply(invite()));
  handleChallengeCardPress();
  await handleCreateLinkChallenge();
}

test('from the card to the match', async () => {
  handleChallengeCardPress();
  expect(situation()).toEqual([undefined, 'create', true]);
  const { held, answer } = heldReply();
  post.mockReturnValueOnce(held);
  const creating = [handleCreateLinkChallenge(), handleCreateLinkChallenge()];
  answer(invite());
  await Promise.all(creating);
  expect(post.mock.calls).toEqual([['/game/challenges']]);
  expect(situation()).toEqual(['mine', 'waiting', true]);

  closeChallengeDialog();
  expect(situation()).toEqual(['mine', null, true]);
  handleChallengeCardPress();
  mockSocket.emit('challenge:updated', invite({ guestAccepted: true }));
  expect([state().challenge?.guestAccepted, state().dialog]).toEqual([true, 'waiting']);
  mockSocket.emit('challenge:matched', invite({ status: 'MATCHED' }));
  expect(situation()).toEqual(['mine', null, false]);
  handleChallengeCardPress();
  expect(state().dialog).toBe('create');
});

test('news of other invites, or of none, changes nothing; the end of the own one does', async () => {
  await createInvite();
  for (const payload of [undefined, null, 'mine', {}, invite({ token: 'other' })])
    for (const event of ['updated', 'matched', 'cancelled', 'expired'])
      mockSocket.emit(`challenge:${event}`, payload);
  expect(situation()).toEqual(['mine', 'waiting', true]);
  mockSocket.emit('challenge:expired', { token: 'mine' });
  expect(situation()).toEqual([undefined, null, false]);
});

test('what the server says after a reconnect holds, unless something newer is known', async () => {
  await createInvite();
  get.mockImplementationOnce(refusal());
  await refreshChallenge();
  expect(situation()).toEqual(['mine', 'waiting', true]);

  const { held, answer } = heldReply();
  get.mockReturnValueOnce(held);
  const reading = refreshChallenge();
  mockSocket.emit('challenge:cancelled', { token: 'mine', reason: 'declined' });
  answer(invite());
  await reading;
  expect(situation()).toEqual([undefined, null, false]);

  await createInvite();
  get.mockReturnValueOnce(reply(invite({ status: 'MATCHED' })));
  mockSocket.emit('connect');
  await jest.advanceTimersByTimeAsync(0);
  expect(situation()).toEqual(['mine', null, false]);
});

test('the next player meets nothing of the one before', async () => {
  await createInvite();
  closeChallengeDialog();
  const { held, answer } = heldReply();
  post.mockReturnValueOnce(held);
  const cancelling = handleCancelLinkChallenge();
  signIn({ id: 'bia', email_verified: true });
  expect(situation()).toEqual([undefined, null, false]);
  mockSocket.emit('challenge:updated', invite({ token: 'of Bia' }));
  answer(null);
  await cancelling;
  expect(situation()).toEqual(['of Bia', null, true]);
});

test.each([
  ['ROOMS_LOCKED', 'As salas estão fechadas.', null, ['As salas estão fechadas.']],
  ['NICKNAME_CHANGE_REQUIRED', 'Escolha outro apelido.', null, []],
  ['ALREADY_PLAYING', 'Você já está em uma partida.', 'create', ['Você já está em uma partida.']],
])('an invite refused for %s', async (code, text, dialog, told) => {
  post.mockImplementationOnce(refusal(code, text));
  handleChallengeCardPress();
  await handleCreateLinkChallenge();
  expect([state().dialog, state().isBusy, toasts()]).toEqual([dialog, false, told]);
  expect(useRoomsLockStore.getState().locked).toBe(code === 'ROOMS_LOCKED');
});

test('an answer without an invite is a failure', async () => {
  post.mockReturnValueOnce(reply(null));
  handleChallengeCardPress();
  await handleCreateLinkChallenge();
  expect([situation(), toasts()]).toEqual([
    [undefined, 'create', true],
    ['Não foi possível criar o convite.'],
  ]);
});

test.each([
  ['the app', { email_verified: false }, 0],
  ['the server', { email_verified: true }, 1],
])('an e-mail that %s knows as unconfirmed comes first', async (_, user, requests) => {
  signIn({ id: 'ana', ...user });
  post.mockImplementationOnce(refusal('EMAIL_VERIFICATION_REQUIRED'));
  handleChallengeCardPress();
  await handleCreateLinkChallenge();
  expect([post.mock.calls.length, state().dialog, lobby().asksForEmail]).toEqual([requests, null, true]);
  lobby().afterEmail?.();
  expect(state().dialog).toBe('create');
});

test.each([
  ['is still open', () => reply(invite()), ['mine', 'waiting', true]],
  ['is gone', () => reply(null), [undefined, null, false]],
  ['cannot be read either', refusal(), ['mine', 'waiting', true]],
])('after a failed cancel from the card, of an invite that %s', async (_, read, after) => {
  await createInvite();
  closeChallengeDialog();
  post.mockImplementationOnce(refusal('BUSY', 'Tente de novo.'));
  get.mockImplementationOnce(read);
  await handleCancelLinkChallenge();
  expect(post).toHaveBeenLastCalledWith('/game/challenges/mine/cancel');
  expect([situation(), toasts()]).toEqual([after, ['Tente de novo.']]);
});
