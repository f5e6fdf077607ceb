import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { AccountReactivationCodeScreen } from './AccountReactivationCodeScreen';
import {
  clearReactivationRequestTokenSession,
  getReactivationRequestTokenSession,
  setReactivationRequestTokenSession,
} from './reactivation/accountReactivation';

const mockNavigation = { dispatch: jest.fn(), isFocused: jest.fn() };
let mockParams: { maskedEmail?: string; codeAlreadySent?: boolean } | undefined;
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => mockNavigation,
  useRoute: () => ({ params: mockParams }),
}));
jest.mock('../navigation/navigationRef', () => ({
  replaceByRoute: (name: string, params?: object) => ({ replaceBy: name, params }),
  resetToRoute: (name: string, params?: object) => ({ resetTo: name, params }),
}));
jest.mock('../services/api', () => ({ api: { post: jest.fn() } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
const mockPost = api.post as jest.Mock;

const SENT = 'Enviamos um código para seu e-mail.';
const EXPIRED = 'Sessão expirada. Faça login novamente.';
const body = { reactivationRequestToken: 'token' };
const request = ['/auth/account/reactivate/email/request', body];
const session = (user: object = {}) => ({
  data: {
    accessToken: 'access',
    refreshToken: 'refresh',
    user: { id: 'ana', profile_complete: true, ...user },
  },
});

const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)));
const cell = (position: number) => screen.getByLabelText(`Dígito ${position} de 6`);

async function open(codeAlreadySent = true) {
  mockParams = { codeAlreadySent };
  render(<AccountReactivationCodeScreen />);
  await act(async () => undefined);
}

async function confirm(code = '407316') {
  fireEvent.changeText(cell(1), code);
  await press('Confirmar reativação');
}

beforeEach(() => {
  jest.useFakeTimers();
  mockPost.mockReset().mockResolvedValue(session());
  mockNavigation.isFocused.mockReturnValue(true);
  useAuthStore.setState({ user: null, accessToken: null, refreshToken: null });
  setReactivationRequestTokenSession('token');
});

test.each([
  ['the lobby', {}, { resetTo: 'Main' }],
  [
    'the rest of the profile',
    { profile_complete: false },
    { replaceBy: 'Register', params: { completeProfile: true } },
  ],
  ['the missing e-mail and password', { credentials_required: true }, { resetTo: 'LegacyCredentialSetup' }],
])('a right code opens the account and leads to %s', async (_where, user, action) => {
  mockPost.mockResolvedValue(session(user));
  await open();
  await confirm();
  expect(mockPost.mock.calls).toEqual([
    ['/auth/account/reactivate/email/confirm', { ...body, code: '407316' }],
  ]);
  expect(mockNavigation.dispatch.mock.calls).toMatchObject([[action]]);
  expect(useAuthStore.getState().accessToken).toBe('access');
  expect(getReactivationRequestTokenSession()).toBeNull();
});

test('a wrong code stays to be mended, and one that is not whole is not sent', async () => {
  mockPost.mockRejectedValue({ response: { status: 400, data: {} } });
  await open();
  await confirm();
  expect(screen.getByText('Código inválido ou expirado.')).toBeTruthy();
  expect(cell(6).props.value).toBe('6');

  mockPost.mockClear();
  fireEvent.changeText(cell(6), '');
  await press('Confirmar reativação');
  expect(screen.getByText('Digite os 6 dígitos do código')).toBeTruthy();
  expect(mockPost).not.toHaveBeenCalled();
});

test('a session that comes after the player has left is not opened', async () => {
  await open();
  mockPost.mockImplementation(async () => {
    mockNavigation.isFocused.mockReturnValue(false);
    return session();
  });
  await confirm();
  expect(useAuthStore.getState().accessToken).toBeNull();
  expect(mockNavigation.dispatch).not.toHaveBeenCalled();
});

test('the next code can be had after five minutes', async () => {
  await open();
  expect(screen.getByText('Reenviar código em 5:00')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(235_000));
  expect(screen.getByText('Reenviar código em 1:05')).toBeTruthy();
  await act(() => jest.advanceTimersByTimeAsync(65_000));

  mockPost.mockRejectedValueOnce(new Error());
  await press('Reenviar código por e-mail');
  expect(screen.getByText('Aguarde alguns minutos antes de pedir outro código.')).toBeTruthy();
  await press('Reenviar código por e-mail');
  expect(screen.getByText('Reenviar código em 5:00')).toBeTruthy();
  expect(mockPost.mock.calls).toEqual([request, request]);
});

test('asks for the code itself when none was sent', async () => {
  mockPost.mockRejectedValueOnce(new Error());
  await open(false);
  expect(screen.getByText('Não foi possível enviar o código agora. Tente novamente.')).toBeTruthy();
  expect(screen.queryByText(SENT)).toBeNull();
  await press('Reenviar código por e-mail');
  expect(screen.getByText(SENT)).toBeTruthy();
  expect(mockPost.mock.calls).toEqual([request, request]);
});

test.each([true, false])(
  'a reloaded page says that it can do nothing, and leads back (%j)',
  async (wasSent) => {
    clearReactivationRequestTokenSession();
    await open(wasSent);
    expect(screen.queryByText(SENT)).toBeNull();
    await confirm();
    await press('Reenviar código por e-mail');
    expect(screen.getByText(EXPIRED)).toBeTruthy();
    expect(mockPost).not.toHaveBeenCalled();
    await press('Voltar ao login');
    expect(mockNavigation.dispatch.mock.calls).toEqual([[{ replaceBy: 'Login' }]]);
  },
);

test('whoever goes back to the sign-in takes no token along', async () => {
  await open();
  await press('Voltar ao login');
  expect(getReactivationRequestTokenSession()).toBeNull();
});
