import { getPathFromState, type LinkingOptions } from '@react-navigation/native';
import type { RouteName, RouteParams } from '../../navigation/routes';
import { webLaunchHref } from '../../platform/launchLinks';
import { resolveAppLink } from '../../referral/resolveAppLink';
import { WEB_LINK_PREFIXES } from '../../utils/buildSettings';
import {
  findRouteByPath,
  isBlockedGameUrl,
  isInviteUrl,
  isVipMenuUrl,
  routeHiddenFromAddressBar,
  stripSensitiveQuery,
  webPathConfig,
  type AddressedRoute,
} from './webPaths';

type Linking = LinkingOptions<RouteParams>;
type WebState = Parameters<typeof getPathFromState>[0];
type WebRoute = Pick<WebState['routes'][number], 'name' | 'params'>;

let deepLinksReady = false;

/** From now on it is known who is signed in, and addresses lead to their screens. */
export function markWebDeepLinksReady(): void {
  deepLinksReady = true;
}

function routeForPath(path: string, config = webPathConfig): AddressedRoute {
  // The splash screen decides about a page's first address, games and invites.
  if (!deepLinksReady || isBlockedGameUrl(path) || isInviteUrl(path)) return { name: 'Splash' };
  if (isVipMenuUrl(path)) return { name: 'Main' };
  return findRouteByPath(path, config) ?? { name: 'Splash' };
}

/** The route bears no `path` of its own: the container would show that in the address bar, secrets included. */
export const getWebStateFromPath = (path: string, config = webPathConfig) => ({
  routes: [routeForPath(path, config)],
});

export function getWebPathFromState(state: WebState | undefined, config = webPathConfig): string {
  const routes: readonly WebRoute[] = state?.routes ?? [];
  const shown = routes.filter(({ name }) => !routeHiddenFromAddressBar(name as RouteName));
  if (shown.length === 0) return '/';
  const focused = shown.indexOf(routes[state?.index ?? routes.length - 1]);
  const index = focused < 0 ? shown.length - 1 : focused;
  try {
    const path = getPathFromState({ index, routes: shown }, config);
    return stripSensitiveQuery(path, shown[index].name as RouteName);
  } catch {
    // A text that was cut inside an emoji cannot be written into an address.
    return '/';
  }
}

function linkPrefixes(): string[] {
  const origin = webLaunchHref && resolveAppLink(webLaunchHref)?.origin;
  return origin && !WEB_LINK_PREFIXES.includes(origin)
    ? [origin, ...WEB_LINK_PREFIXES]
    : [...WEB_LINK_PREFIXES];
}

export const webLinking: Linking = {
  prefixes: linkPrefixes(),
  config: webPathConfig,
  getStateFromPath: getWebStateFromPath,
  getPathFromState: getWebPathFromState,
};
