/*
 * Drives the Google sign-in hook from the account picker to the navigation that ends it, with
 * picker, API and navigation mocked. Each case sets what the picker and the server answer, lets
 * `signIn` run one attempt to its end, and looks at the returned state, the requests and the
 * dispatched actions. The session code and the explanation of refusals are the real ones, so these
 * cases cover them as well.
 */
import { act, renderHook } from '@testing-library/react-native';
import {
  GoogleSignInCancelledError,
  googleSignInErrorKind,
  signInWithGoogle,
} from '../../platform/googleSignIn';
import { api } from '../../services/api';
import { useGoogleSignIn } from './useGoogleSignIn';

/**
 * Jest lifts jest.mock above the imports and lets its factories use outer variables only if their
 * names begin with `mock`.
 */
const mockDispatch = jest.fn();
// The rest of the library stays real, so StackActions.push builds a true PUSH action for the tests
// to compare.
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ dispatch: mockDispatch }),
}));
// Plain records take the place of the navigation actions: a reset to Main is just { resetTo:
// 'Main' }.
jest.mock('../../navigation/navigationRef', () => ({
  replaceByRoute: (name: string) => ({ replaceBy: name }),
  resetToRoute: (name: string) => ({ resetTo: name }),
}));
// The phone's own module wants the device behind it.
jest.mock('../../platform/googleSignIn', () => jest.createMockFromModule('../../platform/googleSignIn.web'));
jest.mock('../../services/api', () => ({ api: { get: jest.fn(), post: jest.fn() } }));

const mockPost = jest.mocked(api.post) as jest.Mock;
const mockChoose = jest.mocked(signInWithGoogle);

async function signIn() {
  const { result } = renderHook(() => useGoogleSignIn());
  await act(() => result.current.handleGoogleSignIn());
  // However the attempt ended, the button has to be free again.
  expect(result.current.loading).toBe(false);
  return result.current;
}

/**
 * Rejects a single call. A later post in the same test gets the reply set by mockResolvedValue, as
 * the SMS case needs.
 */
const refuse = (status: number, data: object) =>
  mockPost.mockRejectedValueOnce({ response: { status, data } });

beforeEach(() => {
  mockChoose.mockReset().mockResolvedValue('id-token');
  mockPost.mockReset();
  mockDispatch.mockReset();
  // Device errors of unknown or other kind are logged with console.warn, which would clutter the
  // test output.
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
});

// With both flags set the profile decides: `skipPhone` is true although a phone is required too.
test.each([
  [{ requiresPhone: true }, false],
  [{ requiresPhone: true, requiresProfile: true }, true],
])('an account that lacks something goes on to its missing step: %j', async (needs, skipPhone) => {
  const profile = { name: 'Ana Lima' };
  mockPost.mockResolvedValue({ data: { ...needs, pendingToken: 'pending', profile } });
  await signIn();
  expect(mockPost).toHaveBeenCalledWith('/auth/google', { idToken: 'id-token' });
  expect(mockDispatch).toHaveBeenCalledWith(
    expect.objectContaining({
      type: 'PUSH',
      payload: { name: 'GoogleLinkPhone', params: { pendingToken: 'pending', profile, skipPhone } },
    }),
  );
});

// A player without a name has a session but is sent to Register instead of the lobby.
test.each([
  ['Ana', { resetTo: 'Main' }],
  ['', { replaceBy: 'Register' }],
])('a session of a player called "%s" leads on by %j', async (name, action) => {
  mockPost.mockResolvedValue({ data: { accessToken: 'a', refreshToken: 'r', user: { id: '1', name } } });
  expect((await signIn()).error).toBe('');
  // Compares the whole list of calls, so a second navigation would fail the test too.
  expect(mockDispatch.mock.calls).toEqual([[action]]);
});

// In the last row the device knows no kind for the error, so the error's own message is shown.
test.each([
  ['the account picker was closed', new GoogleSignInCancelledError(), undefined, ''],
  ['another sign-in runs', new Error('busy'), 'inProgress', 'Login com Google já em andamento'],
  [
    'the device gives a reason of its own',
    new Error('10:'),
    'other',
    'Erro ao entrar com Google. Tente novamente.',
  ],
  ['there is no token', new Error('Não foi possível obter o token do Google'), undefined, undefined],
] as const)('when %s, nothing is sent', async (_, failure, kind, text) => {
  mockChoose.mockRejectedValue(failure);
  jest.mocked(googleSignInErrorKind).mockReturnValue(kind);
  // The row without a text expects the message of the failure. The empty text of the closed picker
  // is kept, since ?? replaces only null and undefined.
  expect((await signIn()).error).toBe(text ?? failure.message);
  expect(mockPost).not.toHaveBeenCalled();
});

// Three sources of words: no response means no connection, a response without data gets the
// fallback, and an `error` in the data is shown as it is.
test.each([
  ['no reply', { isAxiosError: true, message: 'Network Error' }, /^Sem conexão com o servidor/],
  ['an empty refusal', { response: { status: 500, data: null } }, /^Erro ao entrar com Google/],
  ['a refusal', { response: { status: 400, data: { error: 'Conta bloqueada.' } } }, /^Conta bloqueada\.$/],
])('says what went wrong: %s', async (_, failure, text) => {
  mockPost.mockRejectedValue(failure);
  expect((await signIn()).error).toMatch(text);
});

// Null counts as neither pending nor a session; openAuthSession throws an error without words, and
// the fallback text fills in.
test('a reply without an account is a failure in plain words', async () => {
  mockPost.mockResolvedValue({ data: null });
  expect((await signIn()).error).toBe('Erro ao entrar com Google. Tente novamente.');
});

describe('a closed account', () => {
  const closed = { code: 'ACCOUNT_CLOSED', error: 'Conta encerrada.' };

  // Two posts take place: the sign-in, which is refused, and then the sending of the code. The
  // player moves on, so neither an error nor a panel remains.
  test('gets its code by SMS and goes on to type it', async () => {
    refuse(403, { ...closed, reactivationMethods: ['sms'], phone: '+5511999999999' });
    mockPost.mockResolvedValue({ data: {} });
    expect(await signIn()).toMatchObject({ error: '', accountClosed: null });
    expect(mockPost).toHaveBeenLastCalledWith('/auth/otp/send', { phone: '+5511999999999' });
    expect(mockDispatch.mock.calls[0][0].payload).toEqual({
      name: 'OTPVerification',
      params: { phone: '+5511999999999', accountReactivation: true },
    });
  });

  // Only the e-mail method without its request token gets the line of text; with the token, or
  // with no method at all, the error stays empty.
  test.each([
    [{ reactivationMethods: [] }, ''],
    [{ reactivationMethods: ['email'], reactivationRequestToken: 'token' }, ''],
    [{ reactivationMethods: ['email'] }, 'Esta conta foi encerrada. Deseja reativá-la?'],
  ])('is explained by the panel, and by a line where the panel has no button: %j', async (ways, error) => {
    refuse(403, { ...closed, ...ways });
    expect(await signIn()).toMatchObject({ error, accountClosed: ways });
    expect(mockDispatch).not.toHaveBeenCalled();
  });
});

// Both calls happen before a render could disable the button, so the guard inside the hook has to
// stop the second one.
test('a second tap starts no second sign-in', async () => {
  mockChoose.mockRejectedValue(new GoogleSignInCancelledError());
  const { result } = renderHook(() => useGoogleSignIn());
  await act(() => Promise.all([result.current.handleGoogleSignIn(), result.current.handleGoogleSignIn()]));
  expect(mockChoose).toHaveBeenCalledTimes(1);
});
