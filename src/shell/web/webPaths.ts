import { getStateFromPath } from '@react-navigation/native';
import { routeExists } from '../../navigation/navigationRef';
import { ROUTES, routesWith } from '../../navigation/routeFacts';
import type { RouteName } from '../../navigation/routes';
import { parseInviteTokenFromHref } from '../../referral/appLinks';
import { resolveAppLink } from '../../referral/resolveAppLink';
import { vipMenuRouteBlocked } from '../../utils/vipMenu';

const WEB_SCREEN_PATHS: Partial<Record<RouteName, string>> = Object.fromEntries(
  Object.entries(ROUTES).flatMap(([name, { path }]) => (path === undefined ? [] : [[name, path]])),
);

export const webPathConfig = { screens: WEB_SCREEN_PATHS };

export const routeHiddenFromAddressBar = (route: RouteName): boolean =>
  WEB_SCREEN_PATHS[route] === undefined || vipMenuRouteBlocked(route);

/** The sign-up also asks players for what their account lacks. */
export const routeOpenToVisitors = ({ name, params }: AddressedRoute): boolean =>
  routesWith('visitors').includes(name) && params?.completeProfile !== true;

/** Whether a signed-in player has no business on the route. */
export const isSignInRoute = (route: RouteName): boolean => routesWith('signIn').includes(route);

export interface AddressedRoute {
  name: RouteName;
  params?: Record<string, unknown>;
}

/** The route that a path leads to, none when it fits no pattern. What this build keeps closed leads home. */
export function findRouteByPath(path: string, config = webPathConfig): AddressedRoute | undefined {
  const route = getStateFromPath(path, config)?.routes[0];
  if (!route) return undefined;
  const name = route.name as RouteName;
  if (vipMenuRouteBlocked(name) || !routeExists(name)) return { name: 'Main' };
  const { ids = [], secrets = [] } = ROUTES[name];
  const isKnown = ([param]: [string, unknown]) => ids.includes(param) || secrets.includes(param);
  return { name, params: route.params && Object.fromEntries(Object.entries(route.params).filter(isKnown)) };
}

/** Leaves the route's address what may stand there. */
export function stripSensitiveQuery(path: string, route: RouteName): string {
  const [place, query] = path.split('?');
  const { ids = [] } = ROUTES[route];
  const kept = [...new URLSearchParams(query)].filter(([name]) => ids.includes(name));
  return kept.length > 0 ? `${place}?${new URLSearchParams(kept)}` : place;
}

/** A table is entered through the server's word that the game runs, never by its address. */
export function isBlockedGameUrl(href: string): boolean {
  const link = resolveAppLink(href);
  if (!link) return false;
  const { pathname, searchParams } = link;
  return (
    /^\/(partida|fila|queue|game|modeselect|modo)(\/|$)/i.test(pathname) ||
    searchParams.get('screen') === 'game' ||
    ['game', 'mockGame', 'mock'].some((name) => searchParams.get(name) === '1') ||
    (pathname === '/' && Boolean(searchParams.get('gameId')))
  );
}

export const isInviteUrl = (href: string): boolean => parseInviteTokenFromHref(href) !== null;

export const isVipMenuUrl = (href: string): boolean =>
  /^\/(vip|meu-desempenho)\/*$/i.test(resolveAppLink(href)?.pathname ?? '');
