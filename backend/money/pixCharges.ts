import { randomUUID } from 'node:crypto';
import type { PixState } from '../../src/wallet/deposit/pixDeposit';
import type { Clock } from '../clock';
import { settings } from '../settings';
import { chargeCode } from './pixCode';

export interface PixCharge {
  id: string;
  cents: number;
  /** For the app of the player's bank. */
  code: string;
  createdAt: number;
  expiresAt: number;
  status: PixState;
  /** When it was paid, cancelled or too old. */
  endedAt?: number;
  /** Cancelled because nobody paid in time. */
  hasExpired: boolean;
}

/** What players are asked to pay by Pix, each with one open charge at a time, and what else stands on a charge. */
export class PixCharges<Extras extends object> {
  private readonly byPlayer = new Map<string, (PixCharge & Extras)[]>();

  constructor(private readonly clock: Clock) {}

  /** Newest first. */
  of(playerId: string): readonly (PixCharge & Extras)[] {
    return this.byPlayer.get(playerId) ?? [];
  }

  open(playerId: string): (PixCharge & Extras) | undefined {
    return this.of(playerId).find(({ status }) => status === 'PENDING');
  }

  add(playerId: string, cents: number, extras: Extras): PixCharge & Extras {
    const id = randomUUID();
    const createdAt = this.clock.now();
    const { chargeLifeMs } = settings.deposits;
    const charge = {
      id,
      cents,
      code: chargeCode(id, cents),
      createdAt,
      expiresAt: createdAt + chargeLifeMs,
      status: 'PENDING' as const,
      hasExpired: false,
      ...extras,
    };
    this.byPlayer.set(playerId, [charge, ...this.of(playerId)]);
    this.clock.setTimer(() => {
      if (this.open(playerId)?.id === id) this.expire(playerId);
    }, chargeLifeMs);
    return charge;
  }

  /** Nothing happens when no charge is open any more: the bank refuses the payment. */
  end(playerId: string, status: PixCharge['status']): (PixCharge & Extras) | undefined {
    const charge = this.open(playerId);
    return charge && Object.assign(charge, { status, endedAt: this.clock.now() });
  }

  expire(playerId: string): void {
    const charge = this.end(playerId, 'CANCELLED');
    if (charge) charge.hasExpired = true;
  }
}
