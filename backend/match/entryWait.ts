import type { Clock } from '../clock';

interface EntryEvents {
  onAllHere: () => void;
  onNoShow: () => void;
}

/** Who has yet to come to the table, and until when. */
export class EntryWait {
  /** Epoch ms. */
  readonly deadlineAt: number;
  private readonly awaited: Set<string>;
  private readonly timer: unknown;

  constructor(
    private readonly clock: Clock,
    playerIds: readonly string[],
    waitMs: number,
    private readonly events: EntryEvents,
  ) {
    this.awaited = new Set(playerIds);
    this.deadlineAt = clock.now() + waitMs;
    this.timer = clock.setTimer(events.onNoShow, waitMs);
  }

  enter(playerId: string): void {
    if (this.awaited.delete(playerId) && this.awaited.size === 0) this.events.onAllHere();
  }

  /** The player has lost the connection, and has to enter again. */
  miss(playerId: string): void {
    this.awaited.add(playerId);
  }

  isAwaited(playerId: string): boolean {
    return this.awaited.has(playerId);
  }

  end(): void {
    this.clock.clearTimer(this.timer);
  }
}
