import { randomUUID } from 'node:crypto';
import { formatBrl } from '../../src/utils/formatBrl';
import { AttemptLimit } from '../accounts/attemptLimit';
import type { Session } from '../accounts/sessions';
import { iso } from '../calendar';
import type { Service } from '../service';
import { settings } from '../settings';
import { isProtectedFrom } from './refusal';
import { isSameWish, type Wish } from './wish';

interface OpenTable {
  id: string;
  playerId: string;
  wish: Wish;
  expiresAt: number;
}

type JoinAnswer = { ok: true; betAmount: number } | { ok: false; code: string; error: string };

/** Tables to which the players are called who asked for it. One stays open while its first player searches. */
export class OpenTables {
  private readonly byPlayer = new Map<string, OpenTable>();
  /** Of each player to each: who searches and gives up in turn rings no phone without end. */
  private readonly calls: AttemptLimit;

  constructor(private readonly service: Service) {
    this.calls = new AttemptLimit(service.clock, settings.openTableCalls);
  }

  /** A search begins: calls those who wait for such a table, if there are any. */
  open(playerId: string, wish: Wish): void {
    this.byPlayer.delete(playerId);
    const { clock, liquidityAlerts, push, social } = this.service;
    const { mode, betAmount } = wish;
    if (mode !== 'INDIVIDUAL_1V1') return;
    const called = liquidityAlerts
      .playersAwaiting(betAmount)
      .filter(
        (id) =>
          id !== playerId &&
          !this.service.gameOf(id) &&
          !isProtectedFrom(this.service, id, betAmount) &&
          !social.blocks.keepApart(id, playerId) &&
          this.calls.take(`${playerId} ${id}`),
      );
    if (called.length === 0) return;
    const id = randomUUID();
    this.byPlayer.set(playerId, { id, playerId, wish, expiresAt: clock.now() + settings.openTableMs });
    const stake = betAmount > 0 ? `valendo ${formatBrl(betAmount)}` : 'grátis';
    for (const calledId of called)
      push.send(calledId, {
        title: 'Tem mesa esperando você',
        body: `Alguém quer jogar ${stake}. Toque para entrar.`,
        data: { type: 'open_table', openTableId: id, betAmount },
        lifeMs: settings.openTableMs,
      });
  }

  /** For "queue:joined" and GET /game/queue/me. */
  noticeFor(playerId: string): { betAmount: number; expiresAt: string } | null {
    const table = this.byPlayer.get(playerId);
    if (!table || !this.isOpen(table)) return null;
    return { betAmount: table.wish.betAmount, expiresAt: iso(table.expiresAt) };
  }

  read(id: unknown): { betAmount: number; remainingMs: number } | null {
    const table = this.find(id);
    if (!table) return null;
    return { betAmount: table.wish.betAmount, remainingMs: table.expiresAt - this.service.clock.now() };
  }

  /** Lets a player who was called search the same table. */
  join(playerId: string, id: unknown, session?: Session): JoinAnswer {
    const table = this.find(id);
    if (!table)
      return { ok: false, code: 'OPEN_TABLE_EXPIRED', error: 'Essa mesa já fechou. Escolha outra.' };
    const refusal = this.service.queue.join(playerId, table.wish, { session });
    return refusal
      ? { ok: false, code: refusal.code, error: refusal.message }
      : { ok: true, betAmount: table.wish.betAmount };
  }

  private find(id: unknown): OpenTable | undefined {
    return [...this.byPlayer.values()].find((table) => table.id === id && this.isOpen(table));
  }

  private isOpen({ playerId, wish, expiresAt }: OpenTable): boolean {
    const { clock, queue } = this.service;
    return (
      expiresAt > clock.now() &&
      queue.searches().some((search) => search.playerId === playerId && isSameWish(search.wish, wish))
    );
  }
}
