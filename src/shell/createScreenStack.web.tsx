import {
  createNavigatorFactory,
  StackRouter,
  useNavigationBuilder,
  type ParamListBase,
  type StackNavigationState,
  type StackRouterOptions,
} from '@react-navigation/native';
import type {
  createNativeStackNavigator,
  NativeStackNavigationEventMap,
  NativeStackNavigationOptions,
  NativeStackNavigatorProps,
} from '@react-navigation/native-stack';
import { memo, useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { letRouteLast } from '../frame/useFocusedRoute';
import type { RouteName } from '../navigation/routes';
import { screenColumnStyle } from '../theme/layout';
import { routeTable } from './routeTable';
import { enterScreen } from './web/enterScreen.web';
import { takeFocusAlong } from './web/takeFocusAlong.web';

// Its types are not part of the project.
const { flushSync } = require('react-dom') as { flushSync: (change: () => void) => void };

interface ScreensProps {
  state: StackNavigationState<ParamListBase>;
  descriptors: Record<string, { render: () => React.ReactElement; options: NativeStackNavigationOptions }>;
  isHeld: boolean;
}

/** While they are held they stay as they are, whatever the navigator says. */
const Screens = memo(
  ({ state, descriptors }: ScreensProps) =>
    state.routes.map(({ key }, index) => {
      const { options, render } = descriptors[key];
      const isShown = index === state.index;
      return (
        <View
          key={key}
          id={key}
          aria-hidden={!isShown}
          style={[styles.screen, options.contentStyle, !isShown && styles.below]}
        >
          {render()}
        </View>
      );
    }),
  (_, next) => next.isHeld,
);

/** A browser has no screens of its own. The one that is left stands until the next one has something to show. */
function ScreenStack(props: NativeStackNavigatorProps) {
  const { state, descriptors, render } = useNavigationBuilder<
    StackNavigationState<ParamListBase>,
    StackRouterOptions,
    Record<string, () => void>,
    NativeStackNavigationOptions,
    NativeStackNavigationEventMap
  >(StackRouter, props);
  const route = state.routes[state.index];
  const { key, name } = route;
  const [shown, setShown] = useState(key);

  useLayoutEffect(() => {
    if (key !== shown) return undefined;
    letRouteLast(null);
    return () => letRouteLast(route);
  }, [route, key, shown]);

  useLayoutEffect(() => {
    if (key === shown) return undefined;
    let isCurrent = true;
    const show = () => {
      if (!isCurrent) return;
      takeFocusAlong(shown, key, () => flushSync(() => setShown(key)));
      enterScreen(key);
    };
    Promise.resolve(routeTable[name as RouteName]?.preload()).then(show, show);
    return () => {
      isCurrent = false;
    };
  }, [key, name, shown]);

  return render(
    <View role="main" style={screenColumnStyle}>
      <Screens state={state} descriptors={descriptors} isHeld={key !== shown} />
    </View>,
  );
}

export const createScreenStack = createNavigatorFactory(
  ScreenStack,
) as unknown as typeof createNativeStackNavigator;

const styles = StyleSheet.create({
  screen: { ...StyleSheet.absoluteFill },
  below: { display: 'none' },
});
