import { act, fireEvent, screen } from '@testing-library/react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { api } from '../services/api';
import { ForgotPasswordScreen } from './ForgotPasswordScreen';

jest.mock('../services/api', () => ({ api: { post: jest.fn() } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
const mockPost = api.post as jest.Mock;

const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));

const typeEmail = (text: string) =>
  fireEvent.changeText(screen.getByPlaceholderText('Insira seu e-mail'), text);

beforeEach(async () => {
  mockPost.mockReset();
  await openScreen('ForgotPassword', ForgotPasswordScreen, { below: ['Login'] });
});

test('needs an address', async () => {
  typeEmail('  ');
  await press('Enviar');
  expect(screen.getByText('Digite seu e-mail')).toBeTruthy();
  expect(mockPost).not.toHaveBeenCalled();
});

test('can be tried again after a failure, and ends with the same words for every address', async () => {
  mockPost.mockRejectedValueOnce({ request: {} }).mockResolvedValue({ data: null });
  typeEmail(' Ana@jogo.example ');
  await press('Enviar');
  expect(screen.getByText('Erro ao enviar. Tente novamente.')).toBeTruthy();
  await press('Enviar');
  expect(mockPost).toHaveBeenLastCalledWith('/auth/forgot-password', { email: 'Ana@jogo.example' });
  expect(screen.getByText(/^Se houver uma conta elegível para este e-mail/)).toBeTruthy();
  expect(screen.queryByPlaceholderText('Insira seu e-mail')).toBeNull();
  await press('Voltar ao login');
  expect(openRoutes()).toEqual(['Login']);
});
