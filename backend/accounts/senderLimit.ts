import type { Clock } from '../clock';
import type { Account } from './accounts';
import { AttemptLimit } from './attemptLimit';

/** Who asks for something that concerns an account, a phone or an address. */
export interface Sender {
  /** Of a device, or of the player who is signed in. */
  id: string;
  /** Has shown before to be the owner. */
  isOwner: boolean;
}

/** Who is not signed in, and asks for what may belong to the account. */
export const visitor = (device: string, account?: Account): Sender => ({
  id: device,
  isOwner: account?.devices.includes(device) ?? false,
});

/** One stranger can pose as many, who together get no more than these. */
const STRANGERS = 3;

/** How often something may be tried, counted for each sender: what strangers use up is not missing to the owner. */
export class SenderLimit {
  private readonly each: AttemptLimit;
  private readonly strangers: AttemptLimit;

  constructor(clock: Clock, { limit, windowMs }: { limit: number; windowMs: number }) {
    this.each = new AttemptLimit(clock, { limit, windowMs });
    this.strangers = new AttemptLimit(clock, { limit: limit * STRANGERS, windowMs });
  }

  take(key: string, { id, isOwner }: Sender): boolean {
    return this.each.take(`${key} ${id}`) && (isOwner || this.strangers.take(key));
  }

  clear(key: string, { id }: Sender): void {
    this.each.clear(`${key} ${id}`);
    this.strangers.clear(key);
  }
}
