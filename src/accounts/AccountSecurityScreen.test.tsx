import { StackActions } from '@react-navigation/native';
import { act, fireEvent, screen, within } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { navigationRef, openRoute } from '../navigation/navigationRef';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import type { UserRecord } from '../store/userRecord';
import { AccountSecurityScreen } from './AccountSecurityScreen';

jest.mock('../services/api', () => ({ api: { get: jest.fn(), post: jest.fn() } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
const mockGet = api.get as jest.Mock;
const mockPost = api.post as jest.Mock;

const ANA: UserRecord = {
  id: 'ana',
  email: 'ana@jogo.example',
  email_verified: true,
  phone: '+5511987654321',
  phone_verified: true,
  has_withdraw_pin: true,
};
const STATUS = { realBalance: 12.5, bonusBalance: 0, blockers: [], canClose: false };

async function open(user: Partial<UserRecord> = {}, status?: object, params?: object): Promise<void> {
  mockGet.mockImplementation(async () => {
    if (!status) throw new Error('Network Error');
    return { data: status };
  });
  useAuthStore.setState({ user: { ...ANA, ...user }, refreshUser: async () => true });
  await openScreen('AccountSecurity', AccountSecurityScreen, { params, below: ['Main'] });
}

const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
const title = () => within(screen.getAllByRole('header')[0]).getByText(/./).props.children;

beforeEach(() => {
  jest.useFakeTimers();
  mockPost.mockReset().mockResolvedValue({ data: {} });
});

test('the way back leads through the hub, and keeps what was typed', async () => {
  await open();
  await press('Alterar telefone');
  fireEvent.changeText(screen.getByLabelText('Novo telefone (DDD + número)'), '1198');
  await press('Voltar');
  await press('Alterar telefone');
  expect(screen.getByLabelText('Novo telefone (DDD + número)').props.value).toBe('1198');
  await act(async () => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(title()).toBe('Conta e segurança');
  await press('Voltar');
  expect(openRoutes()).toEqual(['Main']);
});

test('from a reloaded page, which knows no screen below, the way back leads home', async () => {
  await openScreen('AccountSecurity', AccountSecurityScreen);
  await press('Voltar');
  expect(openRoutes()).toEqual(['Main']);
});

test('whoever came for a new PIN goes back to where they were', async () => {
  await open({}, undefined, { panel: 'pinReset' });
  expect(title()).toBe('Redefinir PIN de saque');
  await press('Voltar');
  expect(openRoutes()).toEqual(['Main']);
});

test('a new PIN that is saved after the player has left closes no other screen', async () => {
  await open({}, undefined, { panel: 'pinReset' });
  await press('Enviar código por SMS');
  fireEvent.changeText(screen.getByLabelText('Novo PIN (6 dígitos)'), '482913');
  let answer: (reply: object) => void = () => undefined;
  mockPost.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  await press('Salvar novo PIN');
  await press('Voltar');
  await act(async () => void navigationRef.dispatch(StackActions.push('Register')));
  await act(async () => answer({ data: {} }));
  expect(openRoutes()).toEqual(['Main', 'Register']);
});

test('the PIN can be asked for while the screen is open', async () => {
  await open();
  await press('Visualizar ou alterar e-mail');
  await act(async () => void openRoute('AccountSecurity', { panel: 'pinReset' }));
  expect(title()).toBe('Redefinir PIN de saque');
});

test.each<[string, string[], Partial<UserRecord>]>([
  ['with a PIN', ['PIN de saque', 'Novo telefone (DDD + número)'], {}],
  ['without a PIN', ['Código telefone atual', 'Novo telefone (DDD + número)'], { has_withdraw_pin: false }],
  [
    'without a phone',
    ['Código do e-mail', 'Novo telefone (DDD + número)'],
    { has_withdraw_pin: false, phone: '' },
  ],
  ['without any proof', [], { has_withdraw_pin: false, phone: '', email_verified: false }],
])('a player %s is asked for %j', async (_, fields, user) => {
  await open(user);
  await press(user.phone === '' ? 'Cadastrar telefone' : 'Alterar telefone');
  const shown = screen.queryAllByLabelText(/PIN de saque|Código|Novo telefone/);
  expect(shown.map((field) => field.props.accessibilityLabel)).toEqual(fields);
});

test('the wait for the next code by e-mail counts down', async () => {
  await open({ has_withdraw_pin: false, phone: '' });
  await press('Cadastrar telefone');
  await press('Enviar código ao e-mail');
  expect(screen.getByText('Aguarde 30s para reenviar')).toBeTruthy();
  await act(async () => jest.advanceTimersByTime(1000));
  expect(screen.getByText('Aguarde 29s para reenviar')).toBeTruthy();
  await act(async () => jest.advanceTimersByTime(29_000));
  expect(screen.getByRole('button', { name: 'Enviar código ao e-mail' })).toBeEnabled();
});

test('while the closure is authorised the rest can be withdrawn, by one PIN in two fields', async () => {
  const until = '2026-03-01T15:04:00Z';
  await open({}, { ...STATUS, closureAuthorizedUntil: until });
  await press('Encerrar conta');
  expect(screen.getByText('Saldo real: R$ 12,50 · Bônus: R$ 0,00')).toBeTruthy();
  fireEvent.changeText(screen.getByLabelText('PIN de saque'), '4829');
  expect(screen.getByLabelText('PIN para saque final').props.value).toBe('4829');
});

test('a last fraction of a cent does not hold the closure back', async () => {
  await open(
    {},
    { ...STATUS, realBalance: 0.009, canClose: true, closureAuthorizedUntil: '2026-03-01T15:04Z' },
  );
  await press('Encerrar conta');
  expect(screen.queryByLabelText('PIN para saque final')).toBeNull();
  expect(screen.getByRole('button', { name: 'Concluir encerramento (saldo zerado)' })).toBeEnabled();
});

test('the first answer about the closure may come last, and is old then', async () => {
  let answerLate: (reply: object) => void = () => undefined;
  mockGet.mockReturnValueOnce(new Promise((resolve) => (answerLate = resolve)));
  await open({}, { ...STATUS, realBalance: 0 });
  await press('Encerrar conta');
  await press('Confirmar encerramento');
  await act(async () => answerLate({ data: STATUS }));
  expect(screen.getByText('Saldo real: R$ 0,00 · Bônus: R$ 0,00')).toBeTruthy();
});
