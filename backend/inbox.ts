import type { Clock } from './clock';

export interface InboxMessage {
  /** The phone number or e-mail address that it went to. */
  to: string;
  text: string;
  at: number;
}

/** Where texts and e-mails end on one machine: nothing leaves it. */
export class Inbox {
  private readonly messages: InboxMessage[] = [];

  constructor(private readonly clock: Clock) {}

  send(to: string, text: string): void {
    this.messages.unshift({ to, text, at: this.clock.now() });
  }

  /** The newest first. */
  read(to?: string): readonly InboxMessage[] {
    return to ? this.messages.filter((message) => message.to === to) : this.messages;
  }
}
