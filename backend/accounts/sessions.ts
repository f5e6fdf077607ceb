import { randomBytes } from 'node:crypto';
import type { Clock } from '../clock';
import { settings } from '../settings';

export interface Session {
  playerId: string;
  isRevoked: boolean;
}

export interface TokenPair {
  accessToken: string;
  refreshToken: string;
}

interface Token {
  session: Session;
  expiresAt: number;
}

/** In the words in which requests and handshakes are refused. */
type TokenProblem = 'TOKEN_EXPIRED' | 'TOKEN_REVOKED' | 'INVALID_TOKEN';

const newToken = () => randomBytes(32).toString('base64url');

/** Who is signed in. A session lives on through its refresh tokens until it is revoked. */
export class Sessions {
  private readonly accessTokens = new Map<string, Token>();
  private readonly refreshTokens = new Map<string, Token>();

  constructor(
    private readonly clock: Clock,
    /** Told of every session that is revoked, once. */
    private readonly onRevoked: (session: Session) => void,
  ) {}

  open(playerId: string): TokenPair {
    return this.issue({ playerId, isRevoked: false });
  }

  check(accessToken: string): Session | TokenProblem {
    const token = this.judge(this.accessTokens.get(accessToken));
    return typeof token === 'string' ? token : token.session;
  }

  refresh(refreshToken: string): TokenPair | TokenProblem {
    const token = this.judge(this.refreshTokens.get(refreshToken));
    if (typeof token === 'string') return token;
    token.expiresAt = Math.min(token.expiresAt, this.clock.now() + settings.lostReplyMs);
    return this.issue(token.session);
  }

  /** Whose token this is or was; it lets nobody in. */
  find(token: string): Session | undefined {
    return (this.accessTokens.get(token) ?? this.refreshTokens.get(token))?.session;
  }

  revoke(session: Session): void {
    if (session.isRevoked) return;
    session.isRevoked = true;
    this.onRevoked(session);
  }

  revokeAll(playerId: string): void {
    for (const { session } of this.refreshTokens.values())
      if (session.playerId === playerId) this.revoke(session);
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

  private judge(token: Token | undefined): Token | TokenProblem {
    if (!token) return 'INVALID_TOKEN';
    if (token.session.isRevoked) return 'TOKEN_REVOKED';
    return token.expiresAt > this.clock.now() ? token : 'TOKEN_EXPIRED';
  }
}
