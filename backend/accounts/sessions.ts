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
  /** Somebody has come with one of them: the answer that brought them has arrived. */
  isUsed: boolean;
  /** What the refresh token was changed for: a second request, or one whose answer got lost, gets the same. */
  next?: Issue;
  /** When it was, epoch ms. */
  changedAt: number;
}

/** In the words in which requests and handshakes are refused. */
type TokenProblem = 'TOKEN_EXPIRED' | 'TOKEN_REVOKED' | 'INVALID_TOKEN';

const newToken = () => randomBytes(32).toString('base64url');

/** Of one session; the rest was asked for by no app. */
const MOST_ISSUES = 20;

/** An app that never got the answer has nothing else to come back with, be it an hour later. */
const refreshEndOf = ({ refreshEndsAt, next, changedAt }: Issue): number =>
  next?.isUsed ? Math.min(refreshEndsAt, changedAt + settings.lostReplyMs) : refreshEndsAt;

const pairOf = ({ accessToken, refreshToken }: Issue): TokenPair => ({ accessToken, refreshToken });

/** Who is signed in. A session lives on through its refresh tokens until it is revoked. */
export class Sessions {
  private readonly byAccess = new Map<string, Issue>();
  private readonly byRefresh = new Map<string, Issue>();
  private readonly bySession = new Map<Session, readonly Issue[]>();
  /** Oldest first. */
  private readonly byPlayer = new Map<string, readonly Session[]>();
  private nextSweepAt = 0;

  constructor(
    private readonly clock: Clock,
    /** Told of every session that is revoked, once. */
    private readonly onRevoked: (session: Session) => void,
  ) {}

  open(playerId: string): TokenPair {
    const session = { playerId, isRevoked: false };
    // A code that comes again lets in again: those that are over give way first, then the oldest.
    const known = [...(this.byPlayer.get(playerId) ?? [])].sort(
      (one, other) => Number(other.isRevoked) - Number(one.isRevoked),
    );
    for (const surplus of known.splice(0, known.length + 1 - settings.mostSessions)) {
      this.revoke(surplus);
      this.keep(surplus, []);
    }
    this.byPlayer.set(playerId, [...known, session]);
    return pairOf(this.issue(session));
  }

  check(accessToken: string): Session | TokenProblem {
    const issue = this.byAccess.get(accessToken);
    if (!issue) return 'INVALID_TOKEN';
    const problem = this.problemOf(issue, issue.accessEndsAt);
    if (problem) return problem;
    issue.isUsed = true;
    return issue.session;
  }

  refresh(refreshToken: string): TokenPair | TokenProblem {
    const issue = this.byRefresh.get(refreshToken);
    if (!issue) return 'INVALID_TOKEN';
    const problem = this.problemOf(issue, refreshEndOf(issue));
    if (problem) return problem;
    issue.isUsed = true;
    const now = this.clock.now();
    if (!issue.next) Object.assign(issue, { next: this.issue(issue.session), changedAt: now });
    const next = issue.next!;
    if (!next.isUsed) next.accessEndsAt = now + settings.accessTokenLifeMs;
    return pairOf(next);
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
      isUsed: false,
      changedAt: now,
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
        issues.filter((issue) => Math.max(issue.accessEndsAt, refreshEndOf(issue)) > now),
      );
  }

  private problemOf({ session }: Issue, endsAt: number): TokenProblem | null {
    if (session.isRevoked) return 'TOKEN_REVOKED';
    return endsAt > this.clock.now() ? null : 'TOKEN_EXPIRED';
  }
}
