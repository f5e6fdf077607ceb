import { DAY_MS, HOUR_MS, MINUTE_MS } from './calendar';
import type { GameMode } from '../src/utils/gameModes';
import {
  CHAT_TEXT_LENGTH,
  LEAST_WITHDRAWAL_BRL,
  POLL_OPTION_LENGTH,
  WALL_TEXT_LENGTH,
} from '../src/utils/sharedLimits';

// Under a name of its own: Expo's compiler rewrites the app's settings where they are read from `process.env`.
const environment = process.env;

const attempts = (limit: number, windowMs: number) => ({ limit, windowMs });

/** The numbers and switches of the local service. */
export const settings = {
  port: 3001,
  /** Everybody waits while a message is read. A route that takes pictures has a limit of its own. */
  largestMessageBytes: 64 * 1024,
  /** Of what comes over a socket, where no app sends more than a few words. */
  largestEventBytes: 8 * 1024,
  /** Of one player; the oldest gives way. */
  mostConnections: 10,
  /** Of one player, signed out or not. */
  mostSessions: 100,
  /** Connections that have not yet said whose they are. */
  mostNameless: 10_000,
  accessTokenLifeMs: 15 * MINUTE_MS,
  refreshTokenLifeMs: 30 * DAY_MS,
  /** A reply can get lost, and two tabs can ask at once: a used code or refresh token still gives the same this long. */
  lostReplyMs: 2 * MINUTE_MS,
  loginAttempts: attempts(10, 15 * MINUTE_MS),
  /** Of one device, for all addresses together. */
  deviceGuesses: attempts(30, 15 * MINUTE_MS),
  /** On which a player has signed in: strangers cannot lock them out there. */
  mostDevices: 10,
  /** Of the ready-made players, printed at start. */
  demoPassword: process.env.PEDRAVOX_DEMO_PASSWORD || 'domino-na-praca',
  demoPin: process.env.PEDRAVOX_DEMO_PIN || '280495',

  /** Codes of six digits, by text or e-mail. */
  codeLifeMs: 10 * MINUTE_MS,
  codeTries: 5,
  /** For each phone, of all codes that are sent to it one after the other. */
  codeGuesses: attempts(10, HOUR_MS),
  /** For each phone or address. */
  codeSends: attempts(6, 15 * MINUTE_MS),
  /** Of one device or player, to all phones and addresses together. */
  senderCodes: attempts(20, 15 * MINUTE_MS),
  registerAttempts: attempts(20, 15 * MINUTE_MS),
  recoveryAttempts: attempts(5, 15 * MINUTE_MS),
  dataExports: attempts(3, HOUR_MS),
  testNotices: attempts(1, 10_000),
  pinAttempts: attempts(5, 15 * MINUTE_MS),
  /** A sign-up that waits for its code, or a Google account that waits for its phone. */
  pendingSignUpLifeMs: HOUR_MS,
  passwordLinkLifeMs: HOUR_MS,
  emailLinkLifeMs: DAY_MS,
  emailLinkCooldownMs: MINUTE_MS,
  /** To an address that nobody has confirmed yet. */
  confirmationMails: attempts(10, DAY_MS),

  /** Sign-ups without a phone, which is verified later. */
  progressivePhoneVerification: process.env.PEDRAVOX_PROGRESSIVE_PHONE === '1',
  /** Both together ask every sign-up for a captcha. */
  captcha: {
    siteKey: process.env.PEDRAVOX_CAPTCHA_SITE_KEY || '',
    secret: process.env.PEDRAVOX_CAPTCHA_SECRET || '',
    verifyUrl: 'https://challenges.cloudflare.com/turnstile/v0/siteverify',
  },
  /** The web client identifier of the product's Google project; without it the sign-in with Google is off. */
  googleClientId: environment.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID || '',
  googleKeysUrl: 'https://www.googleapis.com/oauth2/v3/certs',
  /** Whom a browser's push service writes to when something is wrong with our messages. */
  pushContact: 'suporte@pedravox.example',
  /** On which a player is called, beside as many phones. */
  mostBrowsers: 10,
  /** A push service on this machine: tests have one. */
  takesLocalPush: environment.NODE_ENV === 'test',

  /** How long an account that holds money may be emptied and closed after the player has confirmed it. */
  closureWindowMs: 2 * HOUR_MS,
  finalWithdrawalCents: 500_000,
  /** After this a closed account comes back through the support only. */
  reactivationMs: 180 * DAY_MS,
  pinResetBlockMs: DAY_MS,
  firstPinWaitMs: DAY_MS,
  cpfAttempts: attempts(5, 15 * MINUTE_MS),
  /** A phone that is switched off hears of its player's documents this long. */
  reviewNewsMs: 7 * DAY_MS,
  /** Forms with pictures: each can hold megabytes of memory, also when it never ends. */
  uploads: { ofOnePlayer: attempts(20, 10 * MINUTE_MS), mostAtOnce: 50 },
  /** How long a request may take to arrive. The app itself gives up on the photos of an identity check after 3 minutes. */
  requestMs: 4 * MINUTE_MS,
  /** All photos of an identity check together. */
  largestDocumentsBytes: 9 * 1024 * 1024,

  deposits: {
    leastCents: 2000,
    mostCents: 10_000,
    /** Of all players; each may set less. */
    dailyCents: 50_000,
    chargeLifeMs: 10 * MINUTE_MS,
    /** Of one player: each stays in the history, also when the next takes its place. */
    charges: attempts(60, HOUR_MS),
    /** How long a payment from somebody else's account takes on its way back. */
    refundMs: MINUTE_MS,
  },
  /** Whom the charges name. The address belongs to nobody. */
  pixReceiver: { key: 'pix@pedravox.example', name: 'PEDRAVOX', city: 'SAO PAULO' },
  withdrawals: { leastCents: LEAST_WITHDRAWAL_BRL * 100, perHour: 3, processingMs: 5000 },
  couponBonusCents: 1000,
  /** For each real of a bonus, so many reais of entries release it. */
  bonusTimesToPlay: 3,
  /** A higher limit of their own, or none, holds for players only after this. */
  limitRaiseMs: DAY_MS,

  gameModes: ['INDIVIDUAL_1V1', 'FFA_4P', 'DOUBLES_SOLO', 'DOUBLES_2V2'] as readonly GameMode[],
  /** Those that the lobby offers. */
  lobbyModes: ['INDIVIDUAL_1V1', 'FFA_4P', 'DOUBLES_SOLO'] as readonly GameMode[],
  /** Reais. */
  stakes: [0, 2, 5, 10, 25],
  houseEdgePercent: 10,
  /** A picture for the lobby, wide and narrow, by their https addresses. */
  homePromoBanner: undefined as { imageUrl: string; imageUrlMobile: string | null } | undefined,
  /**
   * What the club takes off the edge of the house, by the paid matches of the last days. The app knows the first
   * level by its id, and names its rate itself: `FIRST_TIER_ID`, `FIRST_TIER_RATE_LABEL`.
   */
  clubTiers: [
    { id: 'INICIANTE', name: 'Iniciante', minPaidMatches: 0, discountPercent: 0 },
    { id: 'FREQUENTE', name: 'Frequente', minPaidMatches: 20, discountPercent: 1 },
    { id: 'CRAQUE', name: 'Craque', minPaidMatches: 60, discountPercent: 2 },
    { id: 'LENDA', name: 'Lenda', minPaidMatches: 150, discountPercent: 3 },
  ],
  vip: {
    priceCents: 1490,
    days: 30,
    /** Off the edge of the house, beside what the club takes off. */
    discountPercent: 1,
    /** How long a payment from somebody else's account is looked at, and how long it takes on its way back. */
    reviewMs: MINUTE_MS,
    /** Of one member to the support. */
    questions: attempts(10, HOUR_MS),
  },
  /** That a player can hold. */
  mostTomatoes: 5,
  clubWindowMs: 30 * DAY_MS,
  clubLeastStakeCents: 200,
  /** After so many lost paid matches in a row a pause is suggested; a no holds as long. */
  pauseSuggestion: { losses: 4, windowMs: DAY_MS },
  /** How long a player who has asked for help is kept from the highest tables. */
  distressShieldMs: 7 * DAY_MS,
  /** Paid matches with no more time between them are one sitting. */
  sessionGapMs: HOUR_MS,
  /** From so many paid matches on a player's history says something. */
  baselineMatches: 10,
  /** After this a house player comes to whoever waits for a table. */
  housePauseMs: 4000,
  /** Now and then a house player waits at a table by itself: how soon the first, how long, and how long none does. */
  houseArrivalMs: { least: 2000, most: 6000 },
  houseVisitMs: { least: 60_000, most: 150_000 },
  houseAwayMs: { least: 20_000, most: 90_000 },
  /** Reais, of the tables where it waits. */
  houseStakes: [0, 2, 5],
  /** How long the players are called who wait for a game at a certain stake. */
  openTableMs: 3 * MINUTE_MS,
  /** How often one player's searches call the same other player. */
  openTableCalls: attempts(3, 30 * MINUTE_MS),
  /** The lobby hears no more often who waits where. */
  lobbyNewsPauseMs: 1000,
  /** How long a player without a connection keeps the place in the queue. */
  queueGraceMs: 30_000,
  /** How long one who is back has to say that the search is off. */
  queueReturnMs: 2000,
  /** Of a search to which nobody comes. */
  searchLifeMs: 5 * MINUTE_MS,
  /** How long a friend may take to follow an invite. */
  challengeLifeMs: 15 * MINUTE_MS,
  /** Of one player: each is kept, since a friend may still come with it. */
  invites: attempts(60, HOUR_MS),
  /** How long the players of a table that has formed have to say yes. */
  proposalMs: 30_000,
  /** How often a player may let another one down before the two are kept apart for a while. */
  letdowns: attempts(3, 10 * MINUTE_MS),
  /** Paid matches in a day that two people may leave to each other before they meet for money no more. */
  walkovers: attempts(3, DAY_MS),
  /** Matches of one player that ended before they were played out, by leaving or by agreement. */
  givenUpMatches: attempts(30, 10 * MINUTE_MS),
  /** How long the players of a paid table have to come to it. */
  entryWaitMs: 20_000,
  turnMs: 30_000,
  /** Each player's own, for a whole match; it runs when the time of a turn is up. */
  timeReserveMs: 90_000,
  /** How long a player may think about an end by agreement. */
  agreementOfferMs: 30_000,
  /** Of a friend who came by a player's code and counts as one who has stayed. */
  activeFriendMatches: 3,
  tournaments: {
    fewestPlayers: 4,
    /** With fewer the start waits so long, and so often. */
    extensionMs: 2 * MINUTE_MS,
    mostExtensions: 5,
    /** Before the start. */
    reminderMinutes: [15, 5, 2] as const,
    /**
     * How long the players of a table are called to it. The app's own texts say "2 minutos", too: in `tableToast`,
     * `tournamentEndReason`, `waitingRoomTexts` and `TournamentWaitingScreen`.
     */
    callMs: 2 * MINUTE_MS,
    /** The end of a match is still read. */
    roundPauseMs: 8000,
    codeTries: attempts(5, 30 * MINUTE_MS),
    /** Of one player: with each the apps of all others load their list anew. */
    enrolments: attempts(20, 10 * MINUTE_MS),
    /** Those that are over and can still be looked at. */
    mostPast: 40,
    championCoins: 100,
    championPoints: 50,
  },
  chatChallenges: {
    modes: ['INDIVIDUAL_1V1', 'DOUBLES_SOLO'] as readonly GameMode[],
    lifeMs: 2 * MINUTE_MS,
    pace: attempts(10, 10 * MINUTE_MS),
    /** Whoever was refused does not ask the same player at once. */
    afterRefusal: attempts(1, 5 * MINUTE_MS),
    /** Of one player to another, before there was an answer. */
    takenBack: attempts(3, 10 * MINUTE_MS),
  },
  moments: { most: 10, lifeDays: 7, largestBytes: 4 * 1024 * 1024, longSide: 1280 },
  social: {
    messageLength: CHAT_TEXT_LENGTH,
    postLength: WALL_TEXT_LENGTH,
    optionLength: POLL_OPTION_LENGTH,
    chatPage: 50,
    wallPage: 20,
    repliesPage: 30,
    /** How far down a reader of the wall is given all at once. */
    wallDepth: 200,
    postsPerDay: 5,
    pollLifeMs: 3 * DAY_MS,
    /** All that one player sends. */
    pace: attempts(30, MINUTE_MS),
    chatPace: attempts(5, 10_000),
    /** A text of so many letters is not said again so soon. */
    repeatedText: { letters: 40, ...attempts(1, 5 * MINUTE_MS) },
    /** Of each author to each player, and each is a dialog to close. */
    replyNotices: attempts(1, 10 * MINUTE_MS),
  },
  disconnectGraceMs: MINUTE_MS,
  ffaDisconnectGraceMs: 3 * MINUTE_MS,
  /** Clients pass for a hand without a play; the table does it for one that is not there. */
  absentPassMs: 5000,
  /** How long a round's result stands before the next deal, or before the match result. */
  roundResultMs: { won: 5200, blocked: 7000, lastWon: 4000, lastBlocked: 4500 },
};
