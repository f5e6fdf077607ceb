import { act, fireEvent, screen } from '@testing-library/react-native';
import { openWire } from '../../../tests/helpers/openWire';
import { showOverScreens } from '../../../tests/helpers/showOverScreens';
import { currentRouteName, openRoute } from '../../navigation/navigationRef';
import * as appState from '../../platform/appState';
import { api } from '../../services/api';
import { assignSocket } from '../../services/realtime/socketState';
import { disconnectSocket } from '../../services/socket';
import { useAuthStore } from '../../store/auth.store';
import { TournamentPrizeInboxBar } from './TournamentPrizeInboxBar';

jest.mock('../../services/api', () => ({
  ...jest.requireActual('../../services/api'),
  api: { get: jest.fn(), post: jest.fn() },
}));
jest.mock('../../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));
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
let wire: ReturnType<typeof openWire>;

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
  const listeners: Parameters<typeof appState.subscribeAppState>[0][] = [];
  comeBack = () => listeners.forEach((tell) => tell('active'));
  jest.spyOn(appState, 'subscribeAppState').mockImplementation((listener) => {
    listeners.push(listener);
    return () => undefined;
  });
  wire = openWire();
  assignSocket(wire.socket);
  useAuthStore.setState({ accessToken: 'token' });
  (api.get as jest.Mock).mockImplementation(async () => ({ data: { notices: unseen } }));
  (api.post as jest.Mock).mockReset().mockImplementation(async (path: string) => {
    unseen = unseen.filter(({ id }) => path !== `/game/tournaments/notices/${id}/seen`);
    return { data: {} };
  });
});

afterEach(disconnectSocket);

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

test('a ticket that is good no more is told of as soon as the event is off', async () => {
  await show();
  unseen = [{ id: 'off', kind: 'TICKET_CANCELLED' } as never];
  await act(async () => wire.say('tournament:cancelled', {}));
  screen.getByText('Torneio cancelado');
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
