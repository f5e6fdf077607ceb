import type { RouteName, RouteParams } from '../../navigation/routes';
import { resolveAppLink } from '../../referral/resolveAppLink';
import {
  findRouteByPath,
  isBlockedGameUrl,
  isInviteUrl,
  isSignInRoute,
  routeOpenToVisitors,
  type AddressedRoute,
} from './webPaths';

/** "resume" leaves the choice to the usual start. */
export type WebEntryDecision =
  { type: 'resume' } | { type: 'screen'; name: RouteName; params?: RouteParams[RouteName] };

type Params = Record<string, unknown>;

const RESUME: WebEntryDecision = { type: 'resume' };

const isTrue = (value: unknown) => value === true || value === 'true';

/** An address holds texts, and a typed one may lack what the screen is always given inside the app. */
function normalizeParams(route: RouteName, params: Params = {}): Params {
  switch (route) {
    case 'Terms':
      return { ...params, showAccept: isTrue(params.showAccept) };
    case 'TournamentBracket':
      return {
        ...params,
        returnToMural: isTrue(params.returnToMural),
        returnToResult: isTrue(params.returnToResult),
      };
    default:
      return params;
  }
}

function routeOfAddress(href: string | null | undefined): AddressedRoute | undefined {
  const address = href ? resolveAppLink(href) : null;
  return address ? findRouteByPath(address.pathname + address.search) : undefined;
}

const openRouteOf = ({ name, params }: AddressedRoute): WebEntryDecision => ({
  type: 'screen',
  name,
  params: normalizeParams(name, params) as RouteParams[RouteName],
});

function emailVerifyEntry(href: string | null | undefined): WebEntryDecision | null {
  const route = routeOfAddress(href);
  return route?.name === 'EmailVerifyResult' ? openRouteOf(route) : null;
}

/** Which screen the address that opened the page leads to, once it is known who is signed in. */
export function decideWebEntry(
  href: string | null | undefined,
  signedIn: boolean,
  { credentialsRequired = false }: { credentialsRequired?: boolean } = {},
): WebEntryDecision {
  if (signedIn && credentialsRequired)
    return emailVerifyEntry(href) ?? { type: 'screen', name: 'LegacyCredentialSetup' };
  if (!href || isBlockedGameUrl(href) || isInviteUrl(href)) return RESUME;
  const route = routeOfAddress(href);
  if (!route || route.name === 'Main') return RESUME;
  if (!signedIn && !routeOpenToVisitors(route)) return { type: 'screen', name: 'Login' };
  return signedIn && isSignInRoute(route.name) ? RESUME : openRouteOf(route);
}

/** What the address asks for beyond the way in: a player's screen, or a tab of the lobby. */
export function wantedByAddress(href: string | null | undefined): AddressedRoute | null {
  if (!href || isBlockedGameUrl(href) || isInviteUrl(href)) return null;
  const route = routeOfAddress(href);
  if (!route || routeOpenToVisitors(route) || isSignInRoute(route.name)) return null;
  if (route.name === 'Main' && !route.params?.tab) return null;
  return { name: route.name, params: normalizeParams(route.name, route.params) };
}
