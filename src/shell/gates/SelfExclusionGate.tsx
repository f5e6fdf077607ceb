import {
  routeAllowedDuringSelfExclusion,
  userInSelfExclusionRestrictedMode,
  userMustSetLoginCredentials,
} from '../../navigation/accountRestrictions';
import type { RouteName } from '../../navigation/routes';
import type { UserRecord } from '../../store/userRecord';
import { useRouteGate } from './useRouteGate';

/** Yields to the credential setup, whose screens are not open here: the two would throw the player to and fro. */
const applies = (user: UserRecord | null) =>
  userInSelfExclusionRestrictedMode(user) && !userMustSetLoginCredentials(user);

const redirect = (_user: unknown, route: RouteName | null) =>
  routeAllowedDuringSelfExclusion(route) ? null : 'Wallet';

/** A player who has excluded themselves from play keeps only their money and their account. */
export function SelfExclusionGate(): null {
  useRouteGate(applies, redirect);
  return null;
}
