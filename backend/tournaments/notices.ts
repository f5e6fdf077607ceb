import { randomUUID } from 'node:crypto';
import type { CosmeticCategory } from '../cosmetics/catalogue';

interface Notice {
  id: string;
  kind: 'TOURNAMENT_PRIZE' | 'TOURNAMENT_COSMETIC_AWARD' | 'TOURNAMENT_VIP_AWARD' | 'TICKET_CANCELLED';
  message: string;
  cosmeticId?: string;
  cosmeticCategory?: CosmeticCategory;
}

/** What players have won, or lost with an event, and not yet been shown. */
export class Notices {
  /** By player, oldest first. */
  private readonly unseen = new Map<string, Notice[]>();

  add(playerId: string, notice: Omit<Notice, 'id'>): void {
    this.unseen.set(playerId, [...this.of(playerId), { id: randomUUID(), ...notice }]);
  }

  of(playerId: string): readonly Notice[] {
    return this.unseen.get(playerId) ?? [];
  }

  see(playerId: string, noticeId: string): void {
    this.unseen.set(
      playerId,
      this.of(playerId).filter(({ id }) => id !== noticeId),
    );
  }
}
