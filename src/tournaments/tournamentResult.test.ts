import { act } from '@testing-library/react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { returnToExistingMain } from '../navigation/returnToExistingMain';
import type { RouteName } from '../navigation/routes';
import { navigateToTournamentResult, showTournamentResult } from './tournamentResult';

const outcome = { won: false, prize: 0, isBonus: false, finalPosition: 5 };
const lost = { tournamentId: 'cup', outcome };
const show = (params = lost) => act(async () => showTournamentResult(params));

test.each<[RouteName[], RouteName, RouteName[]]>([
  [['Main'], 'TournamentWaiting', ['Main']],
  [['Main', 'TournamentWaiting'], 'TournamentSpectate', ['Main']],
  [['Main', 'TournamentWaiting', 'TournamentBracket'], 'TournamentSpectate', ['Main']],
  [[], 'TournamentWaiting', ['Main']],
  [['Main', 'TournamentWaiting'], 'LeagueGuide', ['Main', 'TournamentWaiting', 'LeagueGuide']],
])('over %j and %s the result has %j below it', async (below, shown, left) => {
  await openScreen(shown, () => null, { below });
  await show();
  expect(openRoutes()).toEqual([...left, 'TournamentResult']);
});

test('an end that is told several times is shown once, that of another tournament too', async () => {
  await openScreen('TournamentWaiting', () => null, { below: ['Main'] });
  await show();
  await show();
  expect(openRoutes()).toEqual(['Main', 'TournamentResult']);
  await show({ ...lost, tournamentId: 'league' });
  expect(openRoutes()).toEqual(['Main', 'TournamentResult', 'TournamentResult']);
});

test('a table is left before the result comes, unless it leads there itself', async () => {
  await openScreen('Game', () => null, { below: ['Main'] });
  await show();
  expect(openRoutes()).toEqual(['Main', 'Game']);
  await act(async () => returnToExistingMain());
  expect(openRoutes()).toEqual(['Main', 'TournamentResult']);
});

test('the champion goes from the table to the result, which is shown once', async () => {
  await openScreen('Game', () => null, { below: ['Main', 'TournamentWaiting'] });
  await show();
  await act(async () => navigateToTournamentResult(lost));
  expect(openRoutes()).toEqual(['Main', 'TournamentResult']);
});
