import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { openRoute } from '../navigation/navigationRef';
import type { GoogleLinkPhoneParams } from '../navigation/routes';
import type { CaptchaViewProps } from '../platform/captchaView';
import { getStoredReferralCode } from '../referral/referralCapture';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { GoogleLinkPhoneScreen } from './GoogleLinkPhoneScreen';

let mockParams: GoogleLinkPhoneParams | undefined;
let mockIsFocused = true;
const mockDispatch = jest.fn();
jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  useNavigation: () => ({ dispatch: mockDispatch, isFocused: () => mockIsFocused }),
  useRoute: () => ({ params: mockParams }),
}));
jest.mock('../navigation/navigationRef', () => ({
  openRoute: jest.fn(),
  resetToRoute: (name: string) => ({ type: 'RESET', name }),
}));
jest.mock('../services/api', () => ({ api: { get: jest.fn(), post: jest.fn() } }));
jest.mock('../referral/referralCapture', () => ({ getStoredReferralCode: jest.fn() }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

let mockCaptcha: CaptchaViewProps;
jest.mock('../platform/captchaView', () => ({
  hasCaptchaView: true,
  CaptchaView: (props: CaptchaViewProps) => {
    mockCaptcha = props;
    return null;
  },
}));

const mockGet = api.get as jest.Mock;
const mockPost = api.post as jest.Mock;
const PENDING = { pendingToken: 'pending', profile: { name: 'Ana Lima' } };

const type = (placeholder: string, text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText(placeholder), text);
const shown = (placeholder: string) => screen.getByPlaceholderText(placeholder).props.value;
const sendForm = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Continuar' })));

async function fillIn() {
  render(<GoogleLinkPhoneScreen />);
  type('Apelido no jogo', ' Ana Lima ');
  if (!mockParams?.skipPhone) type('Número de telefone', '+55 11 99999-9999');
  fireEvent.press(screen.getByRole('radio', { name: /^SP/ }));
  await act(() => jest.advanceTimersByTimeAsync(400));
}

beforeEach(() => {
  jest.useFakeTimers();
  mockParams = PENDING;
  mockIsFocused = true;
  jest.mocked(getStoredReferralCode).mockResolvedValue('K7');
  mockGet.mockImplementation(async (path: string) => ({
    data:
      path === '/auth/features' ? { turnstileEnabled: true, turnstileSiteKey: 'key' } : { available: true },
  }));
  mockPost.mockReset().mockResolvedValue({ data: {} });
  useAuthStore.setState({ user: null, accessToken: null });
});

test('sends the code to the phone and goes on to type it', async () => {
  await fillIn();
  expect(screen.getByText('Olá, Ana!')).toBeTruthy();
  expect([shown('Apelido no jogo'), shown('Número de telefone')]).toEqual(['AnaLima', '(11) 99999-9999']);
  await sendForm();
  const phone = '+5511999999999';
  expect(mockPost.mock.calls).toEqual([
    [
      '/auth/oauth/phone/otp',
      { pendingToken: 'pending', phone, provider: 'google' },
      { tellsOwnErrors: true },
    ],
  ]);
  const account = { nickname: 'analima', state_uf: 'SP', referralCode: 'K7' };
  expect(openRoute).toHaveBeenCalledWith('OTPVerification', {
    phone,
    ...account,
    googlePendingToken: 'pending',
  });
});

test('a player who has gone back is not led on', async () => {
  mockPost.mockImplementation(async () => {
    mockIsFocused = false;
    return { data: {} };
  });
  await fillIn();
  await sendForm();
  expect(openRoute).not.toHaveBeenCalled();
});

describe('without a phone', () => {
  beforeEach(() => {
    mockParams = { ...PENDING, skipPhone: true };
  });

  const pass = (token: string) => act(() => mockCaptcha.onMessage(token));

  test('the account opens at once, after the captcha', async () => {
    mockPost.mockResolvedValue({ data: { accessToken: 'a', refreshToken: 'r', user: { id: '1' } } });
    await fillIn();
    expect(screen.queryByPlaceholderText('Número de telefone')).toBeNull();
    type('Código de indicação (opcional)', 'a0 1');
    await sendForm();
    expect(mockPost).not.toHaveBeenCalled();
    pass('token');
    await sendForm();
    expect(mockPost.mock.calls).toEqual([
      [
        '/auth/google/complete',
        { pendingToken: 'pending', nickname: 'analima', state_uf: 'SP', turnstileToken: 'token' },
      ],
    ]);
    expect(useAuthStore.getState().user?.id).toBe('1');
    expect(mockDispatch).toHaveBeenCalledWith({ type: 'RESET', name: 'Main' });
  });

  test.each([
    [{ error: 'Sessão do Google expirada.' }, 'Sessão do Google expirada.'],
    [{ error: [{ message: 'x' }] }, 'Erro ao enviar código. Tente novamente.'],
    [{ code: 'NICKNAME_NOT_ALLOWED', error: 'Nome reservado.' }, 'Nome reservado.'],
  ])('a refusal is explained and costs the captcha token: %j', async (data, text) => {
    mockPost.mockRejectedValue({ response: { status: 400, data } });
    await fillIn();
    pass('token');
    await sendForm();
    expect(screen.getByText(text)).toBeTruthy();
    expect(screen.getByRole('button', { name: 'Continuar' })).toBeDisabled();
  });
});

test('a reloaded page has no parameters and still draws', async () => {
  mockParams = undefined;
  render(<GoogleLinkPhoneScreen />);
  await act(async () => undefined);
  expect(screen.getByText('Quase lá!')).toBeTruthy();
});
