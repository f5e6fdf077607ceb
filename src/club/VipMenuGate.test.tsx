import { act, render } from '@testing-library/react-native';
import { openRoutes, openScreen } from '../../tests/helpers/openScreen';
import { navigationRef } from '../navigation/navigationRef';
import { api } from '../services/api';
import { useAuthStore } from '../store/auth.store';
import { PerformanceScreen } from './performance/PerformanceScreen';
import { ClosedVipScreen, VipMenuGate } from './VipMenuGate';

const get = jest.spyOn(api, 'get');

beforeEach(() => useAuthStore.setState({ user: { id: 'ana', name: 'Ana' } }));

test.each([
  ['Vip', ClosedVipScreen],
  ['Performance', PerformanceScreen],
] as const)('"%s" leads back at once, and asks nothing', async (route, component) => {
  await openScreen(route, component, { below: ['Main', 'LeagueGuide'] });
  await act(async () => navigationRef.goBack());
  await act(async () => navigationRef.navigate(route));
  expect(openRoutes()).toEqual(['Main', 'LeagueGuide']);
  expect(get).not.toHaveBeenCalled();
});

test.each([
  ['nothing lies below', [], 'Main', { id: 'ana' }],
  ['nobody is signed in', [], 'Login', null],
  ['another closed screen lies below', ['LeagueGuide', 'Performance'], 'Main', { id: 'ana' }],
] as const)('where %s, the gate begins anew', async (_, below, start, user) => {
  useAuthStore.setState({ user, accessToken: null });
  await openScreen('Vip', ClosedVipScreen, { below: [...below] });
  render(<VipMenuGate />);
  expect(openRoutes()).toEqual([start]);
});
