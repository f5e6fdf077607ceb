import { StyleSheet } from 'react-native';
import { ROUTES } from '../navigation/routeFacts';
import type { RouteName, RouteParams } from '../navigation/routes';
import { dark } from '../theme/tokens';
import { createScreenStack } from './createScreenStack';
import { routeTable } from './routeTable';
import { SplashScreen } from './splash/SplashScreen';
import { stepGuard } from './web/stepGuard';

const Stack = createScreenStack<RouteParams>();

export const AppStack = () => (
  <Stack.Navigator
    initialRouteName="Splash"
    screenListeners={{ beforeRemove: (event) => stepGuard.refuse?.(event) }}
    screenOptions={{ headerShown: false, animation: 'fade', contentStyle: styles.blank }}
  >
    <Stack.Screen name="Splash" component={SplashScreen} />
    {Object.entries(routeTable).map(([name, { component, options }]) => (
      <Stack.Screen
        key={name}
        name={name as RouteName}
        component={component}
        options={{ title: `${ROUTES[name as RouteName].title} · Pedravox`, ...options }}
      />
    ))}
  </Stack.Navigator>
);

const styles = StyleSheet.create({ blank: { flex: 1, backgroundColor: dark.bg } });
