import { act, fireEvent, screen } from '@testing-library/react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { useToastStore } from '../store/toast.store';
import { LegacyCredentialSetupScreen } from './LegacyCredentialSetupScreen';

jest.mock('../services/api', () => ({ api: { post: jest.fn() } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
const mockPost = api.post as jest.Mock;

const SAVED_TEXT = 'E-mail e senha cadastrados. Na próxima vez, entre com e-mail e senha.';
const ANA = { id: 'ana', email: 'ana@jogo.example', credentials_required: true };
const TOKENS = { accessToken: 'access', refreshToken: 'refresh' };

async function open(email?: string): Promise<void> {
  useAuthStore.setState({ user: { ...ANA, email } });
  await openScreen('LegacyCredentialSetup', LegacyCredentialSetupScreen);
}

const type = (field: string, text: string) => fireEvent.changeText(screen.getByPlaceholderText(field), text);

function fillIn(email: string, confirmation: string, password = 'pedra9', again = password): void {
  type('E-mail', email);
  type('Confirme seu e-mail', confirmation);
  type('Senha', password);
  type('Confirmar senha', again);
}

const save = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Continuar' })));

beforeEach(() => {
  jest.useFakeTimers();
  mockPost.mockReset();
  useToastStore.setState({ toasts: [] });
});

test.each([
  ['Digite um e-mail válido', 'ana@jogo', 'ana@jogo'],
  ['Os e-mails não são iguais. Confira e digite de novo.', 'ana@jogo.example', 'ana@jogo.exemple'],
  ['A senha deve ter ao menos 6 caracteres', 'ana@jogo.example', 'ana@jogo.example', 'pedra'],
  ['As senhas não coincidem', 'ana@jogo.example', 'ana@jogo.example', 'pedra9', 'Pedra9'],
])('%s: nothing is sent', async (error, ...entries) => {
  await open();
  fillIn(...(entries as [string, string]));
  await save();
  expect(screen.getByText(error)).toBeTruthy();
  expect(mockPost).not.toHaveBeenCalled();
  type('Confirme seu e-mail', '');
  expect(screen.queryByText(error)).toBeNull();
});

test('saves once for two taps, opens the new session and lets the player go', async () => {
  mockPost.mockResolvedValue({ data: { ...TOKENS, user: ANA } });
  await open();
  fillIn(' Ana@Jogo.example', 'ana@jogo.EXAMPLE ');
  const button = screen.getByRole('button', { name: 'Continuar' });
  await act(async () => [1, 2].forEach(() => fireEvent.press(button)));
  expect(mockPost.mock.calls).toEqual([
    [
      '/auth/legacy-phone/credentials',
      { email: 'ana@jogo.example', password: 'pedra9' },
      { tellsOwnErrors: true },
    ],
  ]);
  expect(useAuthStore.getState()).toMatchObject({ ...TOKENS, user: { ...ANA, credentials_required: false } });
  expect(useToastStore.getState().toasts).toMatchObject([{ type: 'success', message: SAVED_TEXT }]);
  expect(openRoutes()).toEqual(['Main']);
});

test('an account with an e-mail gets a password for it, then completes its profile', async () => {
  const user = { ...ANA, profile_complete: false };
  mockPost.mockResolvedValue({ data: { ...TOKENS, user, message: 'Tudo certo!' } });
  await open(' Ana@jogo.example');
  expect(screen.getByLabelText('E-mail da conta').props.value).toBe('ana@jogo.example');
  expect(screen.queryByPlaceholderText('E-mail')).toBeNull();
  type('Senha', 'pedra9');
  type('Confirmar senha', 'pedra9');
  await save();
  expect(mockPost.mock.calls[0][1]).toEqual({ email: 'ana@jogo.example', password: 'pedra9' });
  expect(useToastStore.getState().toasts).toMatchObject([{ message: 'Tudo certo!' }]);
  expect(openRoutes()).toEqual(['Register']);
});

test.each([
  [
    'Este e-mail já está em uso.',
    () => Promise.reject({ response: { data: { error: 'Este e-mail já está em uso.' } } }),
  ],
  ['Não foi possível salvar. Tente novamente.', async () => ({ data: null })],
])('after a failure it says "%s", keeps what was typed and can be sent again', async (error, answer) => {
  mockPost.mockImplementation(answer);
  await open();
  fillIn('ana@jogo.example', 'ana@jogo.example');
  await save();
  expect(screen.getByText(error)).toBeTruthy();
  expect(screen.getByPlaceholderText('Senha').props.value).toBe('pedra9');
  expect(useAuthStore.getState().user?.credentials_required).toBe(true);
  await save();
  expect(mockPost).toHaveBeenCalledTimes(2);
});

test('one eye opens both passwords', async () => {
  await open();
  const hidden = () =>
    ['Senha', 'Confirmar senha'].map((name) => screen.getByPlaceholderText(name).props.secureTextEntry);
  expect(hidden()).toEqual([true, true]);
  fireEvent.press(screen.getAllByRole('button', { name: 'Mostrar senha' })[0]);
  expect(hidden()).toEqual([false, false]);
});
