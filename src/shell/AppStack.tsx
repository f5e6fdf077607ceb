import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { Suspense, type ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RouteParams } from '../navigation/routes';
import { dark } from '../theme/tokens';
import { ROUTE_NAMES, routeTable } from './routeTable';

const Stack = createNativeStackNavigator<RouteParams>();

const screenLayout = ({ children }: { children: ReactElement }) => (
  <Suspense fallback={<View style={styles.blank} />}>{children}</Suspense>
);

export const AppStack = () => (
  <Stack.Navigator
    initialRouteName="Splash"
    screenLayout={screenLayout}
    screenOptions={{ headerShown: false, animation: 'fade', contentStyle: styles.blank }}
  >
    {ROUTE_NAMES.map((name) => {
      const { component, options, initialParams } = routeTable[name]!;
      return (
        <Stack.Screen
          key={name}
          name={name}
          component={component}
          options={options}
          initialParams={initialParams}
        />
      );
    })}
  </Stack.Navigator>
);

const styles = StyleSheet.create({ blank: { flex: 1, backgroundColor: dark.bg } });
