import { openWire } from '../../../tests/helpers/openWire';
import {
  capturePendingInviteFromHref,
  clearPendingInviteToken,
  peekPendingInviteToken,
} from '../../referral/pendingInvite';
import { api } from '../../services/api';
import { assignSocket } from '../../services/realtime/socketState';
import { disconnectSocket } from '../../services/socket';
import { useAuthStore } from '../../store/auth.store';
import type { UserRecord } from '../../store/userRecord';
import { openInviteVisit } from './inviteVisit';

jest.mock('../../services/api', () => ({
  ...jest.requireActual<object>('../../services/api'),
  api: { get: jest.fn(), post: jest.fn() },
}));
jest.mock('../../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));
jest.mock('../../navigation/navigationRef', () => ({
  navigationRef: { isReady: () => true },
  currentRouteName: () => 'ChallengeInvite',
  replaceByRoute: (...route: unknown[]) => route,
  resetToTable: (params: object) => ['Game', params],
}));

const INVITE = { token: 'abc', status: 'PENDING', creatorNickname: 'ana' };
const ACCEPTED = { ...INVITE, guestAccepted: true, isGuest: true, gameId: 'g1' };
const OFFLINE = Object.assign(new Error('Network Error'), { isAxiosError: true, request: {} });
const refusal = (code?: string, error?: string) =>
  Object.assign(new Error('Refused'), {
    isAxiosError: true,
    response: { status: 409, data: { code, error } },
  });

/** What the server answers: a failure is thrown. */
let onLoad: () => unknown;
let onPost: (path: string) => unknown;
const answer = async (reply: unknown) => {
  const challenge = await reply;
  if (challenge instanceof Error) throw challenge;
  return { data: { challenge } } as never;
};

let wire: ReturnType<typeof openWire>;
let places: unknown[];
let visit: ReturnType<typeof openInviteVisit>;
let stop: () => void;

const settle = () => new Promise((resolve) => setImmediate(resolve));
const signIn = (user: Partial<UserRecord> | null) => useAuthStore.setState({ user: user as UserRecord });

async function open(token: string | undefined = 'abc') {
  visit = openInviteVisit(token, {
    isFocused: () => places.length === 0,
    dispatch: (place) => void places.push(place),
  });
  stop = visit.follow();
  await settle();
}
const hear = async (event: string, payload?: object) => {
  wire.say(event, payload);
  await settle();
};

/** What the guest has before them. */
function shown() {
  const { challenge, error, asksForEmail } = visit.store.getState();
  if (places.length > 0) return places[0];
  if (error) return error.canRetry ? `${error.text} [retry]` : error.text;
  if (asksForEmail) return 'email';
  return challenge && (challenge.guestAccepted ? 'waiting' : 'invited');
}

beforeEach(async () => {
  places = [];
  onLoad = () => INVITE;
  onPost = () => ACCEPTED;
  jest
    .mocked(api.get)
    .mockImplementation((path) =>
      path.startsWith('/game/challenges') ? answer(onLoad()) : answer(new Error('Not asked for')),
    );
  jest.mocked(api.post).mockReset();
  jest.mocked(api.post).mockImplementation((path) => answer(onPost(path)));
  wire = openWire();
  assignSocket(wire.socket);
  signIn({ id: 'bia', email_verified: true });
  await capturePendingInviteFromHref('/convite/abc');
});
afterEach(() => {
  stop();
  disconnectSocket();
});

test('accepts once, waits for the friend, and comes to the table', async () => {
  await open();
  expect(shown()).toBe('invited');
  await Promise.all([visit.accept(), visit.accept()]);
  expect(jest.mocked(api.post).mock.calls).toEqual([['/game/challenges/abc/accept']]);
  expect([shown(), await peekPendingInviteToken()]).toEqual(['waiting', null]);
  await hear('game:found', { gameId: 'other' });
  expect(shown()).toBe('waiting');
  await hear('game:found', { gameId: 'g1' });
  expect(places).toEqual([['Game', { gameId: 'g1' }]]);
});

test.each([
  ['is told late', () => hear('challenge:matched', { token: 'abc' })],
  ['began while the line was down', async () => (wire.drop(), wire.connect(), settle())],
])('comes to a match that %s', async (_, learn) => {
  await open();
  await visit.accept();
  onLoad = () => ({ ...ACCEPTED, status: 'MATCHED' });
  await learn();
  expect(places).toEqual([['Game', { gameId: 'g1' }]]);
});

test.each([
  ['challenge:cancelled', { token: 'abc', reason: 'cancelled' }, 'Este convite foi cancelado.'],
  ['challenge:expired', { token: 'abc' }, 'Este convite expirou.'],
  ['match:cancelled', { gameId: 'g1', reason: 'declined' }, 'Seu amigo recusou a partida.'],
  ['match:declined', { gameId: 'g1' }, 'Você saiu da partida antes do começo.'],
  ['match:cancelled', { gameId: 'g1', reason: 'expired' }, 'O tempo para confirmar a partida acabou.'],
  ['match:cancelled', { gameId: 'g2', reason: 'declined' }, 'waiting'],
  ['challenge:expired', {}, 'waiting'],
])('%s %j: %s', async (event, payload, text) => {
  await open();
  await visit.accept();
  await hear(event, payload);
  expect(shown()).toBe(text);
});

test('the first word on the end counts, also against an answer that was on its way', async () => {
  await open();
  await visit.accept();
  let reply: (challenge: object) => void = () => undefined;
  onLoad = () => new Promise((resolve) => (reply = resolve));
  wire.drop();
  wire.connect();
  await hear('match:cancelled', { gameId: 'g1', reason: 'declined' });
  await hear('challenge:cancelled', { token: 'abc', reason: 'cancelled' });
  reply(ACCEPTED);
  await settle();
  expect(shown()).toBe('Seu amigo recusou a partida.');
});

test.each<[string, Error, unknown, string | null]>([
  ['an ended one', refusal('EXPIRED'), 'Este convite expirou.', null],
  ['a forgotten one', refusal('NOT_FOUND', 'A partida já terminou.'), 'A partida já terminou.', null],
  ['one of somebody else', refusal('OCCUPIED'), 'Este convite já foi aceito por outra pessoa.', null],
  ['one without a reason', refusal(), 'Este convite não existe ou é inválido.', 'abc'],
  ['a new code', refusal('HOST_BUSY', 'Seu amigo está jogando.'), 'Seu amigo está jogando.', 'abc'],
  ['a closed house', refusal('ROOMS_LOCKED'), expect.stringContaining('Atualização em andamento'), 'abc'],
  ['an unconfirmed e-mail', refusal('EMAIL_VERIFICATION_REQUIRED'), 'email', 'abc'],
  ['a nickname to change', refusal('NICKNAME_CHANGE_REQUIRED'), 'invited', 'abc'],
  ['half a profile', refusal('PROFILE_INCOMPLETE'), ['Register', { completeProfile: true }], 'abc'],
  ['no line', OFFLINE, expect.stringMatching(/^Sem conexão.*\[retry\]$/), 'abc'],
])('accepting %s', async (_, failure, outcome, pending) => {
  await open();
  onPost = () => failure;
  await visit.accept();
  expect([shown(), await peekPendingInviteToken()]).toEqual([outcome, pending]);
  expect(visit.store.getState().isBusy).toBe(false);
});

test('an invite that could not be asked for opens at the next try', async () => {
  onLoad = () => OFFLINE;
  await open();
  expect(shown()).toMatch('[retry]');
  onLoad = () => INVITE;
  visit.retry();
  expect(shown()).toBeNull();
  await settle();
  expect(shown()).toBe('invited');
});

test('without a token of its own it opens the invite that is kept, if there is one', async () => {
  await open('');
  expect(api.get).toHaveBeenCalledWith('/game/challenges/abc');
  stop();
  await clearPendingInviteToken();
  await open('');
  expect(shown()).toBe('Este convite não existe ou é inválido.');
});

test('the e-mail is confirmed first, and the invite then accepted by itself', async () => {
  const refreshUser = jest.fn(async () => true);
  useAuthStore.setState({ refreshUser });
  signIn({ id: 'bia', email_verified: false });
  await open();
  await visit.accept();
  expect([shown(), await visit.acceptWithEmail(), shown()]).toEqual(['email', false, 'email']);
  expect(api.post).not.toHaveBeenCalled();
  refreshUser.mockImplementation(async () => {
    signIn({ id: 'bia', email_verified: true });
    return true;
  });
  expect(await visit.acceptWithEmail()).toBe(true);
  await settle();
  expect(shown()).toBe('waiting');
});

const byHttp = () => jest.mocked(api.post).mock.calls.some(([path]) => path === '/game/g1/decline');

test.each<[string, string, object, unknown, boolean]>([
  ['is heard', 'match:declined', {}, ['Main', undefined], false],
  ['is refused', 'match:decline:error', { code: 'BUSY' }, ['Main', undefined], true],
  ['comes after the start', 'match:decline:error', { code: 'ALREADY_STARTED' }, 'waiting', false],
  ['meets the start', 'game:found', {}, ['Game', { gameId: 'g1' }], false],
])('a withdrawal that %s', async (_, event, payload, outcome, repeats) => {
  await open();
  await visit.accept();
  const withdrawing = visit.withdraw();
  await settle();
  expect(wire.sent.map(({ name }) => name)).toContain('match:decline');
  await hear(event, { gameId: 'g1', ...payload });
  await withdrawing;
  expect([shown(), places.length <= 1, byHttp()]).toEqual([outcome, true, repeats]);
});

test('who is not signed in comes back to the invite after the sign-in', async () => {
  await clearPendingInviteToken();
  await open();
  await visit.signInFirst();
  expect([shown(), await peekPendingInviteToken()]).toEqual([['Login', undefined], 'abc']);
});
