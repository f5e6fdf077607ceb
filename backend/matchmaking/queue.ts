import { isFourSeatMode } from '../../src/utils/gameModes';
import type { Service } from '../service';
import { settings } from '../settings';
import { refusalFor, type Refusal } from './refusal';
import { isSameWish, type Wish } from './wish';

interface Entry {
  playerId: string;
  wish: Wish;
  /** Has a connection, and has had the time to say something else on it. */
  isHere: boolean;
  /** What comes next if no other player does. */
  timer: unknown;
}

const NOBODY_CAME = 'Nenhum adversário apareceu. Tente de novo daqui a pouco.';

const seatsFor = ({ mode }: Wish): number => (isFourSeatMode(mode) ? 4 : 2);

/** Who waits for a table. People meet each other at once; house players come after a pause. */
export class Queue {
  /** By player, the longest waiting first. */
  private readonly entries = new Map<string, Entry>();
  private isHouseHere = true;

  constructor(
    private readonly service: Service,
    private readonly pauses: number,
  ) {}

  /** To be said again by who is not sure to have been heard. The last wish counts. */
  join(playerId: string, wish: Wish): Refusal | null {
    const refusal = refusalFor(this.service, playerId, wish);
    const known = this.entries.get(playerId);
    if (!refusal && known && isSameWish(known.wish, wish)) {
      this.comeBack(known);
      return null;
    }
    this.leave(playerId);
    if (refusal) return refusal;
    const entry: Entry = { playerId, wish, isHere: true, timer: null };
    this.entries.set(playerId, entry);
    this.awaitHouse(entry);
    return null;
  }

  leave(playerId: string): void {
    this.service.clock.clearTimer(this.entries.get(playerId)?.timer);
    this.entries.delete(playerId);
  }

  /** The player has lost the connection: the place is kept for a while, but nobody sits down unseen. */
  miss(playerId: string): void {
    const entry = this.entries.get(playerId);
    if (!entry) return;
    entry.isHere = false;
    this.doNext(entry, () => this.leave(playerId), settings.queueGraceMs);
  }

  /** The player is connected again, and may have given up the search in the meantime. */
  welcome(playerId: string): void {
    const entry = this.entries.get(playerId);
    if (!entry || entry.isHere) return;
    const goOn = () => {
      this.comeBack(entry);
      this.meet(playerId);
    };
    this.doNext(entry, goOn, settings.queueReturnMs);
  }

  /** Seats the player if there are enough others for a table. */
  meet(playerId: string): void {
    const entry = this.entries.get(playerId);
    if (!entry) return;
    const company = this.companyFor(entry.wish);
    if (company.length === seatsFor(entry.wish)) this.seat(company);
  }

  /** Without house players only people meet. */
  sendHouse(isHere: boolean): void {
    this.isHouseHere = isHere;
    for (const entry of this.entries.values()) if (entry.isHere) this.awaitHouse(entry);
  }

  private companyFor(wish: Wish): Entry[] {
    return [...this.entries.values()]
      .filter((entry) => entry.isHere && isSameWish(entry.wish, wish))
      .slice(0, seatsFor(wish));
  }

  private comeBack(entry: Entry): void {
    if (entry.isHere) return;
    entry.isHere = true;
    this.awaitHouse(entry);
  }

  private awaitHouse(entry: Entry): void {
    if (this.isHouseHere)
      this.doNext(entry, () => this.seat(this.companyFor(entry.wish)), settings.housePauseMs * this.pauses);
    else this.doNext(entry, () => this.expire(entry), settings.searchLifeMs);
  }

  private expire({ playerId }: Entry): void {
    this.leave(playerId);
    this.service.players.send(playerId, 'queue:expired', { message: NOBODY_CAME });
  }

  /** Starts a match of those who have found each other; the house takes the seats that are left. */
  private seat(company: readonly Entry[]): void {
    const { matches, players } = this.service;
    const refusals = company.map(({ playerId, wish }) => refusalFor(this.service, playerId, wish));
    if (refusals.some(Boolean)) {
      company.forEach((entry, at) => this.goOnWithout(entry, refusals[at]));
      return;
    }
    const ids = company.map(({ playerId }) => playerId);
    ids.forEach((id) => this.leave(id));
    const { id: gameId } = matches.start({ ...company[0].wish, players: ids, fill: 'house' });
    for (const id of ids) players.send(id, 'game:found', { gameId });
  }

  /** Since a player joined, the money may have gone elsewhere. */
  private goOnWithout(entry: Entry, refusal: Refusal | null): void {
    if (!refusal) return this.awaitHouse(entry);
    this.leave(entry.playerId);
    this.service.players.send(entry.playerId, 'queue:error', refusal);
  }

  private doNext(entry: Entry, step: () => void, delayMs: number): void {
    const { clock } = this.service;
    clock.clearTimer(entry.timer);
    entry.timer = clock.setTimer(step, delayMs);
  }
}
