import type { ActiveGame } from '../src/services/activeGamePoll';
import { Accounts } from './accounts/accounts';
import { AttemptLimit } from './accounts/attemptLimit';
import { MailedLinks } from './accounts/mailedLinks';
import { OneTimeCodes } from './accounts/oneTimeCodes';
import { SenderLimit } from './accounts/senderLimit';
import { Sessions, type Session } from './accounts/sessions';
import { Announcements } from './announcements/announcements';
import { AppUpdate } from './appUpdate';
import { stoppable, type Clock, type StoppableClock } from './clock';
import { Club } from './club/club';
import { ClubChallenges } from './club/clubChallenges';
import { ClubCoins } from './club/clubCoins';
import { Catalogue } from './cosmetics/catalogue';
import { Shop } from './cosmetics/shop';
import { Wardrobes } from './cosmetics/wardrobes';
import type { Diagnostics } from './http/analytics';
import { Inbox } from './inbox';
import { Matches } from './match/matches';
import { Challenges } from './matchmaking/challenges';
import { HouseVisits } from './matchmaking/houseVisits';
import { LiquidityAlerts } from './matchmaking/liquidityAlerts';
import { LobbyNews } from './matchmaking/lobbyNews';
import { OpenTables } from './matchmaking/openTables';
import { Proposals } from './matchmaking/proposals';
import { Queue } from './matchmaking/queue';
import { Rooms } from './matchmaking/rooms';
import { Walkovers } from './matchmaking/walkovers';
import { Identity } from './identity/identity';
import { Bonuses } from './money/bonuses';
import { DepositLimits } from './money/depositLimits';
import { Deposits } from './money/deposits';
import { Ledger } from './money/ledger';
import { Withdrawals } from './money/withdrawals';
import { Records } from './records/records';
import { secureRandom } from './secureRandom';
import { seededRandom } from './seededRandom';
import { settings } from './settings';
import { ResponsiblePlay } from './play/responsiblePlay';
import { Social } from './social/social';
import { Push } from './push/push';
import { newWebPushKeys } from './push/webPushKeys';
import { Players } from './socket/players';
import { Tournaments } from './tournaments/tournaments';
import { Line } from './trouble/line';
import { PlannedReplies } from './trouble/plannedReplies';
import { Vip } from './vip/vip';
import { VipMissions } from './vip/vipMissions';
import { VipOrders } from './vip/vipOrders';
import { VipSupport } from './vip/vipSupport';

/** The whole service without its doors: HTTP and sockets only bring requests here. */
export class Service {
  readonly accounts: Accounts;
  readonly sessions: Sessions;
  readonly ledger: Ledger;
  readonly bonuses: Bonuses;
  readonly depositLimits: DepositLimits;
  readonly deposits: Deposits;
  readonly withdrawals: Withdrawals;
  readonly identity: Identity;
  readonly inbox: Inbox;
  readonly push: Push;
  readonly codes: OneTimeCodes;
  readonly links: MailedLinks;
  /** Counted together, wherever the PIN is asked for. */
  readonly pinTries: AttemptLimit;
  /** Or anybody could ask for one number after the other who has an account. */
  readonly cpfTries: AttemptLimit;
  /** Of codes that let a phone's owner in. */
  readonly codeGuesses: SenderLimit;
  readonly players = new Players();
  readonly catalogue = new Catalogue();
  readonly wardrobes = new Wardrobes(this.catalogue);
  readonly plannedReplies = new PlannedReplies();
  readonly diagnostics: Diagnostics = { clientErrors: new Map(), tableTraces: [], socketReasons: [] };
  readonly announcements: Announcements;
  readonly appUpdate = new AppUpdate();
  readonly club: Club;
  readonly clubChallenges: ClubChallenges;
  readonly clubCoins: ClubCoins;
  readonly vip: Vip;
  readonly vipMissions: VipMissions;
  readonly vipOrders: VipOrders;
  readonly vipSupport: VipSupport;
  readonly shop: Shop;
  readonly records: Records;
  readonly matches: Matches;
  readonly responsiblePlay: ResponsiblePlay;
  readonly proposals: Proposals;
  readonly challenges: Challenges;
  readonly queue: Queue;
  readonly walkovers: Walkovers;
  readonly rooms: Rooms;
  readonly lobbyNews: LobbyNews;
  readonly houseVisits: HouseVisits;
  readonly liquidityAlerts: LiquidityAlerts;
  readonly openTables: OpenTables;
  readonly social: Social;
  readonly tournaments: Tournaments;

  private readonly lines = new Map<string, Line>();
  private readonly lineLuck: () => number;

  readonly clock: StoppableClock;

  constructor(
    realClock: Clock,
    private readonly random?: () => number,
    pauses = 1,
    webPushKeys = newWebPushKeys(),
  ) {
    const clock = stoppable(realClock);
    this.clock = clock;
    this.accounts = new Accounts(clock, (playerId) => this.sendAway(playerId));
    this.sessions = new Sessions(clock, (session) => this.endWith(session));
    this.ledger = new Ledger(clock);
    this.bonuses = new Bonuses(this);
    this.depositLimits = new DepositLimits(this);
    this.deposits = new Deposits(this);
    this.withdrawals = new Withdrawals(this);
    this.identity = new Identity(this);
    this.inbox = new Inbox(clock);
    this.push = new Push(this, webPushKeys);
    this.codes = new OneTimeCodes(clock, this.inbox);
    this.links = new MailedLinks(clock, this.inbox);
    this.pinTries = new AttemptLimit(clock, settings.pinAttempts);
    this.codeGuesses = new SenderLimit(clock, settings.codeGuesses);
    this.cpfTries = new AttemptLimit(clock, settings.cpfAttempts);
    this.lineLuck = this.newRandom();
    this.announcements = new Announcements(this);
    this.club = new Club(this);
    this.clubChallenges = new ClubChallenges(this);
    this.clubCoins = new ClubCoins(clock, () => this.records.leagues.payClosedPeriods());
    this.vip = new Vip(this);
    this.vipMissions = new VipMissions(this);
    this.vipOrders = new VipOrders(this);
    this.vipSupport = new VipSupport(this);
    this.shop = new Shop(this);
    this.records = new Records(this);
    this.matches = new Matches(this, pauses);
    this.responsiblePlay = new ResponsiblePlay(this);
    this.proposals = new Proposals(this);
    this.challenges = new Challenges(this);
    this.queue = new Queue(this, pauses);
    this.walkovers = new Walkovers(this);
    this.rooms = new Rooms(this);
    this.lobbyNews = new LobbyNews(this);
    this.houseVisits = new HouseVisits(this, pauses);
    this.liquidityAlerts = new LiquidityAlerts(this);
    this.openTables = new OpenTables(this);
    this.social = new Social(this, pauses);
    this.tournaments = new Tournaments(this, pauses);
  }

  /** The match that the player is in, or is asked to confirm. */
  gameOf(playerId: string): ActiveGame | null {
    return this.matches.activeGame(playerId) ?? this.proposals.pendingFor(playerId);
  }

  /** Chance for one match, or another part of the service. Where it is given, none changes what the others get. */
  newRandom(): () => number {
    return this.random ? seededRandom(this.random() * 2 ** 32) : secureRandom;
  }

  line(playerId: string): Line {
    const line =
      this.lines.get(playerId) ?? new Line(this.clock, this.lineLuck, () => this.players.hangUp(playerId));
    this.lines.set(playerId, line);
    return line;
  }

  /** A line is known by the tokens that travel on it, those that have run out too. */
  lineOfToken(token: unknown): Line | null {
    const session = typeof token === 'string' ? this.sessions.find(token) : undefined;
    return session ? this.line(session.playerId) : null;
  }

  /** Nothing arrives after the end. */
  stop(): void {
    this.clock.stop();
    for (const line of this.lines.values()) line.cut(Infinity);
  }

  /** Nobody waits for the player any longer. At a running table it is an absence like others. */
  leaveLobby(playerId: string): void {
    const { challenges, matches, proposals, queue, social, tournaments } = this;
    queue.leave(playerId);
    social.challenges.leave(playerId);
    tournaments.quit(playerId);
    const proposal = proposals.pendingFor(playerId);
    if (proposal) proposals.decline(playerId, proposal.id);
    const invite = challenges.mine(playerId);
    if (invite) challenges.cancel(playerId, invite.token);
    const table = matches.find(matches.activeGame(playerId)?.id, playerId);
    if (table && !table.hasBegun) table.leave(playerId);
  }

  /** The player protects themselves, maybe on another device than the one that searches a paid table. */
  honourProtection(playerId: string): void {
    this.queue.review(playerId);
    this.proposals.review(playerId);
    this.social.challenges.review(playerId);
    this.lobbyNews.noteChange();
  }

  /** A ban or a closure. Nobody can pay in any more. */
  private sendAway(playerId: string): void {
    this.sessions.revokeAll(playerId);
    this.deposits.cancel(playerId);
    this.vipOrders.cancel(playerId);
    this.leaveLobby(playerId);
    this.social.noteGone();
  }

  /** Whatever ends a session, a sign-out, a new password or a ban, ends what the player was doing with it. */
  private endWith(session: Session): void {
    this.players.hangUp(session.playerId, (connection) => connection.session === session);
    this.queue.endWith(session);
  }
}
