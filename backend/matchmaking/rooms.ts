import type { GameMode } from '../../src/utils/gameModes';
import type { Service } from '../service';
import { settings } from '../settings';

/** As clients read it. */
export interface RoomRecord {
  id: string;
  mode: GameMode;
  /** Reais. */
  bet_amount: number;
  status: 'open' | 'closed_online';
  opens_at_online?: number;
}

const idOf = (mode: GameMode, stake: number) => `${mode}-${stake}`;

/** The tables that the lobby offers, and which of them take nobody. */
export class Rooms {
  isLocked = false;
  /** By room id, how many must be online for it to open. */
  private readonly closed = new Map<string, number>();

  constructor(private readonly service: Service) {}

  all(): RoomRecord[] {
    return settings.lobbyModes.flatMap((mode) => settings.stakes.map((stake) => this.room(mode, stake)));
  }

  isOpen(mode: GameMode, stake: number): boolean {
    return !this.closed.has(idOf(mode, stake));
  }

  /** For maintenance: matches go on, but none begins. */
  lock(isLocked: boolean): void {
    if (isLocked === this.isLocked) return;
    this.isLocked = isLocked;
    this.service.players.sendToAll('rooms:global-lock', { locked: isLocked });
    this.service.queue.review();
  }

  /** Until so many are online; null opens the room again. */
  close(mode: GameMode, stake: number, opensAtOnline: number | null): void {
    if (opensAtOnline === null) this.closed.delete(idOf(mode, stake));
    else this.closed.set(idOf(mode, stake), opensAtOnline);
    const { id: _, ...news } = this.room(mode, stake);
    this.service.players.sendToAll('rooms:state', { rooms: [news] });
    this.service.queue.review();
  }

  private room(mode: GameMode, stake: number): RoomRecord {
    const id = idOf(mode, stake);
    const opensAtOnline = this.closed.get(id);
    return {
      id,
      mode,
      bet_amount: stake,
      ...(opensAtOnline === undefined
        ? { status: 'open' }
        : { status: 'closed_online', opens_at_online: opensAtOnline }),
    };
  }
}
