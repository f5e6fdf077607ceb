import { act, fireEvent, screen } from '@testing-library/react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { api } from '../services/api';
import { bumpAuthSessionGeneration } from '../services/http/authGeneration';
import { useAuthStore } from '../store/auth.store';
import { NicknameChangeScreen } from './NicknameChangeScreen';

jest.mock('../services/api', () => ({ api: { get: jest.fn(), put: jest.fn() } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
const mockGet = api.get as jest.Mock;
const mockPut = api.put as jest.Mock;

const ANA = { id: 'ana', nickname: 'Ana', email: 'ana@jogo.example', nickname_change_required: true };

const field = () => screen.getByPlaceholderText('Apelido no jogo');
const save = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Salvar' })));
const rest = () => act(() => jest.advanceTimersByTimeAsync(400));

/** Opens the screen and types; `reply` is what the server says of the name. */
async function type(text: string, reply: object = { available: true }): Promise<void> {
  mockGet.mockResolvedValue({ data: reply });
  await openScreen('NicknameChange', NicknameChangeScreen);
  fireEvent.changeText(field(), text);
  await rest();
}

beforeEach(() => {
  jest.useFakeTimers();
  mockGet.mockReset();
  mockPut.mockReset();
  useAuthStore.setState({ user: ANA });
});

const NOT_ALLOWED = { available: false, code: 'NICKNAME_NOT_ALLOWED', error: 'Nome reservado.' };

test.each<[string, string, object | undefined, string]>([
  ['ANA', 'Escolha um apelido diferente do atual.', undefined, 'Escolha um apelido diferente do atual.'],
  [
    'bi',
    'O apelido precisa ter pelo menos 3 caracteres.',
    undefined,
    'O apelido precisa ter pelo menos 3 caracteres.',
  ],
  ['bia', 'Apelido já em uso', { available: false }, 'Este apelido já está em uso'],
  ['admin', 'Nome reservado.', NOT_ALLOWED, 'Nome reservado.'],
  [
    'bia',
    'Escolha um apelido com letras, números ou _.',
    { available: false, error: 'Apelido inválido' },
    'Escolha um apelido com letras, números ou _.',
  ],
])('%s: "%s", and it is not sent', async (name, typingError, reply, saveError) => {
  await type(name, reply);
  expect(screen.getByText(typingError)).toBeTruthy();
  await save();
  expect(screen.getByText(saveError)).toBeTruthy();
  expect(mockPut).not.toHaveBeenCalled();
});

test('an empty field says nothing until it is to be saved', async () => {
  await type('');
  expect(screen.queryByText(/^Escolha um apelido com/)).toBeNull();
  await save();
  expect(screen.getByText(/^Escolha um apelido com/)).toBeTruthy();
  expect(mockPut).not.toHaveBeenCalled();
});

test('what is too long is cut, with a word', async () => {
  await type('Ana Maria das Pedras Pretas');
  expect(field().props.value).toBe('AnaMariadasPedrasPre');
  expect(screen.getByText('O apelido pode ter no máximo 20 caracteres.')).toBeTruthy();
});

test('saves once, even unchecked, and leads into the app', async () => {
  mockPut.mockResolvedValue({ data: { id: 'ana', level: 3 } });
  await openScreen('NicknameChange', NicknameChangeScreen);
  fireEvent.changeText(field(), 'Ana_Maria');
  const button = screen.getByRole('button', { name: 'Salvar' });
  await act(async () => [1, 2].forEach(() => fireEvent.press(button)));
  expect(mockPut.mock.calls).toEqual([['/auth/profile', { nickname: 'ana_maria' }]]);
  expect(useAuthStore.getState().user).toEqual({
    ...ANA,
    level: 3,
    nickname: 'ana_maria',
    nickname_change_required: false,
  });
  expect(openRoutes()).toEqual(['Main']);
});

test('a refused save keeps the text and gives the reason until it is changed', async () => {
  mockPut.mockRejectedValue({ response: { data: { error: 'Apelido já usado antes.' } } });
  await type('bia');
  await save();
  expect(screen.getByText('Apelido já usado antes.')).toBeTruthy();
  expect(field().props.value).toBe('bia');
  fireEvent.changeText(field(), 'bia2');
  expect(screen.queryByText('Apelido já usado antes.')).toBeNull();
});

test('an answer after the end of the session signs nobody in', async () => {
  mockPut.mockImplementation(async () => {
    bumpAuthSessionGeneration();
    useAuthStore.setState({ user: null });
    return { data: ANA };
  });
  await type('bia');
  await save();
  expect(useAuthStore.getState().user).toBeNull();
});

test('the only other way out ends at the sign-in, whatever the logout runs into', async () => {
  useAuthStore.setState({ logout: jest.fn().mockRejectedValue(new Error('storage')) });
  await openScreen('NicknameChange', NicknameChangeScreen);
  await act(async () => fireEvent.press(screen.getByText('Sair da conta')));
  expect(openRoutes()).toEqual(['Login']);
});
