/** What each screen is opened with. Screens that take nothing from outside their room are absent here. */
export type RouteParams = {
  Splash: undefined;
  Login: undefined;
  LegacyPhoneLogin: undefined;
  LegacyCredentialSetup: undefined;
  Register: { phone?: string; completeProfile?: boolean } | undefined;
  OTPVerification: OtpVerificationParams;
  GoogleLinkPhone: GoogleLinkPhoneParams;
  ForgotPassword: undefined;
  SetNewPassword: { token?: string } | undefined;
  AccountReactivationCode: { maskedEmail?: string; codeAlreadySent?: boolean } | undefined;
  EmailVerifyResult: { token?: string; flow?: string } | undefined;
  Main: { tab?: string; mode?: string } | undefined;
  Profile: (NavContext & { openModal?: string }) | undefined;
  Wallet: undefined;
  Social: { tab?: 'chat' | 'mural' } | undefined;
  KYC: KycParams | undefined;
  WithdrawPinSetup: undefined;
  MyTickets: undefined;
  ModeSelect: { tab?: string; mode?: string } | undefined;
  Game: { gameId: string } | undefined;
  History: NavContext | undefined;
  MatchHistoryDetail: (NavContext & { gameId?: string }) | undefined;
  Achievements: NavContext | undefined;
  ShopCollection: ShopCollectionParams | undefined;
  Terms: { showAccept?: boolean } | undefined;
  PrivacyPolicy: undefined;
  ResponsibleGambling: undefined;
  TournamentWaiting: TournamentWaitingParams;
  TournamentAccessCode: { tournamentId: string };
  TournamentBracket: TournamentBracketParams;
  TournamentSpectate: { tournamentId: string; gameId: string };
  TournamentResult: TournamentResultParams;
  Leaderboard: (NavContext & { period?: string }) | undefined;
  LeagueGuide: NavContext | undefined;
  ClubLoyalty: NavContext | undefined;
  ClubChallenges: NavContext | undefined;
  Vip: NavContext | undefined;
  Performance: NavContext | undefined;
  AccountSecurity: { panel?: 'pinReset' } | undefined;
  ChallengeInvite: { token?: string } | undefined;
  ReferFriends: NavContext | undefined;
  NicknameChange: undefined;
};

export type RouteName = keyof RouteParams;

/** The tab of the bottom bar that the screen was reached from. */
export interface NavContext {
  navContext?: string;
}

export interface ShopCollectionParams extends NavContext {
  pane?: 'shop' | 'collection';
  /** A category's id. */
  category?: string;
  vipFilter?: boolean;
}

export interface KycParams {
  reason?: 'play' | 'deposit';
  /** The check at the partner that the player comes back from; by either name. */
  verificationSessionId?: string;
  verificationSessionID?: string;
}

/** Which code is typed, and what the request that takes it needs beside it. */
export interface OtpVerificationParams {
  /** E.164. */
  phone: string;
  phoneMasked?: string;
  emailRegisterPendingToken?: string;
  googlePendingToken?: string;
  applePendingToken?: string;
  nickname?: string;
  state_uf?: string;
  referralCode?: string;
  accountReactivation?: boolean;
  legacyPhoneLogin?: boolean;
}

export interface GoogleLinkPhoneParams {
  pendingToken: string;
  profile?: { name?: string };
  provider?: 'google' | 'apple';
  /** The account needs its nickname and state only. */
  skipPhone?: boolean;
}

/** Where the bracket was opened from, and its way back leads to. */
export interface TournamentBracketParams {
  tournamentId: string;
  returnToMural?: boolean;
  returnToResult?: boolean;
}

/** How a tournament has ended for its player. */
export interface TournamentOutcome {
  /** The player is the champion. */
  won: boolean;
  /** Reais. */
  prize: number;
  /** The prize has to be played before it can be withdrawn. */
  isBonus: boolean;
  /** 0 where it is not known. */
  finalPosition: number;
  totalPlayers?: number;
  /** How the player's last match ended. */
  endReason?: string;
}

export interface TournamentResultParams {
  tournamentId: string;
  /** What the app has just heard from the service. Without it the screen asks: an address must not say it. */
  outcome?: TournamentOutcome;
}

/** Beside the id what the app knows already, to be shown until the service has answered. */
export interface TournamentWaitingParams {
  tournamentId: string;
  tournamentName?: string;
  /** ISO time. */
  startsAt?: string;
  /** Reais. */
  entryFee?: number;
}
