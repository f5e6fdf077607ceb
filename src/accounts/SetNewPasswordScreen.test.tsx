import { act, fireEvent, screen } from '@testing-library/react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { api } from '../services/api';
import { SetNewPasswordScreen } from './SetNewPasswordScreen';

jest.mock('../services/api', () => ({ api: { post: jest.fn() } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
const mockPost = api.post as jest.Mock;

const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
const refusal = (data: object) => ({ response: { status: 400, data } });

beforeEach(() => mockPost.mockReset());

const open = (params?: object) => openScreen('SetNewPassword', SetNewPasswordScreen, { params });

async function send(password: string, confirmation = password): Promise<void> {
  fireEvent.changeText(screen.getByLabelText('Nova senha'), password);
  fireEvent.changeText(screen.getByLabelText('Confirmar senha'), confirmation);
  await press('Salvar');
}

test.each([
  ['A senha deve ter ao menos 6 caracteres', 'pedra', 'outra'],
  ['As senhas não coincidem', 'pedra9', 'pedra8'],
])('%s', async (error, password, confirmation) => {
  await open({ token: 't1' });
  await send(password, confirmation);
  expect(screen.getByText(error)).toBeTruthy();
  expect(mockPost).not.toHaveBeenCalled();
});

test('leads to the sign-in once it is set', async () => {
  mockPost.mockResolvedValue({ data: null });
  await open({ token: 't1' });
  await send('pedra9');
  expect(mockPost).toHaveBeenCalledWith('/auth/reset-password', { token: 't1', password: 'pedra9' });
  expect(screen.getByText('Senha alterada, faça login')).toBeTruthy();
  await press('Fazer login');
  expect(openRoutes()).toEqual(['Login']);
});

test.each([
  [{ code: 'LINK_EXPIRED', error: 'Este link venceu.' }, 'Este link venceu.'],
  [
    { code: 'LINK_ALREADY_USED', error: ' ' },
    'Este link venceu ou já foi usado. Peça outro na tela Esqueci a senha.',
  ],
])('a spent link takes the place of the form: %j', async (reply, notice) => {
  mockPost.mockRejectedValue(refusal(reply));
  await open({ token: 't1' });
  await send('pedra9');
  expect(screen.getByText(notice)).toBeTruthy();
  expect(screen.queryByLabelText('Nova senha')).toBeNull();
  await press('Pedir outro link');
  expect(openRoutes()?.at(-1)).toBe('ForgotPassword');
});

test('a reloaded page has lost its token, and asks for the link instead of a password', async () => {
  await open();
  expect(screen.getByText('Esta página foi recarregada. Abra de novo o link do e-mail.')).toBeTruthy();
  expect(screen.queryByLabelText('Nova senha')).toBeNull();
});

test('any other refusal keeps the form', async () => {
  mockPost.mockRejectedValue(refusal({ code: 'INVALID', error: ['token'] }));
  await open({ token: 't1' });
  await send('pedra9');
  expect(screen.getByText('Erro ao redefinir senha.')).toBeTruthy();
  expect(screen.getByLabelText('Nova senha').props.value).toBe('pedra9');
});
