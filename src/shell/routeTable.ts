/*
 * Maps the route names to screens whose scripts are imported on demand. An entry goes through
 * `screen`, which joins the result of `lazyScreen` to the navigation options, and `preloadRoute`
 * uses that same entry to fetch a script early. The map is partial, so whoever looks up a name has
 * to deal with a missing one. The import paths are written out in each entry because the bundler
 * has to read them as literals. "Vip" exists whether or not its menu is enabled; only the screen
 * behind it changes.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { lazyScreen } from '../frame/lazyScreen';
import type { RouteName } from '../navigation/routes';
import { VIP_MENU_ENABLED } from '../utils/vipMenu';

/**
 * What `lazyScreen` returns, with the options added. `component` and `preload` have to come from
 * the same loader: otherwise `preload` would fetch a script that the shown component does not use.
 */
interface Route {
  /**
   * Typed without props, so a screen that requires some does not fit into the table.
   */
  component: ComponentType;
  /**
   * Left undefined where the table asks for nothing special. The entries that set it turn off the
   * back gesture or the animation.
   */
  options?: NativeStackNavigationOptions;
  /** Fetches the screen's script ahead of its first show. */
  preload: () => Promise<unknown>;
}

/**
 * `load` is passed on without being called, which leaves the moment of the import to `lazyScreen`.
 * It has to resolve to the component itself and not to the module, so each entry picks its named
 * export after the `await`. The options are spread in last and stay a plain value: they are known
 * before the script has arrived, and changing them does not touch the loader.
 */
const screen = (load: () => Promise<ComponentType>, options?: NativeStackNavigationOptions): Route => ({
  ...lazyScreen(load),
  options,
});

/**
 * One entry under two names, "Main" and "ModeSelect". Both get the same component and the same
 * `preload`, so fetching the lobby for one name serves the other too. Two calls of `screen` would
 * make two separate entries for one screen.
 */
const lobby = screen(async () => (await import('../lobby/ModeSelectScreen')).ModeSelectScreen);

/** What the player must finish before going on. */
const NO_WAY_BACK: NativeStackNavigationOptions = { gestureEnabled: false };

/** The screens that this build has, after the splash. What leads to any other one leads to "Main". */
export const routeTable: Partial<Record<RouteName, Route>> = {
  Login: screen(async () => (await import('../accounts/LoginScreen')).LoginScreen),
  Register: screen(async () => (await import('../accounts/RegisterScreen')).RegisterScreen),
  OTPVerification: screen(
    async () => (await import('../accounts/OTPVerificationScreen')).OTPVerificationScreen,
  ),
  GoogleLinkPhone: screen(
    async () => (await import('../accounts/GoogleLinkPhoneScreen')).GoogleLinkPhoneScreen,
  ),
  LegacyPhoneLogin: screen(
    async () => (await import('../accounts/LegacyPhoneLoginScreen')).LegacyPhoneLoginScreen,
  ),
  ForgotPassword: screen(async () => (await import('../accounts/ForgotPasswordScreen')).ForgotPasswordScreen),
  SetNewPassword: screen(async () => (await import('../accounts/SetNewPasswordScreen')).SetNewPasswordScreen),
  EmailVerifyResult: screen(
    async () => (await import('../accounts/EmailVerifyResultScreen')).EmailVerifyResultScreen,
  ),
  AccountReactivationCode: screen(
    async () => (await import('../accounts/AccountReactivationCodeScreen')).AccountReactivationCodeScreen,
  ),
  LegacyCredentialSetup: screen(
    async () => (await import('../accounts/LegacyCredentialSetupScreen')).LegacyCredentialSetupScreen,
    NO_WAY_BACK,
  ),
  NicknameChange: screen(
    async () => (await import('../accounts/NicknameChangeScreen')).NicknameChangeScreen,
    NO_WAY_BACK,
  ),
  AccountSecurity: screen(
    async () => (await import('../accounts/AccountSecurityScreen')).AccountSecurityScreen,
  ),
  ChallengeInvite: screen(
    async () => (await import('../social/ChallengeInviteScreen')).ChallengeInviteScreen,
  ),
  Game: screen(async () => (await import('../table/GameRoute')).GameRoute, NO_WAY_BACK),
  Profile: screen(async () => (await import('../profile/HomeScreen')).HomeScreen),
  Social: screen(async () => (await import('../social/SocialScreen')).SocialScreen),
  ReferFriends: screen(async () => (await import('../social/ReferFriendsScreen')).ReferFriendsScreen),
  KYC: screen(async () => (await import('../identity/KYCScreen')).KYCScreen),
  Wallet: screen(async () => (await import('../wallet/WalletScreen')).WalletScreen),
  WithdrawPinSetup: screen(
    async () => (await import('../wallet/WithdrawPinSetupScreen')).WithdrawPinSetupScreen,
  ),
  ShopCollection: screen(async () => (await import('../profile/ShopCollectionScreen')).ShopCollectionScreen),
  History: screen(async () => (await import('../profile/HistoryScreen')).HistoryScreen),
  MatchHistoryDetail: screen(
    async () => (await import('../profile/MatchHistoryDetailScreen')).MatchHistoryDetailScreen,
  ),
  Terms: screen(async () => (await import('../legal/TermsScreen')).TermsScreen),
  PrivacyPolicy: screen(async () => (await import('../legal/PrivacyPolicyScreen')).PrivacyPolicyScreen),
  ResponsibleGambling: screen(
    async () => (await import('../protection/ResponsibleGamblingScreen')).ResponsibleGamblingScreen,
  ),
  Leaderboard: screen(async () => (await import('../profile/LeaderboardScreen')).LeaderboardScreen),
  LeagueGuide: screen(async () => (await import('../profile/LeagueGuideScreen')).LeagueGuideScreen),
  Achievements: screen(async () => (await import('../profile/AchievementsScreen')).AchievementsScreen),
  TournamentWaiting: screen(
    async () => (await import('../tournaments/TournamentWaitingScreen')).TournamentWaitingScreen,
    NO_WAY_BACK,
  ),
  TournamentAccessCode: screen(
    async () => (await import('../tournaments/TournamentAccessCodeScreen')).TournamentAccessCodeScreen,
  ),
  TournamentBracket: screen(
    async () => (await import('../tournaments/TournamentBracketScreen')).TournamentBracketScreen,
  ),
  TournamentSpectate: screen(
    async () => (await import('../tournaments/TournamentSpectateScreen')).TournamentSpectateScreen,
  ),
  TournamentResult: screen(
    async () => (await import('../tournaments/TournamentResultScreen')).TournamentResultScreen,
    NO_WAY_BACK,
  ),
  MyTickets: screen(async () => (await import('../tournaments/MyTicketsScreen')).MyTicketsScreen),
  ClubLoyalty: screen(async () => (await import('../club/ClubLoyaltyScreen')).ClubLoyaltyScreen),
  ClubChallenges: screen(async () => (await import('../club/ClubChallengesScreen')).ClubChallengesScreen),
  Performance: screen(async () => (await import('../club/membership')).PerformanceScreen),
  Vip: VIP_MENU_ENABLED
    ? screen(async () => (await import('../club/membership')).VipScreen)
    : screen(async () => (await import('../club/VipMenuGate')).ClosedVipScreen, { animation: 'none' }),
  Main: lobby,
  ModeSelect: lobby,
};

/**
 * A head start and nothing more: the caller neither waits nor hears of a failure. A name without
 * an entry, such as "Splash", ends the whole chain at `?.`, so nothing is loaded and nothing is
 * thrown. If the import fails, say without a connection, the `catch` keeps it from surfacing as an
 * unhandled rejection.
 */
export function preloadRoute(name: RouteName): void {
  routeTable[name]?.preload().catch(() => undefined);
}
