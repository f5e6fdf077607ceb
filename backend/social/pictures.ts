import { randomUUID } from 'node:crypto';
import type { Account } from '../accounts/accounts';
import { shutOut } from '../accounts/shutOut';
import type { Service } from '../service';

interface Picture {
  ownerId: string;
  /** WebP. */
  bytes: Buffer;
  expiresAt: number;
}

const FOLDER = '/social/moments/pictures/';

const isIn = (account: Account | undefined): boolean => account !== undefined && !shutOut(account);

/** Pictures by addresses that nobody can guess: image views send no token. */
export class Pictures {
  private readonly byUrl = new Map<string, Picture>();

  constructor(private readonly service: Pick<Service, 'accounts' | 'clock'>) {}

  /** Gives the address. */
  add(picture: Picture): string {
    const now = this.service.clock.now();
    for (const [url, { expiresAt }] of this.byUrl) if (expiresAt <= now) this.byUrl.delete(url);
    const url = `${FOLDER}${randomUUID()}`;
    this.byUrl.set(url, picture);
    return url;
  }

  /** The same picture under another address, which ends at its own time. */
  copy(url: string, expiresAt: number): string {
    return this.add({ ...this.byUrl.get(url)!, expiresAt });
  }

  remove(url: string): void {
    this.byUrl.delete(url);
  }

  read(id: string): Buffer | null {
    const picture = this.byUrl.get(`${FOLDER}${id}`);
    const { accounts, clock } = this.service;
    if (!picture || picture.expiresAt <= clock.now() || !isIn(accounts.find(picture.ownerId))) return null;
    return picture.bytes;
  }
}
