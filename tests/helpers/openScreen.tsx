import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { act, render } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { navigationRef } from '../../src/navigation/navigationRef';
import type { RouteName, RouteParams } from '../../src/navigation/routes';

const Stack = createNativeStackNavigator<RouteParams>();
const NoScreen = () => null;
const OTHER_ROUTES: RouteName[] = [
  'Login',
  'Main',
  'Register',
  'ForgotPassword',
  'OTPVerification',
  'LeagueGuide',
  'Performance',
  'TournamentWaiting',
  'TournamentBracket',
  'TournamentSpectate',
  'TournamentResult',
  'Game',
];

interface OpenedScreen {
  params?: object;
  /** The screens that lead to it. */
  below?: RouteName[];
}

/** Shows one screen in the app's navigation; all others are blank. */
export async function openScreen(
  name: RouteName,
  component: ComponentType,
  { params, below = [] }: OpenedScreen = {},
): Promise<void> {
  const routes = [...below.map((route) => ({ name: route })), { name, params }];
  render(
    <NavigationContainer ref={navigationRef} initialState={{ index: below.length, routes }}>
      <Stack.Navigator screenOptions={{ animation: 'none' }}>
        <Stack.Screen name={name} component={component} />
        {OTHER_ROUTES.filter((route) => route !== name).map((route) => (
          <Stack.Screen key={route} name={route} component={NoScreen} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await act(async () => undefined);
}

/** From the bottom to the screen that is shown. */
export const openRoutes = () => navigationRef.getRootState()?.routes.map(({ name }) => name);
