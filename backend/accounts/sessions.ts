import { randomBytes } from 'node:crypto';
import type { Clock } from '../clock';
import { settings } from '../settings';

export interface Session {
  id: string;
  playerId: string;
}

export interface TokenPair {
  accessToken: string;
  refreshToken: string;
}

interface Token {
  session: Session;
  expiresAt: number;
}

/** In the words of the refusals: of a request, a refresh or a handshake. */
export type TokenProblem = 'TOKEN_EXPIRED' | 'INVALID_TOKEN';

const newToken = () => randomBytes(32).toString('base64url');

/** Who is signed in. A session lives on through its refresh tokens until it is revoked. */
export class Sessions {
  private readonly accessTokens = new Map<string, Token>();
  private readonly refreshTokens = new Map<string, Token>();

  constructor(private readonly clock: Clock) {}

  open(playerId: string): TokenPair {
    return this.issue({ id: newToken(), playerId });
  }

  check(accessToken: string): Session | TokenProblem {
    return this.read(this.accessTokens, accessToken);
  }

  refresh(refreshToken: string): TokenPair | TokenProblem {
    const session = this.read(this.refreshTokens, refreshToken);
    if (typeof session === 'string') return session;
    const token = this.refreshTokens.get(refreshToken)!;
    token.expiresAt = Math.min(token.expiresAt, this.clock.now() + settings.replacedTokenGraceMs);
    return this.issue(session);
  }

  revoke(session: Session): void {
    for (const tokens of [this.accessTokens, this.refreshTokens])
      for (const [text, token] of tokens) if (token.session.id === session.id) tokens.delete(text);
  }

  revokeAll(playerId: string): void {
    for (const tokens of [this.accessTokens, this.refreshTokens])
      for (const [text, token] of tokens) if (token.session.playerId === playerId) tokens.delete(text);
  }

  /** Lets the access tokens of a player run out at once; the refresh tokens stay. */
  expireAccess(playerId: string): void {
    for (const token of this.accessTokens.values())
      if (token.session.playerId === playerId) token.expiresAt = this.clock.now();
  }

  private issue(session: Session): TokenPair {
    const pair = { accessToken: newToken(), refreshToken: newToken() };
    const now = this.clock.now();
    this.accessTokens.set(pair.accessToken, { session, expiresAt: now + settings.accessTokenLifeMs });
    this.refreshTokens.set(pair.refreshToken, { session, expiresAt: now + settings.refreshTokenLifeMs });
    return pair;
  }

  private read(tokens: Map<string, Token>, text: string): Session | TokenProblem {
    const token = tokens.get(text);
    if (!token) return 'INVALID_TOKEN';
    return token.expiresAt > this.clock.now() ? token.session : 'TOKEN_EXPIRED';
  }
}
