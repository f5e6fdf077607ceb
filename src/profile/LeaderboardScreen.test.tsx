import { act, fireEvent, screen } from '@testing-library/react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { navigationRef } from '../navigation/navigationRef';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { LeaderboardScreen } from './LeaderboardScreen';

jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../services/api', () => ({ api: { get: jest.fn() }, apiUrl: (path: string) => path }));
const get = jest.mocked(api.get);

const row = (userId: string, position: number) => ({
  userId,
  position,
  name: userId,
  rank: 'GOLD',
  points: 9,
});
const MONTH = ['bia', 'davi', 'tiao', 'ana', 'jorge'].map((name, index) => row(name, index + 1));

let replies: Record<string, unknown>;

beforeEach(() => {
  // The list goes on by itself with its later rows.
  jest.useFakeTimers();
  useAuthStore.setState({ user: null });
  useAuthStore.setState({ user: { id: 'ana', name: 'Ana' } });
  replies = {
    '/game/leaderboard?period=month': { leaderboard: MONTH },
    '/game/leaderboard?period=week': { leaderboard: [] },
    '/game/me/league?period=month': { rank: 'GOLD', previous_rank: 'SILVER', monthly_coins_enabled: false },
    '/game/me/league?period=week': { rank: 'SILVER', previous_rank: 'BRONZE', monthly_coins_enabled: false },
  };
  get.mockImplementation(async (path) => {
    if (!(path in replies)) throw new Error('offline');
    return { data: replies[path] } as never;
  });
});

const open = (params?: object) => openScreen('Leaderboard', LeaderboardScreen, { params });
const press = (name: string) => act(async () => fireEvent.press(screen.getByText(name)));

test('the month shows its ranking with the player in it, the week has lines of its own', async () => {
  await open({ period: 'year' });
  screen.getByText('ana (você)');
  screen.getByText('5 jogadores');
  screen.getByText('Premiação do mês pausada');
  screen.getByText('Mês anterior: ');

  await press('Esta Semana');
  screen.getByText('Minha Liga · esta semana');
  screen.getByText('Nenhuma pontuação ainda.');
  expect(screen.queryByText(/mês pausada|Mês anterior|jogadores/)).toBeNull();
});

test('whoever comes for the week sees the week, also on the open screen', async () => {
  await open({ period: 'week' });
  screen.getByText('Minha Liga · esta semana');
  await act(async () => navigationRef.navigate('Leaderboard', { period: 'month' }));
  screen.getByText('Minha Liga · este mês');
});

test('three players fill the podium, and nothing comes below it', async () => {
  replies['/game/leaderboard?period=month'] = { leaderboard: MONTH.slice(0, 3) };
  await open();
  screen.getByText('Pódio');
  expect(screen.queryByText(/CLASSIFICAÇÃO|Nenhuma/)).toBeNull();
});

test('a ranking that could not be loaded is asked for again, and does without the league', async () => {
  const { '/game/leaderboard?period=month': ranking } = replies;
  replies = {};
  await open();
  replies['/game/leaderboard?period=month'] = ranking;
  await press('Tentar novamente');
  screen.getByText('Pódio');
  expect(screen.queryByText(/Minha Liga/)).toBeNull();
});

test('the rules say how points are earned, and lead to the leagues', async () => {
  replies['/game/leaderboard?period=month'] = {
    pointRules: [
      { id: 1, points: 10, label: 'Vitória em partida paga' },
      { id: 2, points: 5, label: 'por ganhar de zero', extra: true },
    ],
  };
  await open({ navContext: 'inicio' });
  await act(async () => fireEvent.press(screen.getByLabelText('Regras do ranking')));
  screen.getByText('+10: Vitória em partida paga');
  screen.getByText('Mais +5: por ganhar de zero');
  await press('Como funcionam as ligas?');
  expect(openRoutes()).toEqual(['Leaderboard', 'LeagueGuide']);
  expect(navigationRef.getCurrentRoute()?.params).toEqual({ navContext: 'inicio' });
});
