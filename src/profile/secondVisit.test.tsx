import { screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { openScreen } from '../../tests/helpers/openScreen';
import { ClubLoyaltyScreen } from '../club/ClubLoyaltyScreen';
import type { RouteName } from '../navigation/routes';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { AchievementsScreen } from './AchievementsScreen';
import { HistoryScreen } from './HistoryScreen';
import { HomeScreen } from './HomeScreen';
import { LeaderboardScreen } from './LeaderboardScreen';
import { LeagueGuideScreen } from './LeagueGuideScreen';
import { MatchHistoryDetailScreen } from './MatchHistoryDetailScreen';

jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));
jest.mock('../platform/location', () => ({ readLocationPermission: async () => true }));
jest.mock('../services/api', () => ({ api: { get: jest.fn() }, apiUrl: String, apiPathSegment: String }));

// Lists go on by themselves with their later rows.
jest.useFakeTimers();

const MATCH = { id: 'm', opponents: [{ name: 'Bia' }] };
/** What the server says to anything: each screen reads its own part. */
const REPLY = {
  ...{ rank: 'GOLD', points: 650, position: 7 },
  ...{ games: [MATCH], game: MATCH },
  ...{ achievements: [{ key: 'first_win', title: 'Primeira vitória' }] },
  ...{ leaderboard: [{ userId: 'bia', name: 'Bia', position: 1 }] },
  ...{ effectiveRatePercent: 9 },
};

test.each<[RouteName, ComponentType, string[]]>([
  ['Profile', HomeScreen, ['Liga Ouro', '#7', 'Primeira vitória', 'Sua taxa no Meu Clube: 9%']],
  ['Achievements', AchievementsScreen, ['Ouro', 'Primeira vitória']],
  ['Leaderboard', LeaderboardScreen, ['Sua posição: #7', 'Bia']],
  ['LeagueGuide', LeagueGuideScreen, ['Sua liga: Ouro']],
  ['History', HistoryScreen, ['vs Bia']],
  ['MatchHistoryDetail', MatchHistoryDetailScreen, ['Bia']],
  ['ClubLoyalty', ClubLoyaltyScreen, ['Partidas pagas']],
])('%s, opened a second time, shows what it knew before any answer', async (route, Screen, texts) => {
  useAuthStore.setState({ user: { id: 'ana', name: 'Ana' } });
  const open = () => openScreen(route, Screen, { params: { gameId: 'm' } });
  jest.mocked(api.get).mockResolvedValue({ data: REPLY } as never);
  await open();
  screen.unmount();
  jest.mocked(api.get).mockReturnValue(new Promise(() => undefined));
  await open();
  for (const text of texts) screen.getByText(text);
});
