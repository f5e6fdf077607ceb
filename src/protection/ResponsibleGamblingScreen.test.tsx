import { act, fireEvent, screen } from '@testing-library/react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import type { UserRecord } from '../store/userRecord';
import { useToastStore } from '../store/toast.store';
import { confirmAsync } from '../theme/dialogs/confirmAsync';
import { useProtectionStore } from './protection.store';
import { ResponsibleGamblingScreen } from './ResponsibleGamblingScreen';

jest.mock('../services/api', () => ({ api: { get: jest.fn(), post: jest.fn(), patch: jest.fn() } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../theme/dialogs/confirmAsync', () => ({ confirmAsync: jest.fn(async () => true) }));

const get = api.get as jest.Mock;
const post = api.post as jest.Mock;
const patch = api.patch as jest.Mock;
const logout = jest.fn(async () => undefined);

const STATUS = { mode: 'ENFORCE', lossLimits: [{ period: 'DAY', activeLimitCents: 1250 }] };

async function open(user: Partial<UserRecord> = {}, status: object = STATUS): Promise<void> {
  get.mockImplementation(
    async (path) => ({ data: path === '/responsible-play/status' ? status : {} }) as never,
  );
  useAuthStore.setState({ user: { id: 'ana', ...user }, logout });
  await openScreen('ResponsibleGambling', ResponsibleGamblingScreen, { below: ['Main'] });
}

const press = (name: string | RegExp) =>
  act(async () => fireEvent.press(screen.getByRole('button', { name })));
const lastToast = () => useToastStore.getState().toasts.at(-1)?.message;

beforeEach(() => {
  jest.useFakeTimers();
  jest.mocked(confirmAsync).mockResolvedValue(true);
  post.mockReset().mockResolvedValue({ data: {} });
  patch.mockReset();
});

test('a limit is sent in cents, and the tables know at once what the server makes of it', async () => {
  await open();
  const field = screen.getByPlaceholderText('Perda diária em R$');
  expect(field.props.value).toBe('12.5');
  fireEvent.changeText(field, '12a');
  await press('Salvar limite diário');
  expect(lastToast()).toBe('Informe o limite em reais.');

  patch.mockResolvedValue({ data: { ...STATUS, state: 'RESTRICTED', stakeCapBrl: 2 } });
  fireEvent.changeText(field, '1.234,56');
  await press('Salvar limite diário');
  fireEvent.changeText(field, '');
  await press('Salvar limite diário');
  expect(patch.mock.calls.map(([, body]) => body)).toEqual([
    { period: 'DAY', limitCents: 123456 },
    { period: 'DAY', limitCents: null },
  ]);
  expect(lastToast()).toBe('Remoção do limite registrada.');
  expect(useProtectionStore.getState().protection?.stakeCapBrl).toBe(2);
});

test('a call for help counts once, however often it is sent', async () => {
  await open();
  const call = () => press('Registrar que preciso de apoio');
  post.mockRejectedValueOnce(new Error('offline'));
  await call();
  expect(lastToast()).toBe('Não foi possível registrar o sinal.');
  await call();
  await call();
  const [first, repeated, next] = post.mock.calls.map(
    ([, body]) => (body as { idempotencyKey: string }).idempotencyKey,
  );
  expect(first).toMatch(/^mobile-\d+-[\da-z]{1,8}$/);
  expect(repeated).toBe(first);
  expect(next).not.toBe(first);
});

test('exclusion for good takes a tick and a word, survives a failure, and ends at the sign-in', async () => {
  await open();
  await press(/^Ativar autoexclusão permanente/);
  await act(async () => fireEvent.press(screen.getByRole('checkbox')));
  expect(screen.getByRole('button', { name: 'Confirmar permanente' })).toBeDisabled();
  fireEvent.changeText(screen.getByPlaceholderText('CONFIRMAR'), 'confirmar');

  post.mockRejectedValueOnce({ response: { data: { error: 'Interno' } } });
  await press('Confirmar permanente');
  expect(lastToast()).toBe('Falha ao processar solicitação. Entre em contato pelo suporte.');
  logout.mockRejectedValueOnce(new Error('The device forgets nothing'));
  await press('Confirmar permanente');
  expect(post).toHaveBeenCalledTimes(2);
  expect(post).toHaveBeenLastCalledWith('/auth/self-exclusion', { type: 'permanent' }, expect.anything());
  expect(openRoutes()).toEqual(['Login']);
});

test('who is excluded finds help, and nothing to change', async () => {
  await open({ self_exclusion_restricted: true, self_exclusion_message: 'Sua autoexclusão é permanente.' });
  screen.getByText('Sua autoexclusão é permanente.');
  screen.getByRole('link', { name: /188/ });
  expect(screen.getAllByRole('button').map(({ props }) => props.accessibilityLabel as string)).toEqual([
    'Voltar',
  ]);
  expect(get).not.toHaveBeenCalled();
});
