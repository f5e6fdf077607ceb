import type { Service } from '../service';
import { settings } from '../settings';
import { isProtectedFrom } from './refusal';
import { liquidityCounts, queueStats, waitingInvites, type Waiting } from './waiting';

type Letter = [event: string, payload: object];
type Topic = 'queue' | 'counts';

/** Tells those who look at the lobby who else waits for a table. */
export class LobbyNews {
  /** By player and topic, what was said last. */
  private readonly readers = new Map<string, Map<Topic, string[]>>();
  private timer: unknown = null;
  private lastToldAt = -Infinity;

  constructor(private readonly service: Service) {
    service.queue.watch(() => this.noteChange());
  }

  /** Says how things stand, and says it again whenever they change. */
  tell(playerId: string, topic: Topic): void {
    const reader = this.readers.get(playerId) ?? new Map<Topic, string[]>();
    this.readers.set(playerId, reader.set(topic, []));
    this.tellWhatIsNew(playerId);
    this.service.houseVisits.expect();
  }

  hasReaders(): boolean {
    for (const playerId of this.readers.keys())
      if (!this.service.players.isConnected(playerId)) this.readers.delete(playerId);
    return this.readers.size > 0;
  }

  /** Somebody has come to a table or left it. */
  noteChange(): void {
    const { clock } = this.service;
    if (this.timer || !this.hasReaders()) return;
    const pauseMs = this.lastToldAt + settings.lobbyNewsPauseMs - clock.now();
    this.timer = clock.setTimer(() => this.tellAll(), Math.max(0, pauseMs));
  }

  /** Of all who wait but the player. */
  othersThan(playerId: string): Waiting[] {
    return this.searches().filter((search) => search.playerId !== playerId);
  }

  private searches(): Waiting[] {
    return [...this.service.houseVisits.searches(), ...this.service.queue.searches()];
  }

  private tellAll(): void {
    this.timer = null;
    this.lastToldAt = this.service.clock.now();
    if (this.hasReaders()) for (const playerId of this.readers.keys()) this.tellWhatIsNew(playerId);
  }

  private tellWhatIsNew(playerId: string): void {
    for (const [topic, told] of this.readers.get(playerId) ?? [])
      this.letters(playerId, topic).forEach((letter, at) => {
        const text = JSON.stringify(letter);
        if (told[at] === text) return;
        told[at] = text;
        this.service.players.send(playerId, ...letter);
      });
  }

  private letters(playerId: string, topic: Topic): Letter[] {
    const others = this.othersThan(playerId);
    if (topic === 'counts')
      return settings.lobbyModes.map((mode) => ['liquidity:counts', liquidityCounts(others, mode)]);
    const isOpen = (search: Waiting) =>
      !isProtectedFrom(this.service, playerId, search.wish.betAmount) &&
      !this.service.social.blocks.keepApart(playerId, search.playerId);
    return [
      // Seats are counted with the player's own.
      ['queue:stats', queueStats(this.searches())],
      ['queue:waiting-players', waitingInvites(others.filter(isOpen))],
    ];
  }
}
