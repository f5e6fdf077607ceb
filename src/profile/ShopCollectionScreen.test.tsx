import { act, fireEvent, screen } from '@testing-library/react-native';
import { openScreen } from '../../tests/helpers/openScreen';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { useClubCoinsStore } from '../store/clubCoins.store';
import { useNameGlowStore } from '../store/nameGlow.store';
import { ShopCollectionScreen } from './ShopCollectionScreen';

const get = jest.spyOn(api, 'get');
const post = jest.spyOn(api, 'post');

const ARARA = { id: 'arara', name: 'Arara', category: 'AVATAR', rarity: 'RARE', priceCoins: 260 };
const SHOP = {
  balance: 1500,
  shop: [
    { ...ARARA, purchasable: true },
    { id: 'rei', name: 'Rei', category: 'TITLE', priceCoins: 2000, purchasable: true },
  ],
  inventory: [
    { id: 'seca', name: 'Batida Seca', category: 'WIN_ANIMATION' },
    { id: 'gelo', category: 'NAME_GLOW', colorHex: '#7DD3FC' },
  ],
  loadout: { winAnimationId: 'seca', nameGlowId: 'gelo' },
  appearance: { composedUrl: '/cosmetics/appearance/1', avatar: { name: 'Gato' } },
};

let reply: () => Promise<unknown>;
const open = (params?: object) => openScreen('ShopCollection', ShopCollectionScreen, { params });
const press = (name: string | RegExp, role = 'button') =>
  act(async () => fireEvent.press(screen.getByRole(role, { name })));

beforeEach(() => {
  reply = async () => SHOP;
  get.mockImplementation(async (path) => {
    if (path !== '/cosmetics/me') throw new Error('Offline');
    return { data: await reply() } as never;
  });
  post.mockReset().mockResolvedValue({ data: {} } as never);
  useAuthStore.setState({ user: { id: 'ana', name: 'Ana', avatar: 'old' }, accessToken: 'token' });
});

test('the whole app learns of the coins and the look that the shop brings', async () => {
  await open();
  expect(screen.getByLabelText('1500 Moedas do Clube')).toHaveTextContent(/^1\.500/);
  expect(useClubCoinsStore.getState().balance).toBe(1500);
  expect(useNameGlowStore.getState().color).toBe('#7DD3FC');
  expect(useAuthStore.getState().user).toMatchObject({
    name: 'Ana',
    avatar: '/cosmetics/appearance/1',
    appearance: { avatar: { name: 'Gato' } },
  });
});

test('an answer that comes after another player has signed in changes nothing of theirs', async () => {
  let answer: (shop: object) => void = () => undefined;
  reply = () => new Promise((resolve) => (answer = resolve));
  await open();
  const answerAna = answer;
  const bia = { id: 'bia', avatar: 'own' };
  await act(async () => useAuthStore.setState({ user: bia }));
  await act(async () => answerAna(SHOP));
  expect(useAuthStore.getState().user).toEqual(bia);
  expect(useClubCoinsStore.getState().balance).toBeNull();
});

test('a shop that does not open says why, and can be tried again', async () => {
  reply = async () => Promise.reject(new Error('Offline'));
  await open();
  expect(screen.getByText('Não foi possível abrir a loja.')).toBeOnTheScreen();
  reply = async () => SHOP;
  await press('Tentar novamente');
  expect(screen.getByRole('button', { name: 'Arara, Raro, 260' })).toBeOnTheScreen();
});

test('an empty category leads to where there is something, and each pane keeps its own', async () => {
  await open({ pane: 'collection', category: 'TITLE' });
  await press('Ver na loja', 'link');
  expect(screen.getByRole('button', { name: 'Rei, Comum, 2.000' })).toBeOnTheScreen();
  expect(screen.queryByText('Arara')).toBeNull();
  await press('Coleção', 'tab');
  expect(screen.getByText('Você ainda não tem itens nesta categoria')).toBeOnTheScreen();
});

test('the win animation can be taken off without looking for it', async () => {
  await open({ pane: 'shop', category: 'WIN_ANIMATION' });
  expect(screen.getByText('Equipado: Batida Seca')).toBeOnTheScreen();
  reply = async () => ({ ...SHOP, loadout: {} });
  await press('Usar padrão');
  expect(post).toHaveBeenCalledWith('/cosmetics/unequip', { cosmeticId: 'seca' }, expect.anything());
  expect(screen.getByText('Equipado: Padrão')).toBeOnTheScreen();
});

test('a card opens its item', async () => {
  await open();
  await press('Arara, Raro, 260');
  await press('Desbloquear');
  expect(post).toHaveBeenCalledWith(
    '/cosmetics/purchase',
    expect.objectContaining({ cosmeticId: 'arara', priceCoins: 260 }),
    expect.anything(),
  );
});
