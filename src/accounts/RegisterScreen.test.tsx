import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { navigationRef } from '../navigation/navigationRef';
import type { RouteName, RouteParams } from '../navigation/routes';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { toast } from '../store/toast.store';
import type { UserRecord } from '../store/userRecord';
import { getAuthFeatures } from './captcha/authFeatures';
import { RegisterScreen } from './RegisterScreen';
import { GoogleSignInSection } from './signIn/GoogleSignInSection';
import { forgetRegisterDraft, keepRegisterDraft, recallRegisterDraft } from './signUp/registerDraft';

jest.mock('../services/api', () => ({ api: { get: jest.fn(), post: jest.fn(), put: jest.fn() } }));
jest.mock('./captcha/authFeatures', () => ({ getAuthFeatures: jest.fn() }));
jest.mock('./signIn/GoogleSignInSection', () => ({ GoogleSignInSection: jest.fn(() => null) }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const tell = jest.spyOn(toast, 'info').mockImplementation();
jest.spyOn(toast, 'success').mockImplementation();
const mockGet = api.get as jest.Mock;
const mockPost = api.post as jest.Mock;
const mockPut = api.put as jest.Mock;
const mockFeatures = getAuthFeatures as jest.Mock;

const PENDING = { phone: '+5511988887777', phoneMasked: '(11) 9****-7777', pendingToken: 'p1' };
const NO_LINE = { isAxiosError: true, request: {}, message: 'Network Error' };
const LIA: UserRecord = {
  id: 'lia',
  name: 'Lia Prado',
  nickname: 'lia',
  email: 'lia@jogo.example',
  cpf: '52998224725',
  state_uf: 'MG',
  date_of_birth: '',
};

const Stack = createNativeStackNavigator<RouteParams>();
const NoScreen = () => null;

function open(below: RouteName[] = ['Login']) {
  const routes = [...below, 'Register' as const].map((name) => ({ name }));
  return render(
    <NavigationContainer ref={navigationRef} initialState={{ index: below.length, routes }}>
      <Stack.Navigator>
        <Stack.Screen name="Register" component={RegisterScreen} />
        {(['Login', 'Main', 'Wallet', 'OTPVerification'] as const).map((name) => (
          <Stack.Screen key={name} name={name} component={NoScreen} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
}

const currentRoute = () => navigationRef.getCurrentRoute();
const type = (field: string, text: string) => fireEvent.changeText(screen.getByPlaceholderText(field), text);
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));
const keys = () => mockPost.mock.calls.map(([, , { headers }]) => headers['Idempotency-Key']);

async function fillIn(): Promise<void> {
  await screen.findByRole('button', { name: 'Criar conta', disabled: false });
  type('Nome completo', 'Lia Prado');
  type('Apelido no jogo', 'lia');
  type('Número de telefone', '+55 11 98888-7777');
  type('E-mail', 'lia@jogo.example');
  type('Confirme seu e-mail', 'lia@jogo.example');
  type('Data de nascimento (DD/MM/AAAA)', '31011991');
  press('Selecione seu estado');
  fireEvent.press(screen.getByText('MG — Minas Gerais'));
  type('Senha', 'pedra-9');
  type('Confirme a senha', 'pedra-9');
  await screen.findByLabelText('Apelido livre');
}

beforeEach(() => {
  forgetRegisterDraft();
  useAuthStore.setState({ user: null, accessToken: null, refreshToken: null });
  mockFeatures.mockResolvedValue({});
  mockGet.mockImplementation(async (path: string) => ({
    data: path === '/auth/me' ? useAuthStore.getState().user : { available: true },
  }));
});

afterAll(forgetRegisterDraft);

test('two taps, a lost reply and a second try ask for one account; the form waits below the code', async () => {
  mockPost.mockRejectedValueOnce(NO_LINE).mockResolvedValue({ data: PENDING });
  open();
  await fillIn();
  const button = screen.getByRole('button', { name: 'Criar conta' });
  const { onClick } = button.props;
  await act(async () => {
    onClick({});
    onClick({});
  });
  expect(mockPost).toHaveBeenCalledTimes(1);
  await screen.findByText(/^Sem conexão com o servidor/);

  press('Criar conta');
  await waitFor(() => expect(currentRoute()?.name).toBe('OTPVerification'));
  expect(currentRoute()?.params).toEqual({
    phone: PENDING.phone,
    phoneMasked: PENDING.phoneMasked,
    emailRegisterPendingToken: 'p1',
  });
  expect(new Set(keys()).size).toBe(1);

  act(() => navigationRef.goBack());
  expect(screen.getByPlaceholderText('Senha').props.value).toBe('pedra-9');
  await act(async () => press('Criar conta'));
  expect(new Set(keys()).size).toBe(2);
});

test('a typed letter draws its own field anew and leaves the rest of the screen alone', async () => {
  open();
  await screen.findByRole('button', { name: 'Criar conta', disabled: false });
  jest.mocked(GoogleSignInSection).mockClear();
  type('Nome completo', 'L');
  type('Apelido no jogo', 'l');
  expect(screen.getByPlaceholderText('Nome completo').props.value).toBe('L');
  expect(GoogleSignInSection).not.toHaveBeenCalled();
});

const typed = (...fields: string[]) => fields.map((name) => screen.getByPlaceholderText(name).props.value);

test('a visitor who looks at the sign-in goes on where they were, but for the passwords', async () => {
  const { unmount } = open();
  await fillIn();
  type('CPF', '52998224725');
  press('Verificar');
  unmount();
  open();
  await screen.findByRole('button', { name: 'Criar conta', disabled: false });
  expect(typed('Nome completo', 'CPF', 'Senha')).toEqual(['Lia Prado', '529.982.247-25', '']);
  screen.getByLabelText('CPF verificado');
  await screen.findByLabelText('Apelido livre');

  type('CPF', '11144477735');
  expect(screen.queryByLabelText('CPF verificado')).toBeNull();
  screen.getByRole('button', { name: 'Verificar' });
  expect(screen.queryByText('CPF inválido')).toBeNull();
  type('CPF', '11144477736');
  screen.getByText('CPF inválido');
});

test('a draft that somebody has changed has no CPF but a checked one', async () => {
  const { unmount } = open();
  await fillIn();
  unmount();
  const draft = recallRegisterDraft()!;
  keepRegisterDraft({ ...draft, values: { ...draft.values, cpf: '529.982.247-26' }, isCpfConfirmed: true });
  open();
  await screen.findByRole('button', { name: 'Criar conta', disabled: false });
  expect(typed('CPF')).toEqual(['529.982.247-26']);
  expect(screen.queryByLabelText('CPF verificado')).toBeNull();
});

test('the next one with the phone finds nothing, also where the form has stayed open below', async () => {
  open();
  await fillIn();
  act(() => navigationRef.navigate('OTPVerification', { phone: '' }));
  const later = Date.now() + 600_000;
  jest.spyOn(Date, 'now').mockReturnValue(later);
  act(() => navigationRef.goBack());
  jest.mocked(Date.now).mockRestore();
  expect(typed('Nome completo', 'Número de telefone', 'Senha')).toEqual(['', '', '']);
});

test('the list of states goes with its screen', async () => {
  open();
  await screen.findByRole('button', { name: 'Criar conta', disabled: false });
  press('Selecione seu estado');
  expect(screen.getByText('MG — Minas Gerais')).toBeTruthy();
  act(() => navigationRef.navigate('OTPVerification', { phone: '' }));
  await waitFor(() => expect(screen.queryByText('MG — Minas Gerais')).toBeNull());
});

test('a refused nickname is told at its field, and typing takes the word back', async () => {
  const data = { code: 'NICKNAME_NOT_ALLOWED', error: 'Nome reservado.' };
  mockPost.mockRejectedValue({ response: { status: 400, data } });
  open();
  await fillIn();
  await act(async () => press('Criar conta'));
  expect(screen.getByText('Nome reservado.')).toBeTruthy();
  type('Apelido no jogo', 'lia_p');
  expect(screen.queryByText('Nome reservado.')).toBeNull();
});

test('a form that could not be prepared sends nothing, and can be prepared again', async () => {
  mockFeatures.mockRejectedValueOnce(new Error());
  open();
  expect(await screen.findByText(/^Não foi possível carregar o formulário/)).toBeTruthy();
  expect(screen.getByRole('button', { name: 'Criar conta', disabled: true })).toBeTruthy();

  mockFeatures.mockResolvedValue({ progressivePhoneVerification: true });
  press('Tentar novamente');
  expect(await screen.findByRole('button', { name: 'Criar conta', disabled: false })).toBeTruthy();
  expect(screen.queryByPlaceholderText('Número de telefone')).toBeNull();
});

test.each<[RouteName, RouteName]>([
  ['Wallet', 'Wallet'],
  ['Login', 'Main'],
])('who came from %s and completes the profile goes on to %s', async (below, target) => {
  useAuthStore.setState({ user: LIA, accessToken: 'a', refreshToken: 'r' });
  mockPut.mockImplementation(async (_path, { date_of_birth }) => {
    useAuthStore.setState({ user: { ...LIA, date_of_birth } });
    return { data: { profile_warnings: [{ message: 'Confira seu CPF.' }, null] } };
  });
  open([below]);
  expect(screen.getByText('Informe sua data de nascimento para continuar.')).toBeTruthy();
  expect(screen.queryByPlaceholderText('Senha')).toBeNull();
  type('Data de nascimento (DD/MM/AAAA)', '31011991');
  await act(async () => press('Salvar e continuar'));

  await waitFor(() => expect(currentRoute()?.name).toBe(target));
  expect(mockPut).toHaveBeenCalledWith('/auth/profile', {
    email: 'lia@jogo.example',
    state_uf: 'MG',
    date_of_birth: expect.stringMatching(/^1991-01-31T/),
  });
  expect(tell).toHaveBeenCalledWith('Confira seu CPF.');
});
