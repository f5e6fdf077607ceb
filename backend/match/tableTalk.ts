import { GAME_EMOJI_COOLDOWN_MS, GAME_REACTIONS } from '../../src/table/rules/gameReactions';
import { ownReactions } from '../cosmetics/tableLook';
import type { Service } from '../service';
import type { Match } from './match';

/** Clients wait longer before they throw again: what comes sooner at the same player is the same tomato. */
const THROW_GAP_MS = 4000;

interface ThrowAnswer {
  ok: boolean;
  /** Tomatoes that are left. */
  quantity: number;
  message?: string;
}

interface Throw {
  targetId: string;
  at: number;
  answer: ThrowAnswer;
}

interface TableWords extends Record<string, unknown> {
  /** Who says or throws it. */
  userId: string;
}

/** What players say to each other at their tables, and throw at each other. */
export class TableTalk {
  /** By player id, as are the throws. */
  private readonly spokeAt = new Map<string, number>();
  private readonly lastThrows = new Map<string, Throw>();

  constructor(
    private readonly service: Service,
    private readonly onHit: (match: Match, targetId: string) => void,
  ) {}

  /** Drops what the player may not say, or says too soon. */
  say(match: Match, playerId: string, reactionId: unknown): void {
    const { clock, wardrobes } = this.service;
    const reactions = [...GAME_REACTIONS, ...ownReactions(wardrobes.of(playerId))];
    const reaction = reactions.find(({ id }) => id === reactionId);
    const silentForMs = clock.now() - (this.spokeAt.get(playerId) ?? -Infinity);
    if (!reaction || !playsAt(match, playerId) || silentForMs < GAME_EMOJI_COOLDOWN_MS) return;
    this.spokeAt.set(playerId, clock.now());
    const { id: emoji, label } = reaction;
    match.reactions.set(playerId, (match.reactions.get(playerId) ?? new Set()).add(emoji));
    this.tell(match, 'game:emoji', { userId: playerId, emoji, label }, playerId);
  }

  throwTomato(match: Match | null, playerId: string, targetId: unknown): ThrowAnswer {
    const { clock, wardrobes } = this.service;
    const refusal = (message: string) => ({
      ok: false,
      quantity: wardrobes.of(playerId).tomatoes,
      message,
    });
    const target = match?.people().find(({ id }) => id === targetId && id !== playerId);
    if (!match || !target || !playsAt(match, playerId))
      return refusal('Só dá para jogar tomate em quem está na mesa.');

    const last = this.lastThrows.get(playerId);
    if (last?.targetId === target.id && clock.now() - last.at < THROW_GAP_MS) return last.answer;
    const quantity = wardrobes.takeTomato(playerId);
    if (quantity === null) return refusal('Você não tem mais tomates.');
    const answer = { ok: true, quantity };
    this.lastThrows.set(playerId, { targetId: target.id, at: clock.now(), answer });
    this.tell(match, 'game:tomato', { gameId: match.id, userId: playerId, targetId: target.id });
    this.onHit(match, target.id);
    return answer;
  }

  /** Whoever has blocked the one who acts has their peace at the table, too. */
  private tell(match: Match, event: string, payload: TableWords, exceptId?: string): void {
    const { players, social } = this.service;
    for (const { id } of match.people())
      if (id !== exceptId && match.isIn(id) && !social.blocks.has(id, payload.userId))
        players.send(id, event, payload);
  }
}

const playsAt = (match: Match, playerId: string): boolean => match.hasBegun && match.isIn(playerId);
