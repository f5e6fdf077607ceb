import { ApiError } from '../http/errors';
import type { Service } from '../service';

/** Whom each player does not want to meet. The others are not told. */
export class Blocks {
  private readonly byPlayer = new Map<string, Set<string>>();

  constructor(private readonly service: Pick<Service, 'accounts' | 'players' | 'social'>) {}

  has(playerId: string, otherId: string): boolean {
    return this.byPlayer.get(playerId)?.has(otherId) ?? false;
  }

  /** Whether one of them does not want to meet the other. */
  keepApart(playerId: string, otherId: string): boolean {
    return this.has(playerId, otherId) || this.has(otherId, playerId);
  }

  /** The last one first. Whose account is gone cannot come back under it. */
  list(playerId: string): { id: string; name: string }[] {
    const ids = [...(this.byPlayer.get(playerId) ?? [])].reverse();
    return ids.flatMap((id) => {
      const account = this.service.accounts.find(id);
      return account ? { id, name: account.nickname } : [];
    });
  }

  add(playerId: string, otherId: string): void {
    if (playerId === otherId || !this.service.accounts.find(otherId))
      throw new ApiError(404, 'PLAYER_UNKNOWN', 'Esta conta não está mais disponível.');
    const blocked = this.byPlayer.get(playerId) ?? new Set();
    this.byPlayer.set(playerId, blocked.add(otherId));
    this.service.social.challenges.leave(playerId, otherId);
    this.service.players.send(playerId, 'social:visibility:changed', {});
  }

  remove(playerId: string, otherId: string): void {
    if (this.byPlayer.get(playerId)?.delete(otherId))
      this.service.players.send(playerId, 'social:visibility:changed', {});
  }
}
