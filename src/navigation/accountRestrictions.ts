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

const CREDENTIAL_SETUP_ROUTES: readonly MaybeRoute[] = [
  'LegacyCredentialSetup',
  'EmailVerifyResult',
  'Splash',
];

const SELF_EXCLUSION_ROUTES: readonly MaybeRoute[] = [
  'Splash',
  'Login',
  'Wallet',
  'KYC',
  'WithdrawPinSetup',
  'AccountSecurity',
  'EmailVerifyResult',
  'ResponsibleGambling',
  'Terms',
  'PrivacyPolicy',
];

const ROUTES_THAT_KEEP_THE_NICKNAME: readonly MaybeRoute[] = [
  'NicknameChange',
  'Game',
  'TournamentWaiting',
  'TournamentBracket',
  'TournamentSpectate',
  'TournamentResult',
  'Splash',
  'Login',
  'LegacyPhoneLogin',
  'LegacyCredentialSetup',
  'Register',
  'OTPVerification',
  'GoogleLinkPhone',
  'ForgotPassword',
  'SetNewPassword',
  'AccountReactivationCode',
  'EmailVerifyResult',
];

export const userMustSetLoginCredentials = (user: MaybeUser): boolean => user?.credentials_required === true;

export const userInSelfExclusionRestrictedMode = (user: MaybeUser): boolean =>
  user?.self_exclusion_restricted === true;

export const userMustChangeNickname = (user: MaybeUser): boolean => user?.nickname_change_required === true;

export const routeAllowedDuringCredentialSetup = (route: MaybeRoute): boolean =>
  CREDENTIAL_SETUP_ROUTES.includes(route);

export const routeAllowedDuringSelfExclusion = (route: MaybeRoute): boolean =>
  SELF_EXCLUSION_ROUTES.includes(route);

export const routeSkipsNicknameChangeGate = (route: MaybeRoute): boolean =>
  !route || ROUTES_THAT_KEEP_THE_NICKNAME.includes(route);

/** The other two conditions come first: their screens would not let the player through to this one. */
export function nicknameChangeRedirect(user: MaybeUser, route: MaybeRoute): 'NicknameChange' | null {
  if (!userMustChangeNickname(user) || userMustSetLoginCredentials(user)) return null;
  if (userInSelfExclusionRestrictedMode(user) || routeSkipsNicknameChangeGate(route)) return null;
  return 'NicknameChange';
}
