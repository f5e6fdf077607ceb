import type { AddressInfo } from 'node:net';
import type { ActiveGame } from '../src/services/activeGamePoll';
import type { Account, NewAccount } from './accounts/accounts';
import { DEMO_PLAYERS } from './accounts/demoPlayers';
import { systemClock, type Clock } from './clock';
import { createHttpServer } from './http/server';
import type { InboxMessage } from './inbox';
import { Service } from './service';
import { settings } from './settings';
import { createSocketServer } from './socket/server';
import type { LineTrouble } from './trouble/line';
import type { PlannedReply } from './trouble/plannedReplies';
import type { Diagnostics } from './http/analytics';

export interface BackendOptions {
  /** 0 takes a free one. */
  port?: number;
  clock?: Clock;
  /** Deals and plays; tokens and codes never come from it. */
  random?: () => number;
}

/** The running service, as `npm start` and every test hold it. */
export interface Backend {
  url: string;
  close: () => Promise<void>;
  addPlayer: (player: NewAccount & { realCents?: number }) => Promise<Account>;
  /** What GET /game/active tells the player. */
  setActiveGame: (playerId: string, game: ActiveGame | null) => void;
  inbox: (to?: string) => readonly InboxMessage[];
  line: (playerId: string) => LineTrouble;
  expireToken: (playerId: string) => void;
  endSessions: (playerId: string) => void;
  /** Orders an answer for the next requests whose address contains the path. */
  replyNext: (path: string, reply: PlannedReply, times?: number) => void;
  diagnostics: Diagnostics;
}

async function addPlayer(
  service: Service,
  { realCents = 0, ...player }: NewAccount & { realCents?: number },
): Promise<Account> {
  const now = service.clock.now();
  const account = await service.accounts.add(player, now);
  if (realCents > 0)
    service.ledger.book(
      { playerId: account.id, purse: 'real', cents: realCents, reason: 'opening balance', at: now },
      `opening:${account.id}`,
    );
  return account;
}

export async function startBackend(options: BackendOptions = {}): Promise<Backend> {
  const { port = settings.port, clock = systemClock, random = Math.random } = options;
  const service = new Service(clock, random);
  const password = settings.demoPassword;
  await Promise.all(DEMO_PLAYERS.map((player) => addPlayer(service, { ...player, password })));

  const http = await createHttpServer(service);
  const sockets = createSocketServer(http.server, service);
  await http.listen({ port, host: '127.0.0.1' });

  return {
    url: `http://localhost:${(http.server.address() as AddressInfo).port}`,
    close: async () => {
      await sockets.close();
      await http.close();
    },
    addPlayer: (player) => addPlayer(service, player),
    setActiveGame: (playerId, game) => {
      if (game) service.activeGames.set(playerId, game);
      else service.activeGames.delete(playerId);
    },
    inbox: (to) => service.inbox.read(to),
    line: (playerId) => service.line(playerId),
    expireToken: (playerId) => service.sessions.expireAccess(playerId),
    endSessions: (playerId) => service.sessions.revokeAll(playerId),
    replyNext: (path, reply, times) => service.plannedReplies.add(path, reply, times),
    diagnostics: service.diagnostics,
  };
}
