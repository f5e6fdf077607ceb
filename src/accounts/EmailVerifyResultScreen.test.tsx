import { act, fireEvent, screen } from '@testing-library/react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { EmailVerifyResultScreen } from './EmailVerifyResultScreen';

jest.mock('../services/api', () => ({ api: { get: jest.fn() } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
const mockGet = api.get as jest.Mock;
const refreshUser = jest.fn(async () => true);

const open = (params?: object) => openScreen('EmailVerifyResult', EmailVerifyResultScreen, { params });
const goOn = () => act(async () => fireEvent.press(screen.getByRole('button', { name: 'Ir para o app' })));

beforeEach(() => {
  mockGet.mockReset();
  useAuthStore.setState({ user: null, refreshUser });
});

const PAGE = '<p class="x" data-error-code="LINK_ALREADY_USED">Este link já foi usado.</p>';
const refused =
  (headers: object, data = '') =>
  async () => ({ status: 400, headers, data });
const failed = () => Promise.reject(new Error('500'));

test.each<[string, string | undefined, () => Promise<unknown>]>([
  ['Este e-mail já está em uso.', 'change', refused({ 'x-error-code': 'EMAIL_IN_USE' }, PAGE)],
  ['Este link já foi usado.', 'change', refused({ 'x-error-code': '' }, PAGE)],
  ['Este link venceu.', 'change', refused({ 'x-error-code': 'OTHER' })],
  ['Este link venceu.', 'change', failed],
  ['Link inválido ou expirado.', undefined, refused({ 'x-error-code': 'EMAIL_IN_USE' })],
  ['Link inválido ou expirado.', 'other', failed],
])('%s (flow %s)', async (title, flow, answer) => {
  mockGet.mockImplementation(answer);
  await open({ token: 't1', flow });
  expect(screen.getByText(title)).toBeTruthy();
  expect(refreshUser).not.toHaveBeenCalled();
});

test('waits for the answer, then leads a visitor to the sign-in', async () => {
  let answer: (reply: object) => void = () => undefined;
  mockGet.mockReturnValue(new Promise((resolve) => (answer = resolve)));
  await open({ token: 'a b' });
  expect(screen.getByText('Confirmando e-mail…')).toBeTruthy();
  expect(screen.queryByRole('button')).toBeNull();
  await act(async () => answer({ status: 200 }));
  expect(mockGet.mock.calls).toEqual([['/auth/email/verify?token=a%20b', expect.anything()]]);
  expect(screen.getByText('E-mail confirmado com sucesso.')).toBeTruthy();
  await goOn();
  expect(openRoutes()).toEqual(['Login']);
});

test('a signed-in player goes on with a record that knows the new e-mail', async () => {
  useAuthStore.setState({ user: { id: 'ana' } });
  mockGet.mockResolvedValue({ status: 200 });
  await open({ token: 't1', flow: 'change' });
  expect(mockGet.mock.calls[0][0]).toBe('/auth/email/change/confirm?token=t1');
  expect(refreshUser).toHaveBeenCalledTimes(1);
  await goOn();
  expect(openRoutes()).toEqual(['Main']);
});

test('a page that has lost its token asks nothing', async () => {
  await open();
  expect(screen.getByText('Esta página foi recarregada.')).toBeTruthy();
  expect(mockGet).not.toHaveBeenCalled();
});
