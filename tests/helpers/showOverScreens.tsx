import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { render } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { navigationRef } from '../../src/navigation/navigationRef';
import type { RouteName, RouteParams } from '../../src/navigation/routes';

const Stack = createNativeStackNavigator<RouteParams>();
const NoScreen = () => null;
const PHONE = {
  frame: { x: 0, y: 0, width: 360, height: 740 },
  insets: { top: 0, left: 0, right: 0, bottom: 0 },
};

/** Shows what stands beside the navigator, over blank screens. The first one is open. */
export const showOverScreens = (host: ReactNode, routes: readonly RouteName[]) =>
  render(
    <SafeAreaProvider initialMetrics={PHONE}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator screenOptions={{ animation: 'none' }}>
          {routes.map((name) => (
            <Stack.Screen key={name} name={name} component={NoScreen} />
          ))}
        </Stack.Navigator>
      </NavigationContainer>
      {host}
    </SafeAreaProvider>,
  );
