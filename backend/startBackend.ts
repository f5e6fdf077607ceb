import type { AddressInfo } from 'node:net';
import path from 'node:path';
import type { Account, NewAccount } from './accounts/accounts';
import { DEMO_PLAYERS } from './accounts/demoPlayers';
import { DAY_MS } from './calendar';
import { systemClock, type Clock } from './clock';
import type { Outfit } from './cosmetics/wardrobes';
import { createHttpServer } from './http/server';
import { HOUSE_PLAYERS } from './match/housePlayers';
import type { WebPushKeys } from './push/webPushKeys';
import { beginPast } from './records/beginPast';
import { Service } from './service';
import { settings } from './settings';
import { beginTalk } from './social/beginTalk';
import { createSocketServer } from './socket/server';
import { openSeason } from './tournaments/season';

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
  /** Behind the doors: brings about what would take players long, and knows what they do not see. */
  service: Service;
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
    service,
  };
}
