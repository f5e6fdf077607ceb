import { routesWith } from './routeFacts';

/** The three conditions that keep an account on certain screens. Only the JSON value true counts. */
interface RestrictionFlags {
  credentials_required?: unknown;
  nickname_change_required?: unknown;
  self_exclusion_restricted?: unknown;
}

type MaybeUser = RestrictionFlags | null | undefined;
type MaybeRoute = string | null | undefined;

/** The server's refusal of an action until the nickname is changed. */
export const NICKNAME_CHANGE_REQUIRED_CODE = 'NICKNAME_CHANGE_REQUIRED';

export const userMustSetLoginCredentials = (user: MaybeUser): boolean => user?.credentials_required === true;

export const userInSelfExclusionRestrictedMode = (user: MaybeUser): boolean =>
  user?.self_exclusion_restricted === true;

export const userMustChangeNickname = (user: MaybeUser): boolean => user?.nickname_change_required === true;

export const routeAllowedDuringCredentialSetup = (route: MaybeRoute): boolean =>
  routesWith('credentialSetup').includes(route);

export const routeAllowedDuringSelfExclusion = (route: MaybeRoute): boolean =>
  routesWith('selfExclusion').includes(route);

export const routeSkipsNicknameChangeGate = (route: MaybeRoute): boolean =>
  !route || routesWith('anyNickname').includes(route);

/** The other two conditions come first: their screens would not let the player through to this one. */
export function nicknameChangeRedirect(user: MaybeUser, route: MaybeRoute): 'NicknameChange' | null {
  if (!userMustChangeNickname(user) || userMustSetLoginCredentials(user)) return null;
  if (userInSelfExclusionRestrictedMode(user) || routeSkipsNicknameChangeGate(route)) return null;
  return 'NicknameChange';
}
