import { randomUUID } from 'node:crypto';
import { AttemptLimit } from '../accounts/attemptLimit';
import type { Session } from '../accounts/sessions';
import { SEATS } from '../match/seating';
import type { Service } from '../service';
import { settings } from '../settings';
import { pairOf } from './pairOf';
import { refusalFor, type Refusal } from './refusal';
import { isSameWish, type Wish } from './wish';

/** How a player searches. */
export interface SearchManner {
  /** The search goes on while the app is hidden or has no connection. */
  background?: boolean;
  /** The app has been hidden since. */
  isOutOfSight?: boolean;
  /** At a table no proposal can be shown: the next one is accepted beforehand. */
  isAtTable?: boolean;
  /** The `id` of a search: its player is met first. */
  cardSearchId?: string;
  /** The sign-in with which the player searches. */
  session?: Session;
}

/** A player who waits for a table. */
export interface Search extends SearchManner {
  /** Names the search to others, who do not learn whose it is. */
  id: string;
  playerId: string;
  wish: Wish;
  /** Epoch ms. */
  joinedAt: number;
}

interface Entry extends Search {
  /** Has a connection, and has had the time to say something else on it. */
  isHere: boolean;
  /** The player knows of the search. */
  isKnown: boolean;
  /** What comes next if no other player does. */
  timer: unknown;
}

const NOBODY_CAME = 'Nenhum adversário apareceu. Tente de novo daqui a pouco.';
const NOT_CONFIRMED = 'A partida não foi confirmada. Tente de novo.';

/** Who waits for a table. People meet each other at once; house players come after a pause. */
export class Queue {
  /** By player, the longest waiting first. */
  private readonly entries = new Map<string, Entry>();
  /** By player, the searches that have led to a proposal. */
  private readonly called = new Map<string, Entry>();
  /** Whose search ended while nobody could be told. */
  private readonly untold = new Set<string>();
  private readonly watchers: (() => void)[] = [];
  /** By pair. Whoever only declines, or never comes to the table, would keep the other from every one. */
  private readonly letdowns: AttemptLimit;
  isHouseHere = true;

  constructor(
    private readonly service: Service,
    private readonly pauses: number,
  ) {
    this.letdowns = new AttemptLimit(service.clock, settings.letdowns);
  }

  /** Of those who can be met now. */
  searches(): Search[] {
    return [...this.entries.values()].filter(({ isHere }) => isHere);
  }

  /** Tells whenever they may have changed. */
  watch(react: () => void): void {
    this.watchers.push(react);
  }

  /** A search that has moved there from a table: the lobby can show its proposal, so nobody says yes beforehand. */
  findForLobby(playerId: string): Search | null {
    const entry = this.entries.get(playerId);
    if (entry) entry.isAtTable = false;
    return this.find(playerId);
  }

  /** For the player's own client, which shows the search from then on. */
  find(playerId: string): Search | null {
    const entry = this.entries.get(playerId);
    if (!entry) return null;
    if (!entry.isKnown) {
      entry.isKnown = true;
      if (this.service.players.isConnected(playerId)) this.welcome(playerId);
      else this.miss(playerId);
    }
    return entry;
  }

  /** To be said again by who is not sure to have been heard. The last wish counts. */
  join(playerId: string, wish: Wish, manner: SearchManner = {}): Refusal | null {
    const called = this.called.get(playerId);
    if (called && isSameWish(called.wish, wish)) {
      Object.assign(called, manner);
      return null;
    }
    const refusal = refusalFor(this.service, playerId, wish);
    const known = this.entries.get(playerId);
    const isRepeated = !refusal && known && isSameWish(known.wish, wish);
    if (!isRepeated) this.forget(playerId);
    if (refusal) return refusal;
    const entry = isRepeated ? known : this.add(playerId, wish);
    Object.assign(entry, manner, { isKnown: true });
    // What was said last on a slow line arrives when the connection is gone.
    if (this.service.players.isConnected(playerId)) this.comeBack(entry);
    else this.miss(playerId);
    if (!isRepeated) this.service.openTables.open(playerId, wish);
    return null;
  }

  /** The player gives up the search. */
  leave(playerId: string): void {
    this.forget(playerId);
    if (!this.called.get(playerId)?.isAtTable) return;
    this.called.delete(playerId);
    this.service.proposals.decline(playerId, this.service.proposals.pendingFor(playerId)?.id);
  }

  /** As asked for over HTTP. The device that asks may be on its way to the next search, and would take it for lost. */
  leaveFrom(playerId: string, session?: Session): void {
    this.leave(playerId);
    const { players } = this.service;
    players.send(playerId, 'queue:sync', {}, (connection) => connection.session !== session);
  }

  /** The player is signed out. A search that another device has begun goes on; one that ends is told to it. */
  endWith(session: Session): void {
    const { playerId } = session;
    const search = this.entries.get(playerId) ?? this.called.get(playerId);
    if (search?.session !== session) return;
    this.leave(playerId);
    this.service.players.send(playerId, 'queue:sync', {});
  }

  /** The player is called to a table, or has left the queue. */
  forget(playerId: string): void {
    const entry = this.entries.get(playerId);
    if (!entry) return;
    this.service.clock.clearTimer(entry.timer);
    this.entries.delete(playerId);
    this.noteChange();
  }

  /**
   * The player has lost the connection: whom no notification reaches keeps the place for a while, but is not called
   * unseen.
   */
  miss(playerId: string): void {
    const entry = this.entries.get(playerId);
    if (!entry?.isKnown || (entry.background && this.service.push.reaches(playerId))) return;
    entry.isHere = false;
    const keptMs = entry.background ? settings.searchLifeMs : settings.queueGraceMs;
    this.doNext(entry, () => this.drop(entry), keptMs);
    this.noteChange();
  }

  /** The player is connected again, and may have given up the search in the meantime. */
  welcome(playerId: string): void {
    if (this.untold.delete(playerId)) this.service.players.send(playerId, 'queue:sync', {});
    const entry = this.entries.get(playerId);
    if (!entry?.isKnown || entry.isHere) return;
    const goOn = () => {
      this.comeBack(entry);
      this.meet(playerId);
    };
    this.doNext(entry, goOn, settings.queueReturnMs);
  }

  /** The app is hidden. Whether the search goes on, and the player is called. */
  hide(playerId: string): boolean {
    const entry = this.entries.get(playerId);
    if (!entry) return false;
    entry.background = true;
    entry.isOutOfSight = true;
    return true;
  }

  /** Whether a player who has just been called to a table had hidden the app. */
  isOutOfSight(playerId: string): boolean {
    return this.called.get(playerId)?.isOutOfSight === true;
  }

  /** Calls the player to a table if there are enough others for one. */
  meet(playerId: string): void {
    const entry = this.entries.get(playerId);
    // A search that is repeated may have found its table before.
    if (!entry) return this.service.proposals.remind(playerId);
    const company = this.companyFor(entry);
    if (company.length + this.hostsFor(company).length === SEATS[entry.wish.mode]) this.call(company);
  }

  /** Without house players only people meet. */
  sendHouse(isHere: boolean): void {
    this.isHouseHere = isHere;
    this.service.houseVisits.send(isHere);
    for (const entry of this.entries.values()) if (entry.isHere) this.awaitHouse(entry);
  }

  /** Rooms have closed, or one player may not go on. */
  review(onlyId?: string): void {
    for (const entry of [...this.entries.values()]) {
      if (onlyId && entry.playerId !== onlyId) continue;
      const refusal = refusalFor(this.service, entry.playerId, entry.wish);
      if (refusal) this.drop(entry, 'queue:error', refusal);
    }
  }

  /** Those whom the player meets: whoever was asked for first, then the longest waiting. */
  private companyFor(entry: Entry): Entry[] {
    const others = [...this.entries.values()].filter(
      (other) => other !== entry && other.isHere && isSameWish(other.wish, entry.wish),
    );
    const wanted = others.filter(({ id }) => id === entry.cardSearchId);
    const company = [entry];
    for (const other of new Set([...wanted, ...others]))
      if (!company.some(({ playerId }) => this.keepsApart(playerId, other))) company.push(other);
    return company.slice(0, SEATS[entry.wish.mode]);
  }

  private keepsApart(playerId: string, { playerId: otherId, wish }: Entry): boolean {
    const { social, walkovers } = this.service;
    if (wish.betAmount > 0 && walkovers.keepApart(playerId, otherId)) return true;
    return social.blocks.keepApart(playerId, otherId) || this.letdowns.isSpent(pairOf(playerId, otherId));
  }

  /** A house player who waits at such a table by itself, if there is a seat left. */
  private hostsFor([{ wish }, ...others]: readonly Entry[]): string[] {
    const host = this.service.houseVisits.hostFor(wish);
    return host && others.length + 1 < SEATS[wish.mode] ? [host] : [];
  }

  private add(playerId: string, wish: Wish): Entry {
    const joinedAt = this.service.clock.now();
    const entry: Entry = {
      id: randomUUID(),
      playerId,
      wish,
      joinedAt,
      isHere: false,
      isKnown: false,
      timer: null,
    };
    this.entries.set(playerId, entry);
    return entry;
  }

  private comeBack(entry: Entry): void {
    if (entry.isHere) return;
    entry.isHere = true;
    this.awaitHouse(entry);
    this.noteChange();
  }

  private awaitHouse(entry: Entry): void {
    if (this.isHouseHere)
      this.doNext(entry, () => this.call(this.companyFor(entry)), settings.housePauseMs * this.pauses);
    else
      this.doNext(
        entry,
        () => this.drop(entry, 'queue:expired', { message: NOBODY_CAME }),
        settings.searchLifeMs,
      );
  }

  /** Proposes a table to those who have found each other; the house takes the seats that are left. */
  private call(company: readonly Entry[]): void {
    const refusals = company.map(({ playerId, wish }) => refusalFor(this.service, playerId, wish));
    if (refusals.some(Boolean)) {
      // Since they joined, the money may have gone elsewhere.
      company.forEach((entry, at) => {
        const refusal = refusals[at];
        if (refusal) this.drop(entry, 'queue:error', refusal);
        else this.awaitHouse(entry);
      });
      return;
    }
    const { mode, betAmount, allowPieceDraw } = company[0].wish;
    const players = company.map(({ playerId }) => playerId);
    const hosts = this.hostsFor(company);
    if (hosts.length > 0) this.service.houseVisits.leave();
    for (const entry of company) this.called.set(entry.playerId, entry);
    this.service.proposals.propose({
      mode,
      betAmount,
      allowPieceDraw,
      players: [...players, ...hosts],
      fill: 'house',
      accepted: company.flatMap(({ isAtTable, playerId }) => (isAtTable ? playerId : [])),
      onStarted: () => players.forEach((id) => this.called.delete(id)),
      onCancelled: (_, unwilling) => {
        company.forEach((entry) => this.release(entry));
        this.noteLetdowns(players, unwilling);
      },
      owner: {
        onEnded: (match) => {
          if (match.hasBegun) return;
          const arrived = match.arrived();
          this.noteLetdowns(
            players,
            players.filter((id) => !arrived.includes(id)),
          );
          company
            .filter(({ playerId }) => arrived.includes(playerId))
            .forEach((entry) => this.takeBack(entry));
        },
      },
    });
  }

  /** Two who have both stayed away count once. */
  private noteLetdowns(players: readonly string[], unwilling: readonly string[]): void {
    const pairs = unwilling.flatMap((id) =>
      players.filter((other) => other !== id).map((other) => pairOf(id, other)),
    );
    for (const pair of new Set(pairs)) this.letdowns.take(pair);
  }

  /** The proposal came to nothing. Whoever could not see it still waits for a game. */
  private release({ playerId, isAtTable }: Entry): void {
    if (this.called.delete(playerId) && isAtTable)
      this.service.players.send(playerId, 'queue:expired', { message: NOT_CONFIRMED });
  }

  /** Somebody did not come to a paid table. The others search on, but see it only when they have left the table. */
  private takeBack({ playerId, wish, session }: Entry): void {
    if (session?.isRevoked || refusalFor(this.service, playerId, wish)) return;
    const entry = this.add(playerId, wish);
    entry.session = session;
    this.doNext(entry, () => this.drop(entry), settings.queueGraceMs);
    this.service.players.send(playerId, 'queue:joined', { afterEntryNoShow: true });
  }

  /** The search ends without the player having asked for it. */
  private drop({ playerId }: Entry, event = 'queue:sync', news: object = {}): void {
    const { players } = this.service;
    this.forget(playerId);
    if (!players.isConnected(playerId)) return void this.untold.add(playerId);
    players.send(playerId, event, news);
    // A search that was found again after a restart of the app listens to nothing else.
    if (event !== 'queue:sync') players.send(playerId, 'queue:sync', {});
  }

  private noteChange(): void {
    this.watchers.forEach((react) => react());
  }

  private doNext(entry: Entry, step: () => void, delayMs: number): void {
    const { clock } = this.service;
    clock.clearTimer(entry.timer);
    entry.timer = clock.setTimer(step, delayMs);
  }
}
