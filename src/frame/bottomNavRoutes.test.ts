import type { RouteName } from '../navigation/routes';
import { bottomNavTotalHeight, drawnBottomNavTabs, resolveBottomNavActive } from './bottomNavRoutes';

test.each([
  ['the wallet', 'Wallet', undefined, 'carteira'],
  ['the lobby on the tab it holds', 'Main', undefined, 'inicio'],
  ['the lobby as it is asked for', 'Main', { tab: 'torneios' }, 'torneios'],
  ['a screen reached from the profile', 'Leaderboard', { navContext: 'perfil' }, 'perfil'],
  ['a screen that does not say whence', 'Leaderboard', {}, 'social'],
  ['a screen without the bar', 'KYC', { navContext: 'perfil' }, 'social'],
])('the tab of %s', (_, route, params, active) => {
  expect(resolveBottomNavActive({ route, params, lobbyTab: 'inicio', contextTab: 'social' })).toBe(active);
});

test('draws the tabs whose rooms the build has', () => {
  const tabsWith = (...routes: RouteName[]) => drawnBottomNavTabs((name) => routes.includes(name));
  expect(tabsWith('Wallet', 'Main')).toEqual(['inicio', 'carteira']);
});

test('the inset lies below the row', () => {
  expect(bottomNavTotalHeight()).toBe(62);
  expect(bottomNavTotalHeight(34)).toBe(96);
  expect(bottomNavTotalHeight(-5)).toBe(62);
  expect(bottomNavTotalHeight(10, true)).toBe(54);
});
