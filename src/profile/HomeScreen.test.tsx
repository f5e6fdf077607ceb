import { act, fireEvent, screen } from '@testing-library/react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { useAuthStore } from '../store/auth.store';
import { HomeScreen } from './HomeScreen';

/** What the server says at a path; nothing there is a failed request. */
let mockReplies: Partial<Record<string, unknown>>;
jest.mock('../services/api', () => ({
  api: {
    get: async (path: string) => {
      if (!(path in mockReplies)) throw new Error('no line');
      return { data: await mockReplies[path] };
    },
  },
  apiUrl: (path: string) => path,
}));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../platform/location', () => ({ readLocationPermission: async () => true }));

const LEAGUE = '/game/me/league?period=month';
const ACHIEVEMENTS = '/game/me/achievements';

beforeEach(() => {
  useAuthStore.setState({ user: null });
  useAuthStore.setState({
    user: { id: 'renata', name: 'Renata', email_verified: true },
    logout: async () => useAuthStore.setState({ user: null }),
  });
  mockReplies = {
    '/game/me/stats': { games: 1100, wins: 57, winRate: 47.5 },
    [LEAGUE]: { rank: 'GOLD', position: 1234, points: 650, next_rank: 'PLATINUM', points_to_next: 250 },
    [ACHIEVEMENTS]: {
      stats: { games: 1100 },
      achievements: [{ key: 'first_win', title: 'Primeira vitória', unlocked: true }],
    },
    '/kyc/status': { withdraw_ready: true },
  };
});

const open = (params?: object) => openScreen('Profile', HomeScreen, { params });
const press = (name: string | RegExp) =>
  act(async () => fireEvent.press(screen.getByRole('button', { name })));
const isShown = (text: string) => screen.queryAllByText(text).length > 0;

test('matches, league, achievements and verification stand together', async () => {
  let tellAchievements: (reply: unknown) => void = () => {};
  const achievements = mockReplies[ACHIEVEMENTS];
  mockReplies[ACHIEVEMENTS] = new Promise((resolve) => (tellAchievements = resolve));
  await open();
  expect(isShown('#1.234')).toBe(true);
  expect(isShown('1.100')).toBe(false);
  expect(isShown('Carregando conquistas…')).toBe(true);
  await act(async () => tellAchievements(achievements));
  for (const text of ['1.100', '47.5%', 'Faltam 250 pts para Platina', 'Primeira vitória', 'Verificado'])
    expect([text, isShown(text)]).toEqual([text, true]);
});

test('a match that has ended without the player counts as soon as the profile comes up', async () => {
  await open();
  expect(isShown('1.100')).toBe(true);
  mockReplies['/game/me/stats'] = { games: 1101, wins: 57 };
  mockReplies[ACHIEVEMENTS] = { stats: { games: 1101 } };
  screen.unmount();
  await open();
  expect(isShown('1.101')).toBe(true);
});

test('what did not come is not told as a fact, and a league can be asked for again', async () => {
  const { [LEAGUE]: league, '/game/me/stats': _, ...others } = mockReplies;
  mockReplies = others;
  await open();
  for (const text of ['Não foi possível carregar sua liga.', '— / 1.000 XP'])
    expect([text, isShown(text)]).toEqual([text, true]);
  for (const text of ['Você está na liga máxima!', '0%'])
    expect([text, isShown(text)]).toEqual([text, false]);
  mockReplies = { ...others, [LEAGUE]: league };
  await press('Tentar novamente');
  expect(isShown('Liga Ouro')).toBe(true);
});

test('hostile records leave the profile standing', async () => {
  const hostile = { rank: { a: 1 }, points: 'x', position: [], achievements: [null, 7, { key: {} }] };
  mockReplies = Object.fromEntries(Object.keys(mockReplies).map((path) => [path, hostile]));
  useAuthStore.setState({ user: { id: 'renata' } });
  await open();
  expect(isShown('Jogador')).toBe(true);
  expect(isShown('Liga Bronze')).toBe(true);
  expect(isShown('0%')).toBe(true);
});

test('who is sent here for the settings sees them once', async () => {
  await open({ openModal: 'settings' });
  expect(isShown('Localização:')).toBe(true);
  expect(isShown('Ativada')).toBe(true);
  await press('Fechar configurações');
  act(() => useAuthStore.setState({ user: { id: 'renata', name: 'Renata Lima' } }));
  expect(isShown('Localização:')).toBe(false);
});

test('signing out asks back and ends at the sign-in', async () => {
  await open();
  await press('Sair da conta');
  await press('Cancelar');
  expect(openRoutes()).toEqual(['Profile']);
  await press('Sair da conta');
  await press('Sair');
  expect(openRoutes()).toEqual(['Login']);
});
