import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../tests/helpers/openScreen';
import { copyText } from '../platform/clipboard';
import { openUrl } from '../platform/openUrl';
import { api } from '../services/api';
import { useToastStore } from '../store/toast.store';
import { ReferFriendsScreen } from './ReferFriendsScreen';

jest.mock('../services/api', () => ({ api: { get: jest.fn() }, apiUrl: (path: string) => path }));
jest.mock('../platform/openUrl', () => ({ openUrl: jest.fn() }));
jest.mock('../platform/clipboard', () => ({ copyText: jest.fn() }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const LINK = 'https://app.pedravox.example/?ref=RENATA7&x=1';

async function open(stats: object) {
  jest.mocked(api.get).mockResolvedValue({ data: stats } as never);
  await openScreen('ReferFriends', ReferFriendsScreen);
}
const press = (name: string) => act(async () => fireEvent.press(screen.getByRole('button', { name })));
const toasts = () => useToastStore.getState().toasts.map(({ message }) => message);

test('the whole link goes to the clipboard and into the invitation', async () => {
  await open({ minGamesForActive: 0, activeFriends: 4, referralCode: 'RENATA7', shareUrl: LINK });
  expect(screen.getByText(/joga pelo menos 0\spartidas/)).toBeOnTheScreen();
  await press('Copiar link');
  expect(copyText).toHaveBeenCalledWith(LINK);
  expect(toasts()).toEqual(['Link copiado!']);

  jest.mocked(openUrl).mockRejectedValue(new Error('no messenger'));
  await press('Compartilhar no WhatsApp');
  const message = new URL(jest.mocked(openUrl).mock.calls[0][0]).searchParams.get('text');
  expect(message).toMatch(/^Bora jogar dominó/);
  expect(message?.endsWith(`: ${LINK}\n\n+18 Jogue com responsabilidade`)).toBe(true);
  expect(toasts()).toContain('Não foi possível abrir o WhatsApp.');
});

test('without a link there is nothing to share', async () => {
  await open({});
  expect(screen.getByRole('button', { name: 'Copiar link' })).toBeDisabled();
  expect(screen.getByRole('button', { name: 'Compartilhar no WhatsApp' })).toBeDisabled();
});
