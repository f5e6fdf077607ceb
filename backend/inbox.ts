import type { Clock } from './clock';

export interface InboxMessage {
  /** The phone number or e-mail address that it went to, or the player who is called on their devices. */
  to: string;
  text: string;
  at: number;
  /** Of a notification: the page of the app that a tap opens. */
  page?: string;
}

/** Where texts and e-mails end on one machine: nothing leaves it. Notifications can be seen here as well. */
export class Inbox {
  private readonly messages: InboxMessage[] = [];

  constructor(private readonly clock: Clock) {}

  send(to: string, text: string, page?: string): void {
    this.messages.unshift({ to, text, at: this.clock.now(), page });
  }

  /** The newest first. */
  read(to?: string): readonly InboxMessage[] {
    return to ? this.messages.filter((message) => message.to === to) : this.messages;
  }
}
