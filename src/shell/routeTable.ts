import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { lazy, type ComponentType } from 'react';
import type { RouteName, RouteParams } from '../navigation/routes';
import { loadOnce } from '../utils/loadOnce';
import { SplashScreen } from './splash/SplashScreen';

interface Route {
  component: ComponentType;
  options?: NativeStackNavigationOptions;
  initialParams?: Partial<RouteParams[RouteName]>;
  /** Fetches the screen's script ahead of its first show. */
  preload?: () => Promise<unknown>;
}

function screen(load: () => Promise<ComponentType>, options?: NativeStackNavigationOptions): Route {
  const preload = loadOnce(async () => ({ default: await load() }));
  return { component: lazy(preload), preload, options };
}

/** The screens that this build has. What leads to any other one leads to "Main". */
export const routeTable: Partial<Record<RouteName, Route>> = {
  Splash: { component: SplashScreen },
  Login: screen(async () => (await import('../accounts/LoginScreen')).LoginScreen),
  Main: screen(async () => (await import('../lobby/ModeSelectScreen')).ModeSelectScreen, { title: 'Pedravox' }),
};

export const ROUTE_NAMES = Object.keys(routeTable) as readonly RouteName[];

export function preloadRoute(name: RouteName): void {
  routeTable[name]?.preload?.().catch(() => undefined);
}
