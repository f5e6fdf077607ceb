import type { AddressInfo } from 'node:net';
import path from 'node:path';
import type { GameMode } from '../src/utils/gameModes';
import type { Account, AccountChanges, NewAccount } from './accounts/accounts';
import { DEMO_PLAYERS } from './accounts/demoPlayers';
import type { Announcement } from './announcements/announcements';
import { DAY_MS } from './calendar';
import { systemClock, type Clock } from './clock';
import type { ClubChallenges } from './club/clubChallenges';
import type { Catalogue } from './cosmetics/catalogue';
import type { Outfit } from './cosmetics/wardrobes';
import type { Diagnostics } from './http/analytics';
import { createHttpServer } from './http/server';
import type { InboxMessage } from './inbox';
import { HOUSE_PLAYERS } from './match/housePlayers';
import type { Match } from './match/match';
import type { NewMatch } from './match/seating';
import type { Payment } from './money/deposits';
import type { PushNotice } from './push/push';
import type { WebPushKeys } from './push/webPushKeys';
import { beginPast } from './records/beginPast';
import { Service } from './service';
import { settings } from './settings';
import { beginTalk } from './social/beginTalk';
import type { Social } from './social/social';
import { createSocketServer } from './socket/server';
import { openSeason } from './tournaments/season';
import type { Tournaments } from './tournaments/tournaments';
import type { LineTrouble } from './trouble/line';
import type { PlannedReply } from './trouble/plannedReplies';
import type { Vip } from './vip/vip';
import type { VipOrders } from './vip/vipOrders';

export const BUILT_WEB_APP = path.join(__dirname, '../dist');

export interface BackendOptions {
  /** 0 takes a free one. */
  port?: number;
  clock?: Clock;
  /** Deals and plays, so that a match can happen again; without one nobody can foresee any. */
  random?: () => number;
  /** A factor for the service's own pauses, such as thinking and the time between rounds; 0 leaves them out. */
  pauses?: number;
  /** Tournaments come by themselves, and the club's passport runs; else there is only what is added. */
  hasSeason?: boolean;
  /** The folder of the built web app. */
  webApp?: string;
  /** Those to which its browsers subscribe; without them the service makes its own. */
  webPushKeys?: WebPushKeys;
}

/** `outfit` is what the player holds and wears; without one it is a newcomer's. */
type NewPlayer = NewAccount & {
  realCents?: number;
  outfit?: Outfit;
  /** Played before, as the club counts them. */
  paidMatches?: number;
  /** Of the balance: what the club gave back for them. */
  rebateCents?: number;
  clubCoins?: number;
  vipDays?: number;
};

/** The running service, as `npm start` and every test hold it. */
export interface Backend {
  url: string;
  close: () => Promise<void>;
  addPlayer: (player: NewPlayer) => Promise<Account>;
  /** Bans, closes or restricts an account, or changes whatever else stands in it. */
  changePlayer: (playerId: string, changes: AccountChanges) => void;
  /** Seats players at a table. The match is the authority itself, with all that players do not see. */
  startMatch: (match: NewMatch) => { gameId: string; match: Match };
  /** Calls the house players to the queues, or sends them away: then only people meet. */
  sendHouse: (isHere: boolean) => void;
  /** For maintenance: no match begins. */
  lockRooms: (isLocked: boolean) => void;
  /** Until so many are online; null opens the room again. */
  closeRoom: (mode: GameMode, stake: number, opensAtOnline: number | null) => void;
  /** Pays the player's open Pix charge, as their bank would. */
  payCharge: (playerId: string, payment?: Payment) => void;
  payVipOrder: VipOrders['pay'];
  /** Approves the player's documents, or refuses them with a note. */
  reviewDocuments: (playerId: string, note?: string) => void;
  /** Changes a price, adds items or takes them away, while players are in the shop. */
  changeCatalogue: Catalogue['change'];
  /** Tells the player something that would take long to bring about. */
  send: (playerId: string, event: string, payload: object) => void;
  /** Calls the player on their devices. */
  push: (playerId: string, notice: PushNotice) => void;
  /** Shows it to every player in the lobby, at once and from then on. */
  publishAnnouncement: (announcement: Announcement) => void;
  /** Where tests and the house speak for anybody. */
  social: Social;
  /** Adds tournaments, and starts or cancels them. */
  tournaments: Tournaments;
  /** Opens and ends passports, and says what there is to do on other days. */
  clubChallenges: ClubChallenges;
  /** Opens the membership, and gives days of it. */
  vip: Vip;
  inbox: (to?: string) => readonly InboxMessage[];
  line: (playerId: string) => LineTrouble;
  expireToken: (playerId: string) => void;
  endSessions: (playerId: string) => void;
  /**
   * Orders an answer for the next requests whose address contains the path. With "/socket.io" the next
   * connections are refused, for the `code` in the body.
   */
  replyNext: (path: string, reply: PlannedReply, times?: number) => void;
  diagnostics: Diagnostics;
}

async function addPlayer(
  service: Service,
  {
    realCents = 0,
    outfit,
    paidMatches = 0,
    rebateCents = 0,
    clubCoins = 0,
    vipDays = 0,
    ...player
  }: NewPlayer,
): Promise<Account> {
  const account = await service.accounts.add(player);
  if (outfit) service.wardrobes.give(account.id, outfit);
  service.club.countMatches(account.id, paidMatches);
  if (vipDays > 0) service.vip.grant(account.id, vipDays, 'PURCHASE');
  service.clubCoins.book(account.id, clubCoins, 'demoCredit', 'opening');
  const open = (cents: number, kind: 'demoCredit' | 'clubRebate') =>
    cents > 0 && service.ledger.book({ playerId: account.id, purse: 'real', cents, kind }, `opening:${kind}`);
  open(realCents - rebateCents, 'demoCredit');
  open(rebateCents, 'clubRebate');
  return account;
}

export async function startBackend(options: BackendOptions = {}): Promise<Backend> {
  const { port = settings.port, clock = systemClock, random, pauses = 1 } = options;
  const service = new Service(clock, random, pauses, options.webPushKeys);
  const players = await Promise.all([
    ...DEMO_PLAYERS.map(async ({ matchPast, leaguePast, challengePast, ...player }) => {
      const secrets = player.email && { password: settings.demoPassword, withdrawPin: settings.demoPin };
      const account = await addPlayer(service, { ...player, ...secrets });
      return { account, matchPast, leaguePast, challengePast };
    }),
    ...HOUSE_PLAYERS.map(async ({ leaguePast, ...player }) => ({
      account: await addPlayer(service, player),
      matchPast: undefined,
      leaguePast,
      challengePast: undefined,
    })),
  ]);
  for (const { account, matchPast } of players) if (!matchPast) service.matches.hire(account);
  beginPast(service.records, players, clock.now());
  if (options.hasSeason) service.clubChallenges.openPassport(clock.now() - 3 * DAY_MS);
  for (const { account, challengePast } of players)
    if (challengePast) {
      service.club.remember(account.id);
      service.clubChallenges.remember(account.id, challengePast);
    }
  beginTalk(service);
  if (options.hasSeason) openSeason(service);

  const http = await createHttpServer(service, options.webApp ?? BUILT_WEB_APP);
  const sockets = createSocketServer(http.server, service);
  await http.listen({ port, host: '127.0.0.1' });

  const url = `http://localhost:${(http.server.address() as AddressInfo).port}`;
  service.links.webOrigin = url;

  return {
    url,
    close: async () => {
      service.stop();
      await Promise.all([sockets.close(), http.close()]);
    },
    addPlayer: (player) => addPlayer(service, player),
    changePlayer: (playerId, changes) => service.accounts.change(playerId, changes),
    startMatch: (wanted) => {
      const match = service.matches.start(wanted);
      return { gameId: match.id, match };
    },
    sendHouse: (isHere) => service.queue.sendHouse(isHere),
    lockRooms: (isLocked) => service.rooms.lock(isLocked),
    closeRoom: (mode, stake, opensAtOnline) => service.rooms.close(mode, stake, opensAtOnline),
    payCharge: (playerId, payment) => service.deposits.pay(playerId, payment),
    payVipOrder: (playerId, payment) => service.vipOrders.pay(playerId, payment),
    reviewDocuments: (playerId, note) =>
      note === undefined ? service.identity.approve(playerId) : service.identity.reject(playerId, note),
    changeCatalogue: (restock) => service.catalogue.change(restock),
    send: (playerId, event, payload) => service.players.send(playerId, event, payload),
    push: (playerId, notice) => service.push.send(playerId, notice),
    publishAnnouncement: (announcement) => service.announcements.publish(announcement),
    social: service.social,
    tournaments: service.tournaments,
    clubChallenges: service.clubChallenges,
    vip: service.vip,
    inbox: (to) => service.inbox.read(to),
    line: (playerId) => service.line(playerId),
    expireToken: (playerId) => service.sessions.expireAccess(playerId),
    endSessions: (playerId) => service.sessions.revokeAll(playerId),
    replyNext: (address, reply, times) => service.plannedReplies.add(address, reply, times),
    diagnostics: service.diagnostics,
  };
}
