import { randomUUID } from 'node:crypto';
import { SUPPORT_EMAIL } from '../../src/utils/buildSettings';
import type { Service } from '../service';

interface SupportMessage {
  id: string;
  subject: string;
  message: string;
  reply: string | null;
  status: 'OPEN' | 'ANSWERED';
}

/** What members ask, and what they are answered. */
export class VipSupport {
  /** By player, the newest first. */
  private readonly byPlayer = new Map<string, SupportMessage[]>();

  constructor(private readonly service: Pick<Service, 'accounts' | 'inbox'>) {}

  of(playerId: string): readonly SupportMessage[] {
    return this.byPlayer.get(playerId) ?? [];
  }

  /** The oldest that waits for an answer. */
  open(playerId: string): SupportMessage | undefined {
    return this.of(playerId).findLast(({ status }) => status === 'OPEN');
  }

  ask(playerId: string, subject: string, message: string): void {
    const question: SupportMessage = { id: randomUUID(), subject, message, reply: null, status: 'OPEN' };
    this.byPlayer.set(playerId, [question, ...this.of(playerId)]);
    const { accounts, inbox } = this.service;
    inbox.send(SUPPORT_EMAIL, `${accounts.find(playerId)?.nickname}, VIP: ${subject}. ${message}`);
  }

  /** Some are answered by e-mail: then the app has no reply to show. */
  answer(playerId: string, reply: string | null): void {
    const question = this.open(playerId);
    if (question) Object.assign(question, { reply, status: 'ANSWERED' });
  }
}
