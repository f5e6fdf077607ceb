/*
 * Runs private invites from the link to the end of the match, all in memory. A new invite waits on
 * a timer; when a friend accepts, the timer is dropped and a proposal takes over, whose callbacks
 * move the invite on to matched, cancelled or played. Both maps hold the same object, so a change
 * of status shows at once by token and by host. No status leads back to pending: after an invite
 * has ended, the host gets a new one with a new token.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import { AttemptLimit } from '../accounts/attemptLimit';
import { iso } from '../calendar';
import { ApiError } from '../http/errors';
import type { Service } from '../service';
import { settings } from '../settings';
import { refusalFor } from './refusal';
import type { Wish } from './wish';

interface Challenge {
  token: string;
  hostId: string;
  /**
   * PENDING also covers an invite that a friend has accepted and the host has yet to confirm; a
   * set guestId tells the two apart.
   */
  status: 'PENDING' | 'MATCHED' | 'CANCELLED' | 'EXPIRED' | 'PLAYED';
  /** Epoch ms. */
  expiresAt: number;
  /**
   * Runs only until somebody accepts; from then on the proposal has its own deadline.
   */
  timer: unknown;
  /** Who has accepted. */
  guestId?: string;
  /** The match that the host then has to confirm. */
  gameId?: string;
}

/**
 * Used for the checks as well as the proposal, so players are judged by the very game they will
 * get.
 */
const WISH: Wish = { mode: 'INDIVIDUAL_1V1', betAmount: 0, allowPieceDraw: false };

/**
 * PENDING and MATCHED have no entry, which is how they pass the lookup. The errors are made once
 * and thrown repeatedly, so their stack traces point here and not to the throw.
 */
const ENDED: Partial<Record<Challenge['status'], ApiError>> = {
  CANCELLED: new ApiError(410, 'CANCELLED', 'Este convite foi cancelado.'),
  EXPIRED: new ApiError(410, 'EXPIRED', 'Este convite expirou.'),
  PLAYED: new ApiError(404, 'NOT_FOUND', 'A partida deste convite já terminou.'),
};
const UNKNOWN = new ApiError(404, 'INVALID', 'Este convite não existe ou é inválido.');
const OCCUPIED = new ApiError(409, 'OCCUPIED', 'Este convite já foi aceito por outra pessoa.');
const OWN = new ApiError(409, 'SELF', 'Você não pode aceitar o próprio convite.');
const GUEST_BUSY = new ApiError(409, 'ALREADY_BUSY', 'Você já está em uma fila ou partida.');
const HOST_BUSY = new ApiError(
  409,
  'HOST_BUSY',
  'Quem convidou você não pode jogar agora. Tente de novo daqui a pouco.',
);
const HURRIED = new ApiError(
  429,
  'INVITE_RATE_LIMIT',
  'Foram muitos convites seguidos. Aguarde alguns minutos e tente de novo.',
);
const STARTED = new ApiError(409, 'ALREADY_STARTED', 'A partida já começou.');

/** Invites to a private match for nothing. Whoever has the link may accept, and the host then confirms. */
export class Challenges {
  /** Those that are over too: a friend may still come with the link. */
  private readonly byToken = new Map<string, Challenge>();
  /** The last one of each. */
  private readonly byHost = new Map<string, Challenge>();

  private readonly pace: AttemptLimit;

  constructor(private readonly service: Service) {
    this.pace = new AttemptLimit(service.clock, settings.invites);
  }

  /** A player has one open invite, and gets it again. */
  create(hostId: string) {
    const refusal = refusalFor(this.service, hostId, WISH);
    if (refusal) throw new ApiError(409, refusal.code, refusal.message);
    const { clock } = this.service;
    // The limit is asked only if a new invite is needed, so fetching the open one again uses up
    // nothing.
    if (!this.openOf(hostId) && !this.pace.take(hostId)) throw HURRIED;
    // The 24 random bytes become 32 characters of base64url, with no padding. The timer's callback
    // names the constant being assigned, which works because it runs later.
    const challenge: Challenge = this.openOf(hostId) ?? {
      token: randomBytes(24).toString('base64url'),
      hostId,
      status: 'PENDING',
      expiresAt: clock.now() + settings.challengeLifeMs,
      timer: clock.setTimer(() => this.expire(challenge), settings.challengeLifeMs),
    };
    this.byToken.set(challenge.token, challenge);
    // Replaces the host's earlier invite, which stays reachable by its token.
    this.byHost.set(hostId, challenge);
    return this.view(challenge, hostId);
  }

  /** The player's open invite. */
  mine(hostId: string) {
    const challenge = this.openOf(hostId);
    return challenge ? this.view(challenge, hostId) : null;
  }

  /** For whoever has the link. */
  read(playerId: string, token: string) {
    return this.view(this.find(playerId, token), playerId);
  }

  accept(guestId: string, token: string) {
    const challenge = this.find(guestId, token);
    // The same guest coming again, even after the match has begun, skips the checks and just gets
    // the view. Otherwise the second call would be refused as OCCUPIED.
    if (challenge.guestId !== guestId) {
      const hindrance = this.hindrance(challenge, guestId);
      if (hindrance) throw hindrance;
      this.propose(challenge, guestId);
    }
    return this.view(challenge, guestId);
  }

  /** What has ended already is cancelled as well as it can be. */
  cancel(hostId: string, token: string): void {
    const challenge = this.byToken.get(token);
    // An unknown token gives undefined here and fails the same comparison as a foreign host, so
    // both get one answer whatever the status.
    if (challenge?.hostId !== hostId) throw UNKNOWN;
    if (challenge.status === 'MATCHED') throw STARTED;
    if (challenge.status !== 'PENDING') return;
    // With a proposal under way, declining it leads back to the ending of the invite through its
    // callback. Ending the invite alone would leave the proposal standing.
    if (challenge.gameId) this.service.proposals.decline(hostId, challenge.gameId);
    else this.end(challenge, 'cancelled');
  }

  private openOf(playerId: string): Challenge | undefined {
    const last = this.byHost.get(playerId);
    return last?.status === 'PENDING' ? last : undefined;
  }

  private find(playerId: string, token: string): Challenge {
    const challenge = this.byToken.get(token);
    if (!challenge) throw UNKNOWN;
    const { status, hostId, guestId } = challenge;
    // The end is looked at before the guest, so a latecomer learns that the invite is over and not
    // that it was taken.
    const ended = ENDED[status];
    if (ended) throw ended;
    if (guestId && ![hostId, guestId].includes(playerId)) throw OCCUPIED;
    return challenge;
  }

  /**
   * The first hindrance found is the answer, and the guest's own come before the host's. A guest
   * may not be searching, while a host may: only a refusal of the host counts.
   */
  private hindrance({ hostId, guestId }: Challenge, playerId: string): ApiError | null {
    const { queue } = this.service;
    if (playerId === hostId) return OWN;
    if (guestId) return OCCUPIED;
    const isSearching = queue.searches().some((search) => search.playerId === playerId);
    if (isSearching || this.service.gameOf(playerId)) return GUEST_BUSY;
    const refusal = refusalFor(this.service, playerId, WISH);
    if (refusal) return new ApiError(409, refusal.code, refusal.message);
    // The guest hears only that the host is busy, not the host's actual refusal. Without a refusal
    // the expression is null.
    return refusalFor(this.service, hostId, WISH) && HOST_BUSY;
  }

  private propose(challenge: Challenge, guestId: string): void {
    const { clock, players, proposals } = this.service;
    const { hostId } = challenge;
    // Left running, the timer could mark the invite as expired while the host is still deciding.
    clock.clearTimer(challenge.timer);
    // Chosen here and not by the proposal, so that the host's update can already name the match.
    // Guest and id must be set before the view is built and before any callback can run.
    const gameId = randomUUID();
    Object.assign(challenge, { guestId, gameId });
    players.send(hostId, 'challenge:updated', this.view(challenge, hostId));
    proposals.propose({
      ...WISH,
      id: gameId,
      players: [hostId, guestId],
      owner: { marks: { isPrivate: true }, onEnded: () => (challenge.status = 'PLAYED') },
      accepted: [guestId],
      onCancelled: (reason) => this.end(challenge, reason),
      onStarted: () => {
        // Set before the views are built, so that both players are sent MATCHED. From here on the
        // invite can no longer be cancelled.
        challenge.status = 'MATCHED';
        for (const id of [hostId, guestId]) players.send(id, 'challenge:matched', this.view(challenge, id));
      },
    });
  }

  /**
   * Reached only while nobody has accepted, so the host is the only one to tell.
   */
  private expire(challenge: Challenge): void {
    challenge.status = 'EXPIRED';
    this.service.players.send(challenge.hostId, 'challenge:expired', { token: challenge.token });
  }

  private end(challenge: Challenge, reason: string): void {
    const { clock, players } = this.service;
    const { hostId, guestId, token, timer } = challenge;
    clock.clearTimer(timer);
    challenge.status = 'CANCELLED';
    // Without a guest only the host is told.
    for (const id of [hostId, guestId]) if (id) players.send(id, 'challenge:cancelled', { token, reason });
  }

  private nameOf(playerId: string): string {
    return this.service.accounts.find(playerId)?.nickname ?? '';
  }

  /** As one of the players sees it. */
  private view({ token, hostId, status, expiresAt, guestId, gameId }: Challenge, viewerId: string) {
    const { clock, links } = this.service;
    return {
      token,
      inviteUrl: `${links.webOrigin}/convite/${token}`,
      expiresAt: iso(expiresAt),
      remainingMs: Math.max(0, expiresAt - clock.now()),
      status,
      guestAccepted: guestId !== undefined,
      isCreator: viewerId === hostId,
      isGuest: viewerId === guestId,
      creatorNickname: this.nameOf(hostId),
      gameId,
    };
  }
}
