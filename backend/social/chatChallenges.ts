import { randomUUID } from 'node:crypto';
import type { GameMode } from '../../src/utils/gameModes';
import { AttemptLimit } from '../accounts/attemptLimit';
import { ApiError } from '../http/errors';
import { isProtectedFrom, refusalFor, type Refusal } from '../matchmaking/refusal';
import { reais, toCents } from '../money/reais';
import { prizePoolCents } from '../money/stakes';
import type { Service } from '../service';
import { settings } from '../settings';

interface ChatChallenge {
  id: string;
  fromId: string;
  toId: string;
  mode: GameMode;
  /** Reais. */
  betAmount: number;
  /** FAILED: both were willing, and no match came of it. */
  status: 'PENDING' | 'ACCEPTED' | 'STARTED' | 'DECLINED' | 'EXPIRED' | 'CANCELLED' | 'FAILED';
  /** Kept from a player who does not play for so much at the moment. To its sender it is like any without an answer. */
  isUnseen: boolean;
  expiresAt: number;
  timer: unknown;
  /** The match that both have to confirm. */
  gameId?: string;
}

/** As clients send it. */
export interface ChallengeRequest {
  toId: string;
  mode: GameMode;
  betAmount: number;
}

/** Who asks, and may be searching for a match that has to give way. */
export interface Challenger {
  id: string;
  leaveQueue?: boolean;
}

const CHANGED = 'social:challenge:changed';

const prizeOf = (betAmount: number): number => reais(prizePoolCents(toCents(betAmount), 2));

const conflict = (code: string, message: string) => new ApiError(409, code, message);

const gone = () => new ApiError(404, 'CHALLENGE_GONE', 'Este desafio não está mais de pé.');
const FROM_BUSY = 'Quem desafiou você não pode jogar agora. Tente de novo daqui a pouco.';

/** One player of the chat asks another to a table. What both agree on is confirmed as any other match. */
export class ChatChallenges {
  /** By who has sent it, the last one. */
  private readonly sent = new Map<string, ChatChallenge>();
  private readonly notReceiving = new Set<string>();
  private readonly pace: AttemptLimit;
  /** By who has asked, and who has said no. */
  private readonly refusals: AttemptLimit;
  /** By both. Each has opened a dialog before the other, and shut it before there was an answer. */
  private readonly takenBack: AttemptLimit;

  constructor(private readonly service: Service) {
    this.pace = new AttemptLimit(service.clock, settings.chatChallenges.pace);
    this.refusals = new AttemptLimit(service.clock, settings.chatChallenges.afterRefusal);
    this.takenBack = new AttemptLimit(service.clock, settings.chatChallenges.takenBack);
  }

  config(playerId: string) {
    const { modes, lifeMs } = settings.chatChallenges;
    const paid = settings.stakes.filter((stake) => stake > 0);
    return {
      enabled: true,
      receiving: !this.notReceiving.has(playerId),
      modes,
      bets: settings.stakes,
      prizes: Object.fromEntries(paid.map((stake) => [String(stake), prizeOf(stake)])),
      ttlSec: lifeMs / 1000,
    };
  }

  list(playerId: string) {
    const last = this.sent.get(playerId);
    const isShown = last && this.service.social.authors.isThere(playerId, last.toId);
    return {
      incoming: this.incoming(playerId).flatMap((challenge) =>
        challenge.isUnseen ? [] : this.view(challenge),
      ),
      outgoing: isShown ? this.view(last) : null,
    };
  }

  setReceiving(playerId: string, isReceiving: boolean): void {
    if (isReceiving) this.notReceiving.delete(playerId);
    else this.notReceiving.add(playerId);
    if (!isReceiving) for (const challenge of this.incoming(playerId)) this.end(challenge, 'DECLINED');
  }

  /** The same one that comes again, since its answer was lost, changes nothing. */
  send(sender: Challenger, { toId, mode, betAmount }: ChallengeRequest): void {
    const { clock, social } = this.service;
    const open = this.sent.get(sender.id);
    if (open?.status === 'PENDING') {
      if (open.toId === toId && open.mode === mode && open.betAmount === betAmount) return;
      throw conflict(
        'CHALLENGE_OPEN',
        'Você já tem um desafio esperando resposta. Cancele para enviar outro.',
      );
    }
    if (toId === sender.id || !social.authors.isThere(sender.id, toId))
      throw new ApiError(404, 'PLAYER_UNKNOWN', 'Esta conta não está mais disponível.');
    // Nobody learns who has blocked them.
    if (
      this.notReceiving.has(toId) ||
      social.blocks.has(toId, sender.id) ||
      this.refusals.isSpent(`${sender.id} ${toId}`)
    )
      throw conflict('NOT_RECEIVING', 'Esta pessoa não está recebendo desafios agora.');
    if (betAmount > 0 && this.service.walkovers.keepApart(sender.id, toId))
      throw conflict(
        'TOO_MANY_WALKOVERS',
        'Vocês já deixaram três partidas valendo dinheiro hoje. Joguem grátis ou tentem amanhã.',
      );
    this.refuseHindered(sender.id, mode, betAmount);
    const leaveQueue = this.wayOutOfQueue(sender);
    if (this.takenBack.isSpent(`${sender.id} ${toId}`) || !this.pace.take(sender.id))
      throw new ApiError(
        429,
        'CHALLENGE_RATE_LIMIT',
        'Foram muitos desafios de uma vez. Espere alguns minutos.',
      );
    leaveQueue();

    const { lifeMs } = settings.chatChallenges;
    const challenge: ChatChallenge = {
      id: randomUUID(),
      fromId: sender.id,
      toId,
      mode,
      betAmount,
      status: 'PENDING',
      isUnseen: isProtectedFrom(this.service, toId, betAmount),
      expiresAt: clock.now() + lifeMs,
      timer: clock.setTimer(() => this.end(challenge, 'EXPIRED'), lifeMs),
    };
    this.sent.set(sender.id, challenge);
    this.tell(challenge);
    this.awaitHouse(challenge);
  }

  accept(player: Challenger, id: string): void {
    const challenge = this.find(id, ({ toId }) => toId === player.id);
    if (challenge.status === 'ACCEPTED' || challenge.status === 'STARTED') return;
    if (challenge.status !== 'PENDING') throw gone();
    this.refuseHindered(player.id, challenge.mode, challenge.betAmount);
    this.wayOutOfQueue(player)();
    if (!this.propose(challenge)) throw conflict('CHALLENGER_BUSY', FROM_BUSY);
  }

  decline(playerId: string, id: string): void {
    const challenge = this.find(id, ({ toId }) => toId === playerId);
    if (challenge.status === 'PENDING') this.callOff(challenge, playerId);
    else if (challenge.status !== 'DECLINED') throw gone();
  }

  cancel(playerId: string, id: string): void {
    const challenge = this.find(id, ({ fromId }) => fromId === playerId);
    if (challenge.status === 'PENDING') this.takenBack.take(`${playerId} ${challenge.toId}`);
    this.callOff(challenge, playerId);
  }

  /** A match has begun: whoever has asked for another one plays already. */
  noteMatch(playerIds: readonly string[]): void {
    for (const playerId of playerIds) {
      const challenge = this.sent.get(playerId);
      if (challenge?.status === 'PENDING') this.end(challenge, 'CANCELLED');
    }
  }

  /** Whatever stands between the player and others, or one of them, has come to nothing. */
  leave(playerId: string, otherId?: string): void {
    for (const challenge of this.sent.values()) {
      const pair = [challenge.fromId, challenge.toId];
      if (pair.includes(playerId) && (!otherId || pair.includes(otherId))) this.callOff(challenge, playerId);
    }
  }

  /** The player has begun a pause, or set a limit, and neither asks for what goes beyond it any more nor is asked. */
  review(playerId: string): void {
    const isBeyond = ({ status, betAmount }: ChatChallenge) =>
      status === 'PENDING' && isProtectedFrom(this.service, playerId, betAmount);
    const own = this.sent.get(playerId);
    if (own && isBeyond(own)) this.callOff(own, playerId);
    for (const challenge of this.incoming(playerId).filter(isBeyond)) {
      challenge.isUnseen = true;
      this.service.players.send(playerId, CHANGED, {});
    }
  }

  private callOff(challenge: ChatChallenge, playerId: string): void {
    const { status, fromId, gameId } = challenge;
    if (status === 'ACCEPTED') this.service.proposals.decline(playerId, gameId);
    if (status !== 'PENDING') return;
    if (playerId === fromId) return this.end(challenge, 'CANCELLED');
    // Whatever the reason was: it looks like any other refusal, and has the same consequence.
    this.refusals.take(`${fromId} ${playerId}`);
    this.end(challenge, 'DECLINED');
  }

  private incoming(playerId: string): ChatChallenge[] {
    return [...this.sent.values()].filter(({ toId, status }) => toId === playerId && status === 'PENDING');
  }

  private find(id: string, isOwn: (challenge: ChatChallenge) => boolean): ChatChallenge {
    const challenge = [...this.sent.values()].find((known) => known.id === id);
    if (!challenge || !isOwn(challenge)) throw gone();
    return challenge;
  }

  private hindrance(playerId: string, mode: GameMode, betAmount: number): Refusal | null {
    const wish = { mode, betAmount, allowPieceDraw: false };
    return refusalFor(this.service, playerId, wish, { isWithoutBonus: true });
  }

  private refuseHindered(playerId: string, mode: GameMode, betAmount: number): void {
    const refusal = this.hindrance(playerId, mode, betAmount);
    if (refusal) throw conflict(refusal.code, refusal.message);
  }

  /** Throws for who has not agreed to it. A challenge that is refused after all costs no place. */
  private wayOutOfQueue({ id, leaveQueue }: Challenger): () => void {
    const { queue } = this.service;
    if (!queue.searches().some(({ playerId }) => playerId === id)) return () => undefined;
    if (!leaveQueue) throw conflict('QUEUE_ACTIVE', 'Você está procurando partida. Saia da fila primeiro.');
    // The device that asks hears of it too: the answer may get lost, and it would go on searching in vain.
    return () => queue.leaveFrom(id);
  }

  /** House players like to be asked. */
  private awaitHouse(challenge: ChatChallenge): void {
    const { matches, queue } = this.service;
    if (matches.isOfTheHouse(challenge.toId) && queue.isHouseHere)
      matches.housePlayers.think(() => {
        if (challenge.status === 'PENDING') this.propose(challenge);
      });
  }

  /** False when who has sent it is busy by now. */
  private propose(challenge: ChatChallenge): boolean {
    const { clock, proposals } = this.service;
    const { fromId, toId, mode, betAmount } = challenge;
    if (this.hindrance(fromId, mode, betAmount)) {
      this.end(challenge, 'FAILED');
      return false;
    }
    clock.clearTimer(challenge.timer);
    challenge.gameId = randomUUID();
    challenge.status = 'ACCEPTED';
    proposals.propose({
      id: challenge.gameId,
      mode,
      betAmount,
      players: [fromId, toId],
      owner: { marks: { socialChallenge: true } },
      onStarted: () => this.end(challenge, 'STARTED'),
      onCancelled: () => this.end(challenge, 'FAILED'),
    });
    this.tell(challenge);
    return true;
  }

  private end(challenge: ChatChallenge, status: ChatChallenge['status']): void {
    this.service.clock.clearTimer(challenge.timer);
    challenge.status = status;
    this.tell(challenge);
  }

  private tell({ fromId, toId, isUnseen }: ChatChallenge): void {
    for (const id of isUnseen ? [fromId] : [fromId, toId]) this.service.players.send(id, CHANGED, {});
  }

  private view({ id, fromId, toId, mode, betAmount, status, expiresAt }: ChatChallenge) {
    const { clock, social } = this.service;
    const [from, to] = [fromId, toId].map((playerId) => {
      const { name = '', avatar = '' } = social.authors.record(playerId) ?? {};
      return { id: playerId, name, avatar };
    });
    const remainingMs = Math.max(0, expiresAt - clock.now());
    return { id, from, to, mode, betAmount, prizeAmount: prizeOf(betAmount), status, remainingMs };
  }
}
