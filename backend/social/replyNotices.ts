import { randomUUID } from 'node:crypto';
import { AttemptLimit } from '../accounts/attemptLimit';
import type { Service } from '../service';
import { settings } from '../settings';
import { excerptOf, type Words } from './words';

interface Notice {
  id: string;
  kind: 'CHAT' | 'WALL';
  answer: Words;
}

/** Whoever was away for long hears of the last ones. */
const KEPT = 20;

/** Tells players that somebody has answered them, until they have seen it. */
export class ReplyNotices {
  /** By player, oldest first. */
  private readonly unseen = new Map<string, Notice[]>();

  private readonly pace: AttemptLimit;

  constructor(private readonly service: Pick<Service, 'clock' | 'matches' | 'players' | 'social'>) {
    this.pace = new AttemptLimit(service.clock, settings.social.replyNotices);
  }

  add(playerId: string | null, kind: Notice['kind'], answer: Words): void {
    const { matches, players, social } = this.service;
    if (playerId === null || playerId === answer.authorId || matches.isOfTheHouse(playerId)) return;
    if (!social.authors.sees(playerId, answer)) return;
    // Each is a dialog to close: whoever answers twenty times in a row is told of once.
    const isTold = this.of(playerId).some(
      (told) =>
        told.kind === kind &&
        told.answer.authorId === answer.authorId &&
        social.authors.sees(playerId, told.answer),
    );
    if (isTold || !this.pace.take(`${playerId} ${kind} ${answer.authorId}`)) return;
    const notice = { id: randomUUID(), kind, answer };
    this.unseen.set(playerId, [...this.of(playerId), notice].slice(-KEPT));
    players.send(playerId, 'social:reply:notice', this.view(notice));
  }

  list(playerId: string) {
    const { authors } = this.service.social;
    return this.of(playerId)
      .filter(({ answer }) => authors.sees(playerId, answer))
      .map((notice) => this.view(notice));
  }

  /** The player's other devices show it too. */
  noteSeen(playerId: string, id: string): void {
    this.drop(playerId, (notice) => notice.id === id);
  }

  /** It was taken down. */
  withdraw(answer: Words): void {
    for (const playerId of this.unseen.keys()) this.drop(playerId, (notice) => notice.answer === answer);
  }

  private drop(playerId: string, isOver: (notice: Notice) => boolean): void {
    const notices = this.of(playerId);
    const left = notices.filter((notice) => !isOver(notice));
    if (left.length === notices.length) return;
    this.unseen.set(playerId, left);
    this.service.players.send(playerId, 'social:reply:changed', {});
  }

  private of(playerId: string): readonly Notice[] {
    return this.unseen.get(playerId) ?? [];
  }

  private view({ id, kind, answer }: Notice) {
    const actorName = this.service.social.authors.nameOf(answer.authorId);
    return { id, kind, actorName, excerpt: excerptOf(answer.text) };
  }
}
