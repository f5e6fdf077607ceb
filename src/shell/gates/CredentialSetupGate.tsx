import {
  routeAllowedDuringCredentialSetup,
  userMustSetLoginCredentials,
} from '../../navigation/accountRestrictions';
import type { RouteName } from '../../navigation/routes';
import { useRouteGate } from './useRouteGate';

const redirect = (_user: unknown, route: RouteName | null) =>
  routeAllowedDuringCredentialSetup(route) ? null : 'LegacyCredentialSetup';

/** An account from the days of phone-only sign-in sets its e-mail and password before anything else. */
export function CredentialSetupGate(): null {
  useRouteGate(userMustSetLoginCredentials, redirect);
  return null;
}
