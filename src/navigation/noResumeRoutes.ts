import type { RouteName } from './routes';

/** An automatic jump into a game would break what the player is doing here, an open table included. */
export const NO_RESUME_ROUTES: readonly (RouteName | null)[] = [
  'Game',
  'Splash',
  'Login',
  'LegacyPhoneLogin',
  'LegacyCredentialSetup',
  'Register',
  'OTPVerification',
  'GoogleLinkPhone',
  'ForgotPassword',
  'SetNewPassword',
  'ChallengeInvite',
  'Wallet',
  'WithdrawPinSetup',
  'KYC',
];

/** Here a banner offers the way back to the table instead. */
export const ACTIVE_GAME_RESUME_BANNER_ROUTES: readonly RouteName[] = ['Wallet', 'WithdrawPinSetup'];
