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

/** Tokens that were given together. */
interface Issue extends TokenPair {
  session: Session;
  accessEndsAt: number;
  refreshEndsAt: number;
  /** What the refresh token was changed for: a second request, or one whose answer got lost, gets the same. */
  next?: Issue;
}

/** In the words in which requests and handshakes are refused. */
type TokenProblem = 'TOKEN_EXPIRED' | 'TOKEN_REVOKED' | 'INVALID_TOKEN';

const newToken = () => randomBytes(32).toString('base64url');

/** Of one session; the rest was asked for by no app. */
const MOST_ISSUES = 20;

const pairOf = ({ accessToken, refreshToken }: Issue): TokenPair => ({ accessToken, refreshToken });

/** Who is signed in. A session lives on through its refresh tokens until it is revoked. */
export class Sessions {
  private readonly byAccess = new Map<string, Issue>();
  private readonly byRefresh = new Map<string, Issue>();
  private readonly bySession = new Map<Session, readonly Issue[]>();
  private nextSweepAt = 0;

  constructor(
    private readonly clock: Clock,
    /** Told of every session that is revoked, once. */
    private readonly onRevoked: (session: Session) => void,
  ) {}

  open(playerId: string): TokenPair {
    return pairOf(this.issue({ playerId, isRevoked: false }));
  }

  check(accessToken: string): Session | TokenProblem {
    const issue = this.byAccess.get(accessToken);
    if (!issue) return 'INVALID_TOKEN';
    return this.problemOf(issue, issue.accessEndsAt) ?? issue.session;
  }

  refresh(refreshToken: string): TokenPair | TokenProblem {
    const issue = this.byRefresh.get(refreshToken);
    if (!issue) return 'INVALID_TOKEN';
    const problem = this.problemOf(issue, issue.refreshEndsAt);
    if (problem) return problem;
    if (!issue.next) {
      issue.refreshEndsAt = Math.min(issue.refreshEndsAt, this.clock.now() + settings.lostReplyMs);
      issue.next = this.issue(issue.session);
    }
    return pairOf(issue.next);
  }

  /** Whose token this is or was; it lets nobody in. */
  find(token: string): Session | undefined {
    return (this.byAccess.get(token) ?? this.byRefresh.get(token))?.session;
  }

  revoke(session: Session): void {
    if (session.isRevoked) return;
    session.isRevoked = true;
    this.onRevoked(session);
  }

  revokeAll(playerId: string): void {
    for (const { session } of this.byRefresh.values())
      if (session.playerId === playerId) this.revoke(session);
  }

  /** Lets the access tokens of a player run out at once; the refresh tokens stay. */
  expireAccess(playerId: string): void {
    for (const issue of this.byAccess.values())
      if (issue.session.playerId === playerId) issue.accessEndsAt = this.clock.now();
  }

  private issue(session: Session): Issue {
    const now = this.clock.now();
    if (now >= this.nextSweepAt) this.forgetOld(now);
    const issue = {
      session,
      accessToken: newToken(),
      refreshToken: newToken(),
      accessEndsAt: now + settings.accessTokenLifeMs,
      refreshEndsAt: now + settings.refreshTokenLifeMs,
    };
    this.byAccess.set(issue.accessToken, issue);
    this.byRefresh.set(issue.refreshToken, issue);
    this.keep(session, [...(this.bySession.get(session) ?? []), issue]);
    return issue;
  }

  private keep(session: Session, issues: readonly Issue[]): void {
    const kept = issues.slice(-MOST_ISSUES);
    for (const { accessToken, refreshToken } of this.bySession.get(session) ?? [])
      if (!kept.some((issue) => issue.accessToken === accessToken)) {
        this.byAccess.delete(accessToken);
        this.byRefresh.delete(refreshToken);
      }
    if (kept.length > 0) this.bySession.set(session, kept);
    else this.bySession.delete(session);
  }

  private forgetOld(now: number): void {
    this.nextSweepAt = now + settings.accessTokenLifeMs;
    for (const [session, issues] of this.bySession)
      this.keep(
        session,
        issues.filter(({ accessEndsAt, refreshEndsAt }) => Math.max(accessEndsAt, refreshEndsAt) > now),
      );
  }

  private problemOf({ session }: Issue, endsAt: number): TokenProblem | null {
    if (session.isRevoked) return 'TOKEN_REVOKED';
    return endsAt > this.clock.now() ? null : 'TOKEN_EXPIRED';
  }
}
