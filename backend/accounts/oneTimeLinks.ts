import { randomBytes } from 'node:crypto';
import type { Clock } from '../clock';

interface IssuedLink<Content> {
  content: Content;
  expiresAt: number;
  isUsed: boolean;
}

/** Secrets that travel in links and between two requests, with what they stand for. */
export class OneTimeLinks<Content> {
  private readonly issued = new Map<string, IssuedLink<Content>>();

  constructor(private readonly clock: Clock) {}

  issue(content: Content, lifeMs: number): string {
    const token = randomBytes(24).toString('base64url');
    this.issued.set(token, { content, expiresAt: this.clock.now() + lifeMs, isUsed: false });
    return token;
  }

  /** What the token stands for, used up or not; nothing once it has run out. */
  peek(token: string): Content | undefined {
    const link = this.issued.get(token);
    return link && link.expiresAt > this.clock.now() ? link.content : undefined;
  }

  /** Takes the token. "used" is told apart from "expired": the player may have opened the link twice. */
  use(token: string): Content | 'used' | 'expired' {
    const link = this.issued.get(token);
    if (link?.isUsed) return 'used';
    const content = this.peek(token);
    if (!link || content === undefined) return 'expired';
    link.isUsed = true;
    return content;
  }
}
