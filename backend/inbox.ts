export interface InboxMessage {
  /** The phone number or e-mail address that it went to. */
  to: string;
  text: string;
  at: number;
}

/** Where texts and e-mails end on one machine: nothing leaves it. */
export class Inbox {
  private readonly messages: InboxMessage[] = [];

  send(message: InboxMessage): void {
    this.messages.unshift(message);
  }

  read(to?: string): readonly InboxMessage[] {
    return to ? this.messages.filter((message) => message.to === to) : this.messages;
  }
}
