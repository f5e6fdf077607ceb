import { act, fireEvent, screen } from '@testing-library/react-native';
import { showOverScreens } from '../../../tests/helpers/showOverScreens';
import { currentRouteName, openRoute } from '../../navigation/navigationRef';
import * as appState from '../../platform/appState';
import { api } from '../../services/api';
import { useAuthStore } from '../../store/auth.store';
import { TournamentPrizeInboxBar } from './TournamentPrizeInboxBar';

jest.mock('../../services/api', () => ({
  ...jest.requireActual('../../services/api'),
  api: { get: jest.fn(), post: jest.fn() },
}));
jest.mock('../../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const MONEY = { id: 'money', kind: 'TOURNAMENT_PRIZE', message: 'R$ 40,00 são seus.' };
const TITLE = {
  id: 'title',
  kind: 'TOURNAMENT_COSMETIC_AWARD',
  message: 'O título é seu.',
  cosmeticId: 'king',
  cosmeticCategory: 'TITLE',
};

let unseen: { id: string }[];
let comeBack: () => void;

const settle = () => act(async () => undefined);
const returnToApp = async () => {
  comeBack();
  await settle();
};
const press = async (name: string) => {
  fireEvent.press(screen.getByRole('button', { name }));
  await settle();
};

async function show(...notices: { id: string }[]) {
  unseen = notices;
  showOverScreens(<TournamentPrizeInboxBar />, ['Main', 'Game', 'ShopCollection']);
  await settle();
}

beforeEach(() => {
  jest.spyOn(appState, 'subscribeAppState').mockImplementation((listener) => {
    comeBack = () => listener('active');
    return () => undefined;
  });
  useAuthStore.setState({ accessToken: 'token' });
  (api.get as jest.Mock).mockImplementation(async () => ({ data: { notices: unseen } }));
  (api.post as jest.Mock).mockReset().mockImplementation(async (path: string) => {
    unseen = unseen.filter(({ id }) => path !== `/game/tournaments/notices/${id}/seen`);
    return { data: {} };
  });
});

test('tells of one prize at a time, and never at a table', async () => {
  await show(MONEY, TITLE);
  screen.getByText('Prêmio de torneio');
  await press('Fechar');
  expect(screen.queryByRole('button')).toBeNull();

  act(() => void openRoute('Game'));
  await returnToApp();
  expect(screen.queryByRole('button')).toBeNull();
  act(() => void openRoute('Main'));
  screen.getByText('Cosmético de torneio');
  // Nothing new has come, and the player has not answered yet.
  await returnToApp();
  screen.getByText('O título é seu.');
});

test('a title is worn at once, whatever the server says, and seen in the collection', async () => {
  await show(TITLE);
  (api.post as jest.Mock)
    .mockRejectedValueOnce(new Error('offline'))
    .mockRejectedValueOnce(new Error('offline'));
  await press('Ativar agora');
  expect(api.post).toHaveBeenCalledWith('/cosmetics/equip', { cosmeticId: 'king' }, expect.anything());
  expect(currentRouteName()).toBe('ShopCollection');
  expect(screen.queryByRole('button')).toBeNull();
});

test('another item is only shown, and a membership that is closed not even that', async () => {
  await show({ ...TITLE, cosmeticCategory: 'REACTION' } as typeof TITLE, MONEY);
  expect(screen.queryByText('Ativar agora')).toBeNull();
  await press('Ver em Coleções');
  expect(currentRouteName()).toBe('ShopCollection');

  unseen = [{ id: 'vip', kind: 'TOURNAMENT_VIP_AWARD' } as never];
  await returnToApp();
  expect(unseen).toEqual([]);
  expect(screen.queryByRole('button')).toBeNull();
});
