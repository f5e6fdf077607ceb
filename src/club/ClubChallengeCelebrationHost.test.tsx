import { act, fireEvent, renderHook, screen } from '@testing-library/react-native';
import { showOverScreens } from '../../tests/helpers/showOverScreens';
import { useCelebrationStore } from '../profile/celebration.store';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { useGameStore } from '../store/game.store';
import { useToastStore } from '../store/toast.store';
import { useIsOpenDialog } from '../theme/dialogs/openDialogs';
import { ClubChallengeCelebrationHost } from './ClubChallengeCelebrationHost';
import { useClubChallengesStore } from './clubChallenges.store';

jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const coins = { id: 1, reward: { kind: 'COINS', coins: 15 } };
const badge = {
  id: 2,
  reward: {
    kind: 'COSMETIC',
    outcome: 'GRANTED',
    item: { id: 'badge-1', category: 'BADGE', name: 'Pioneiro', rarity: 'RARE' },
  },
};

const get = jest.spyOn(api, 'get');
const post = jest.spyOn(api, 'post');
const wait = (ms: number) => act(async () => void (await jest.advanceTimersByTimeAsync(ms)));

async function open(...celebrations: object[]) {
  get.mockResolvedValue({ data: { enabled: true, celebrations } } as never);
  showOverScreens(<ClubChallengeCelebrationHost />, ['Main']);
  await wait(0);
}

beforeEach(() => {
  jest.useFakeTimers();
  post.mockReset().mockResolvedValue({ data: {} } as never);
  useClubChallengesStore.getState().reset();
  useAuthStore.setState({ accessToken: 'token', refreshUser: jest.fn() });
});
afterEach(() => jest.useRealTimers());

test('a reward is celebrated once all is calm, and the next one follows', async () => {
  await open(coins, badge);
  await wait(800);
  expect(screen.queryByText('+15 Moedas do Clube')).toBeNull();
  await wait(200);
  fireEvent.press(screen.getByRole('button', { name: 'Próximo (1)' }));
  expect(post).toHaveBeenCalledWith('/game/me/club-challenges/ack', { ids: [1] });
  await wait(0);
  expect(screen.getByText('Emblema raro desbloqueado!')).toBeOnTheScreen();
});

test('a search takes it away unseen, and it comes back', async () => {
  await open(coins);
  await wait(1000);
  act(() => useGameStore.setState({ queueStatus: 'queuing' }));
  await wait(1000);
  expect(screen.queryByText('+15 Moedas do Clube')).toBeNull();
  expect(post).not.toHaveBeenCalled();
  act(() => useGameStore.setState({ queueStatus: 'idle' }));
  await wait(1000);
  expect(screen.getByText('+15 Moedas do Clube')).toBeOnTheScreen();
});

test('an achievement goes first', async () => {
  useCelebrationStore.setState({ pending: [{ key: 'first' }] as never });
  await open(coins);
  await wait(2000);
  expect(screen.queryByText('+15 Moedas do Clube')).toBeNull();
  act(() => useCelebrationStore.setState({ pending: [] }));
  await wait(1000);
  expect(screen.getByText('+15 Moedas do Clube')).toBeOnTheScreen();
});

test('another dialog is closed first', async () => {
  const dialog = renderHook(() => useIsOpenDialog('announcement', true));
  await open(coins);
  await wait(2000);
  expect(screen.queryByText('+15 Moedas do Clube')).toBeNull();
  dialog.unmount();
  await wait(1000);
  expect(screen.getByText('+15 Moedas do Clube')).toBeOnTheScreen();
});

test('an item that cannot be put on stays, with the reason; the next try may succeed', async () => {
  await open(badge);
  await wait(1000);
  post.mockRejectedValueOnce({ response: { data: { error: 'Item retirado.' } } });
  fireEvent.press(screen.getByRole('button', { name: 'Equipar agora' }));
  await wait(0);
  expect(JSON.stringify(useToastStore.getState())).toContain('Item retirado.');
  fireEvent.press(screen.getByRole('button', { name: 'Equipar agora' }));
  await wait(0);
  expect(post).toHaveBeenCalledWith('/cosmetics/equip', { cosmeticId: 'badge-1' }, expect.anything());
  expect(post).toHaveBeenCalledWith('/game/me/club-challenges/ack', { ids: [2] });
});
