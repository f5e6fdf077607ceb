import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { currentRouteName, navigationRef, openRoute } from '../navigation/navigationRef';
import type { RouteName, RouteParams } from '../navigation/routes';
import { useTournamentStore } from '../store/tournament.store';
import { useBottomNavStore } from './bottomNav.store';
import { PersistentBottomNavHost } from './PersistentBottomNavHost';
import { useBottomNavContentInset } from './useBottomNavContentInset';

jest.mock('../theme/sound/sfx', () => ({ sfx: { buttonClick: jest.fn() } }));

const Stack = createNativeStackNavigator<RouteParams>();
const EmptyScreen = () => null;

const AppWith = ({ routes, children }: PropsWithChildren<{ routes: RouteName[] }>) => (
  <SafeAreaInsetsContext.Provider value={{ top: 0, right: 0, bottom: 0, left: 0 }}>
    <NavigationContainer ref={navigationRef}>
      <Stack.Navigator>
        {routes.map((name) => (
          <Stack.Screen key={name} name={name} component={EmptyScreen} />
        ))}
      </Stack.Navigator>
      {children}
    </NavigationContainer>
  </SafeAreaInsetsContext.Provider>
);

const litTab = () => screen.queryByRole('button', { selected: true })?.props.accessibilityLabel;
const press = (label: string) => fireEvent.press(screen.getByRole('button', { name: label }));

beforeEach(() => useBottomNavStore.setState(useBottomNavStore.getInitialState()));

test('leads between the areas that the build has, and leaves the table alone', () => {
  render(
    <AppWith routes={['Main', 'Social', 'Wallet', 'Game']}>
      <PersistentBottomNavHost />
    </AppWith>,
  );
  expect(screen.getAllByRole('button').map((tab) => tab.props.accessibilityLabel)).toEqual([
    'Início',
    'Social',
    'Carteira',
  ]);
  expect(litTab()).toBe('Início');

  press('Carteira');
  expect(currentRouteName()).toBe('Wallet');
  expect(litTab()).toBe('Carteira');
  press('Social');
  expect(useBottomNavStore.getState().contextTab).toBe('social');

  press('Início');
  expect(currentRouteName()).toBe('Main');
  expect(useBottomNavStore.getState()).toMatchObject({ contextTab: 'inicio', homeEntryNonce: 1 });

  act(() => void openRoute('Game'));
  expect(screen.queryAllByRole('button')).toEqual([]);
});

test('content keeps clear of the bars only where they are drawn', async () => {
  const { result } = renderHook(() => useBottomNavContentInset(24), {
    wrapper: ({ children }) => (
      <AppWith routes={['Main', 'Wallet', 'KYC', 'TournamentWaiting']}>{children}</AppWith>
    ),
  });
  expect(result.current).toBe(86);
  act(() => void openRoute('KYC'));
  expect(result.current).toBe(24);

  const { clearActiveTournament, setActiveTournament } = useTournamentStore.getState();
  const cup = { tournamentId: 'cup', tournamentName: 'Copa', startsAt: '2027-01-01T12:00:00Z', entryFee: 5 };
  await act(() => setActiveTournament(cup));
  expect(result.current).toBe(166);
  act(() => void openRoute('TournamentWaiting'));
  expect(result.current).toBe(24);
  await act(clearActiveTournament);
});
