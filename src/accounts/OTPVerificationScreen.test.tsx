import { StackActions } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { OtpVerificationParams } from '../navigation/routes';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { getAuthFeatures } from './captcha/authFeatures';
import { OTPVerificationScreen } from './OTPVerificationScreen';

const mockNavigation = { dispatch: jest.fn(), isFocused: jest.fn() };
let mockParams: OtpVerificationParams | undefined;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => mockNavigation,
  useRoute: () => ({ params: mockParams }),
}));
jest.mock('../navigation/navigationRef', () => ({
  openRoute: jest.fn(),
  replaceByRoute: (name: string, params?: object) => ({ replaceBy: name, params }),
  resetToRoute: (name: string, params?: object) => ({ resetTo: name, params }),
}));
jest.mock('../services/api', () => ({ api: { get: jest.fn(), post: jest.fn() } }));
jest.mock('./captcha/authFeatures', () => ({ getAuthFeatures: jest.fn() }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
const mockPost = api.post as jest.Mock;

const phone = '+5511999998888';
const session = (user: object = {}) => ({
  data: {
    accessToken: 'access',
    refreshToken: 'refresh',
    user: { id: 'ana', profile_complete: true, ...user },
  },
});
const refusal = (data: object, status = 400) => ({ response: { status, data } });

const cell = (position: number) => screen.getByLabelText(`Dígito ${position} de 6`);
const typedCode = () => [1, 2, 3, 4, 5, 6].map((position) => cell(position).props.value).join('');
const verifyButton = () => screen.getByRole('button', { name: 'Verificar' });
const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)));

function open(params: Partial<OtpVerificationParams> = {}) {
  mockParams = { phone, ...params };
  render(<OTPVerificationScreen />);
}

async function verify(code = '407316') {
  fireEvent.changeText(cell(1), code);
  await act(async () => fireEvent(cell(6), 'submitEditing'));
}

beforeEach(() => {
  jest.useFakeTimers();
  mockPost.mockReset().mockResolvedValue(session());
  mockNavigation.isFocused.mockReturnValue(true);
  useAuthStore.setState({ user: null, accessToken: null, refreshToken: null });
});

test('the keys fill the cells and empty them again', () => {
  open();
  fireEvent.changeText(cell(1), '4');
  fireEvent.changeText(cell(2), '0');
  fireEvent(cell(3), 'keyPress', { nativeEvent: { key: 'Backspace' } });
  expect(typedCode()).toBe('4');
  expect(verifyButton()).toBeDisabled();
  fireEvent.changeText(cell(2), '07316');
  expect(verifyButton()).toBeEnabled();
});

test('a code is sent once for two taps', async () => {
  open();
  fireEvent.changeText(cell(1), '407316');
  const button = verifyButton();
  await act(async () => {
    fireEvent.press(button);
    fireEvent(cell(6), 'submitEditing');
  });
  expect(mockPost.mock.calls).toEqual([['/auth/otp/verify', { phone, otp: '407316' }]]);
});

test('a code that is not whole is not sent', async () => {
  open();
  await verify('40731');
  expect(screen.getByText('Digite todos os 6 dígitos')).toBeTruthy();
  expect(mockPost).not.toHaveBeenCalled();
  fireEvent.changeText(cell(6), '6');
  expect(screen.queryByText('Digite todos os 6 dígitos')).toBeNull();
});

const toMain = { resetTo: 'Main' };
const toCredentials = { resetTo: 'LegacyCredentialSetup' };

test.each([
  ['the lobby', {}, {}, toMain],
  ['the rest of the profile', {}, { profile_complete: false }, { replaceBy: 'Register', params: { phone } }],
  ['the lobby after a sign-up', { emailRegisterPendingToken: 'e' }, { profile_complete: false }, toMain],
  ['the missing e-mail and password', {}, { credentials_required: true }, toCredentials],
])('a right code leads to %s', async (_where, params, user, action) => {
  mockPost.mockResolvedValue(session(user));
  open(params);
  await verify();
  expect(mockNavigation.dispatch.mock.calls).toMatchObject([[action]]);
  expect(useAuthStore.getState()).toMatchObject({ accessToken: 'access', user: { id: 'ana' } });
});

test.each([
  ['is wrong', refusal({ error: 'Código incorreto.' }), 'Código incorreto.', ''],
  ['is refused without a word', refusal({}), 'Código inválido ou expirado', ''],
  [
    'meets a service in trouble',
    refusal({}, 503),
    'Serviço temporariamente indisponível. Tente novamente.',
    '407316',
  ],
])('a code that %s', async (_what, failure, text, left) => {
  mockPost.mockRejectedValue(failure);
  open();
  await verify();
  expect(screen.getByText(text)).toBeTruthy();
  expect(typedCode()).toBe(left);
});

test('the right code of a closed account opens it again at once', async () => {
  mockPost.mockRejectedValueOnce(refusal({ code: 'ACCOUNT_CLOSED', phone, reactivationToken: 'proof' }, 403));
  open();
  await verify();
  expect(mockPost).toHaveBeenLastCalledWith('/auth/account/reactivate', { reactivationToken: 'proof' });
  expect(mockNavigation.dispatch).toHaveBeenCalledWith(expect.objectContaining(toMain));

  mockPost.mockRejectedValueOnce(refusal({ reactivationToken: 'proof' })).mockRejectedValueOnce(refusal({}));
  await verify();
  expect(screen.getByText('Não foi possível reativar a conta.')).toBeTruthy();
});

test('a closed account that needs a code of its own gets it', async () => {
  const closed = refusal({ code: 'ACCOUNT_CLOSED', phone: '+5521911112222' }, 403);
  mockPost.mockRejectedValueOnce(closed).mockRejectedValueOnce(refusal({}));
  open();
  await verify();
  expect(screen.getByText('Não foi possível enviar o código de reativação.')).toBeTruthy();

  mockPost.mockRejectedValueOnce(closed);
  await verify();
  const params = { phone: '+5521911112222', accountReactivation: true };
  expect(mockNavigation.dispatch.mock.calls).toEqual([[StackActions.push('OTPVerification', params)]]);
});

test.each([
  ['opens no session', () => Promise.resolve(session())],
  ['reopens no account', () => Promise.reject(refusal({ reactivationToken: 'proof' }))],
])('an answer that comes after the player has left %s', async (_what, answer) => {
  mockPost.mockImplementation(() => {
    mockNavigation.isFocused.mockReturnValue(false);
    return answer();
  });
  open();
  await verify();
  expect(useAuthStore.getState().accessToken).toBeNull();
  expect(mockPost).toHaveBeenCalledTimes(1);
  expect(mockNavigation.dispatch).not.toHaveBeenCalled();
});

test('another code can be had after a minute, and again when it was not sent', async () => {
  open();
  fireEvent.changeText(cell(1), '407');
  expect(screen.getByText('Reenviar em 60s')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(59_000));
  expect(screen.getByText('Reenviar em 1s')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(1000));

  mockPost.mockRejectedValueOnce(refusal({}, 429));
  await press('Reenviar código');
  expect(screen.getByText('Erro ao reenviar código')).toBeTruthy();
  expect(typedCode()).toBe('407');

  await press('Reenviar código');
  expect(screen.getByText('Reenviar em 60s')).toBeTruthy();
  expect(screen.queryByText('Erro ao reenviar código')).toBeNull();
  expect(typedCode()).toBe('');
  expect(mockPost.mock.calls).toEqual(Array(2).fill(['/auth/otp/send', { phone }]));
});

test('a Google account is not completed while the captcha has no key', async () => {
  jest.mocked(getAuthFeatures).mockResolvedValue({
    progressivePhoneVerification: false,
    turnstileEnabled: true,
    turnstileSiteKey: '',
    fromNetwork: true,
  });
  open({ googlePendingToken: 'g' });
  await act(async () => undefined);
  await verify();
  expect(screen.getByText('Confirme que você não é um robô para continuar.')).toBeTruthy();
  expect(verifyButton()).toBeDisabled();
  expect(mockPost).not.toHaveBeenCalled();
});

test('a screen that is led back to for another code begins anew', async () => {
  open();
  fireEvent.changeText(cell(1), '407');
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  mockParams = { phone, emailRegisterPendingToken: 'e' };
  screen.rerender(<OTPVerificationScreen />);
  expect(typedCode()).toBe('');
  expect(screen.getByText('Reenviar em 60s')).toBeTruthy();
});

test('a reloaded page leads on for another code', async () => {
  mockParams = undefined;
  render(<OTPVerificationScreen />);
  await press('Criar conta');
  await press('Entrar');
  expect(mockNavigation.dispatch.mock.calls).toEqual([[{ replaceBy: 'Register' }], [{ replaceBy: 'Login' }]]);
});
