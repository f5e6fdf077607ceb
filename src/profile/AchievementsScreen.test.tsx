import { act, fireEvent, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { AchievementsScreen } from './AchievementsScreen';
import { useClubCoinsStore } from '../store/clubCoins.store';
import { useCelebrationStore } from './celebration.store';

jest.mock('../services/api', () => ({ api: { get: jest.fn(), post: jest.fn() } }));
jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const FIRST_WIN = { key: 'first_win', title: 'Primeira vitória', unlocked: true, coins: 10 };
const TRIO = { key: 'club_batida_trio', title: 'Trio de batidas', coins: 40, category: 'batidas' };

beforeEach(() => {
  useAuthStore.setState({ user: null });
  useAuthStore.setState({ user: { id: 'ana' } });
});

/** Undefined is no answer. */
async function open(replies: { achievements?: object; league?: object }): Promise<void> {
  (api.get as jest.Mock).mockImplementation(async (path: string) => {
    const data = path.includes('league') ? replies.league : replies.achievements;
    if (!data) throw new Error('Network Error');
    return { data };
  });
  await openScreen('Achievements', AchievementsScreen, { below: ['Main'] });
}

const headers = () => screen.getAllByRole('header').map((header) => header.props.children);
const pull = () => act(async () => screen.UNSAFE_getByType(FlatList).props.refreshControl.props.onRefresh());

test('what is within reach comes before what is reached', async () => {
  await open({
    league: { rank: 'GOLD', points: 650, previous_rank: 'SILVER', previous_rank_month: 'Dezembro' },
    achievements: {
      stats: { wins: 57, games: 100 },
      dailyReward: { granted: 15 },
      currentHonors: [{ place: 2, kind: 'MONTH', periodKey: '2026-11' }],
      achievements: [FIRST_WIN, TRIO],
      balance: 340,
    },
  });
  for (const text of ['Ouro', '650', 'Dezembro: ', 'Prata', '57', '1/2', '15/25', '2º mensal · 2026-11'])
    expect(screen.getByText(text)).toBeOnTheScreen();
  expect(headers().slice(-2)).toEqual(['Em progresso', 'Concluídas']);
  expect(screen.getByText(/também valem em partidas grátis/)).toBeOnTheScreen();
  expect(useClubCoinsStore.getState().balance).toBe(340);
  fireEvent.press(screen.getByRole('button', { name: 'Voltar' }));
  expect(openRoutes()).toEqual(['Main']);
});

test('while no coins are paid, everything says so', async () => {
  await open({ league: {}, achievements: { distributionEnabled: false, achievements: [FIRST_WIN] } });
  for (const text of [
    '—',
    'Recompensas diárias indisponíveis',
    'Moedas pausadas',
    /distribuição for ativada/,
  ])
    expect(screen.getByText(text)).toBeOnTheScreen();
  expect(screen.getByText('Nenhum broche temporário ativo.')).toBeOnTheScreen();
  expect(headers()).not.toContain('Em progresso');
  expect(screen.queryByText(/partidas grátis/)).toBeNull();
});

test('without an answer the screen offers another try, and later keeps what it knows', async () => {
  await open({});
  expect(screen.getByText('Não foi possível carregar suas conquistas.')).toBeOnTheScreen();
  (api.get as jest.Mock).mockResolvedValue({ data: { achievements: [FIRST_WIN], rank: 'GOLD' } });
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Tentar novamente' })));
  expect(screen.getByText('Ouro')).toBeOnTheScreen();
  (api.get as jest.Mock).mockRejectedValue(new Error('Network Error'));
  await pull();
  expect(screen.getByText('Primeira vitória')).toBeOnTheScreen();
});

test('a celebration that the player has just closed does not come back with an older answer', async () => {
  const pendingCelebrations = [FIRST_WIN, TRIO];
  (api.post as jest.Mock).mockReturnValue(new Promise(() => undefined));
  void useCelebrationStore.getState().markSeen(['first_win']);
  await open({ league: {}, achievements: { pendingCelebrations } });
  expect(useCelebrationStore.getState().pending.map(({ key }) => key)).toEqual(['club_batida_trio']);
});
