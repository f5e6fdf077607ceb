import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { lazy, type ComponentType } from 'react';
import type { RouteName } from '../navigation/routes';
import { loadOnce } from '../utils/loadOnce';

interface Route {
  component: ComponentType;
  options?: NativeStackNavigationOptions;
  /** Fetches the screen's script ahead of its first show. */
  preload: () => Promise<unknown>;
}

function screen(load: () => Promise<ComponentType>, options?: NativeStackNavigationOptions): Route {
  const preload = loadOnce(async () => ({ default: await load() }));
  return { component: lazy(preload), options, preload };
}

/** The screens that this build has, after the splash. What leads to any other one leads to "Main". */
export const routeTable: Partial<Record<RouteName, Route>> = {
  Login: screen(async () => (await import('../accounts/LoginScreen')).LoginScreen),
  Main: screen(async () => (await import('../lobby/ModeSelectScreen')).ModeSelectScreen, {
    title: 'Pedravox',
  }),
};

export function preloadRoute(name: RouteName): void {
  routeTable[name]?.preload().catch(() => undefined);
}
