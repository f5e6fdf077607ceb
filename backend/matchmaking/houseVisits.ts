import { randomUUID } from 'node:crypto';
import { seededRandom } from '../seededRandom';
import type { Service } from '../service';
import { settings } from '../settings';
import type { RoomRecord } from './rooms';
import type { Waiting } from './waiting';
import type { Wish } from './wish';

interface Span {
  least: number;
  most: number;
}

const isForHouse = ({ bet_amount }: RoomRecord): boolean => settings.houseStakes.includes(bet_amount);

/** Now and then a house player waits at a table, so that a newcomer finds somebody in the lobby. */
export class HouseVisits {
  private visit: Waiting | null = null;
  private timer: unknown = null;
  // Of its own: whoever comes by, the same tiles are dealt.
  private readonly random: () => number;

  constructor(
    private readonly service: Service,
    private readonly pauses: number,
  ) {
    this.random = seededRandom(service.clock.now());
  }

  searches(): readonly Waiting[] {
    return this.visit ? [this.visit] : [];
  }

  /** Somebody looks at the lobby. Where nobody pauses, nobody waits around either. */
  expect(awayMs: Span = settings.houseArrivalMs): void {
    const { lobbyNews, queue } = this.service;
    if (!this.timer && this.pauses > 0 && queue.isHouseHere && lobbyNews.hasReaders())
      this.doNext(() => this.come(), awayMs);
  }

  /** The house has been called, or sent away. */
  send(isHere: boolean): void {
    if (isHere) this.expect();
    else this.leave();
  }

  /** Who is met at such a table; any rule about buying tiles will do. */
  hostFor({ mode, betAmount }: Wish): string | undefined {
    const { wish, playerId } = this.visit ?? {};
    return wish?.mode === mode && wish.betAmount === betAmount ? playerId : undefined;
  }

  /** The wait of the house player is over. */
  leave(): void {
    const { clock, lobbyNews } = this.service;
    clock.clearTimer(this.timer);
    this.timer = null;
    this.visit = null;
    lobbyNews.noteChange();
    this.expect(settings.houseAwayMs);
  }

  private come(): void {
    this.timer = null;
    const { lobbyNews, matches, rooms } = this.service;
    const open = rooms.all().filter((room) => room.status === 'open' && isForHouse(room));
    // Most newcomers look at the first mode.
    const choice = this.random() < 0.75 ? open.filter(({ mode }) => mode === open[0].mode) : open;
    const room = choice[Math.floor(this.random() * choice.length)];
    if (!room || !lobbyNews.hasReaders()) return;
    const wish = { mode: room.mode, betAmount: Number(room.bet_amount), allowPieceDraw: false };
    const [playerId] = matches.callHouse({ ...wish, players: [], fill: 'house' }).players;
    this.visit = { id: randomUUID(), playerId, wish };
    lobbyNews.noteChange();
    this.doNext(() => this.leave(), settings.houseVisitMs);
  }

  private doNext(step: () => void, { least, most }: Span): void {
    const delayMs = (least + this.random() * (most - least)) * this.pauses;
    this.timer = this.service.clock.setTimer(step, delayMs);
  }
}
