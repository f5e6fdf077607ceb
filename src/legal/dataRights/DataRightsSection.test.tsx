import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../../tests/helpers/openScreen';
import { openRoute } from '../../navigation/navigationRef';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { useToastStore } from '../../store/toast.store';
import { DataRightsSection } from './DataRightsSection';

jest.mock('../../services/api', () => ({
  api: { delete: jest.fn(async () => ({ data: {} })), post: jest.fn() },
}));
jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../../navigation/navigationRef', () => ({
  ...jest.requireActual<object>('../../navigation/navigationRef'),
  openRoute: jest.fn(),
}));

const press = (name: RegExp | string) =>
  act(async () => fireEvent.press(screen.getByRole('button', { name })));

test.each([
  [24.25, /^Sacar R\$\s24,25$/, 'Wallet'],
  [3, 'Conta e segurança', 'AccountSecurity'],
])('whoever deletes an account with R$ %d in it is led to the money first', async (reais, main, route) => {
  const user = { id: 'ana', wallet: { real_balance: reais } };
  useAuthStore.setState({ user, accessToken: 'token', refreshUser: async () => true });
  await openScreen('PrivacyPolicy', () => <DataRightsSection onCodeShown={jest.fn()} />);
  await press('Excluir minha conta');
  await press(main);
  expect(openRoute).toHaveBeenCalledWith(route);
  expect(api.delete).not.toHaveBeenCalled();

  await press('Excluir minha conta');
  await press(/^Excluir e perder/);
  expect(api.delete).toHaveBeenCalledWith('/auth/account');
});

test.each([
  [
    { response: { status: 400, data: { error: 'Primeiro, confirme o e-mail da sua conta.' } } },
    'Primeiro, confirme o e-mail da sua conta.',
  ],
  [new Error('Network Error'), 'Falha ao solicitar exportação. Tente novamente.'],
])('whoever gets no copy of their data reads why', async (failure, text) => {
  useAuthStore.setState({ user: { id: 'ana' }, accessToken: 'token' });
  await openScreen('PrivacyPolicy', () => <DataRightsSection onCodeShown={jest.fn()} />);
  jest.mocked(api.post).mockRejectedValueOnce(failure);
  await press('Exportar meus dados');
  expect(useToastStore.getState().toasts.at(-1)?.message).toBe(text);
});
