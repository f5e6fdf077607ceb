import { randomUUID } from 'node:crypto';
import { iso } from '../calendar';
import type {
  AgreementQuote,
  AgreementStatus,
  AgreementView,
} from '../../src/table/session/agreement/agreement';
import type { Shares } from '../money/stakes';
import { settings } from '../settings';
import { agreementCents } from './agreementCents';
import type { Match } from './match';
import type { MatchEvents, MatchSetup } from './matchSetup';

/** How long both still read what has become of an offer. */
const OUTCOME_MS = 4000;

interface Offer {
  id: string;
  proposerId: string;
  status: AgreementStatus;
  /** They are paid as they were offered. */
  shares: Shares;
  /** Epoch ms. */
  expiresAt: number;
}

interface AgreementAnswer {
  ok: boolean;
  code?: 'NOT_AVAILABLE' | 'STALE_QUOTE' | 'OFFER_GONE';
  view?: AgreementView;
}

/** Lets two people end their match before it is decided. One offer at a time, and it lives no longer than the round. */
export class Agreement {
  private offer: Offer | null = null;
  /** The round of each player's last proposal: a second one in it would only press the other. */
  private readonly proposedIn = new Map<string, number>();
  private timer: unknown = null;

  constructor(
    private readonly match: Match,
    private readonly setup: MatchSetup,
    private readonly events: MatchEvents,
  ) {}

  sync(playerId: string): { view: AgreementView | null; canPropose: boolean } {
    return {
      view: this.offer && this.viewOf(this.offer, playerId),
      canPropose: this.mayPropose(playerId),
    };
  }

  quote(playerId: string): { ok: boolean; quote?: AgreementQuote } {
    if (!this.mayPropose(playerId)) return { ok: false };
    const terms = this.termsOf(this.shares(), playerId);
    return { ok: true, quote: { gameId: this.match.id, quoteId: this.quoteId(), ...terms } };
  }

  propose(playerId: string, quoteId: unknown): AgreementAnswer {
    const { match, offer } = this;
    if (quoteId !== this.quoteId()) return { ok: false, code: 'STALE_QUOTE' };
    if (offer?.status === 'PENDING') {
      // Both want the same, for the same shares.
      if (offer.proposerId !== playerId) return this.answer(playerId, offer.id, 'ACCEPTED');
      return { ok: true, view: this.viewOf(offer, playerId) };
    }
    if (!this.mayPropose(playerId)) return { ok: false, code: 'NOT_AVAILABLE' };

    const made: Offer = {
      id: randomUUID(),
      proposerId: playerId,
      status: 'PENDING',
      shares: this.shares(),
      expiresAt: match.now() + settings.agreementOfferMs,
    };
    this.offer = made;
    this.proposedIn.set(playerId, match.roundNumber);
    this.timer = this.setup.clock.setTimer(() => this.close(made, 'EXPIRED'), settings.agreementOfferMs);
    this.show(made);
    for (const { id } of match.people()) if (id !== playerId) this.events.onOffer(id);
    return { ok: true, view: this.viewOf(made, playerId) };
  }

  /** Who has proposed can only cancel; the other one accepts or declines. */
  answer(playerId: string, offerId: unknown, wanted: 'ACCEPTED' | 'DECLINED' | 'CANCELLED'): AgreementAnswer {
    const { offer } = this;
    const isOwn = offer?.proposerId === playerId;
    if (!offer || offer.id !== offerId || isOwn !== (wanted === 'CANCELLED'))
      return { ok: false, code: 'OFFER_GONE' };
    if (offer.status === 'PENDING') this.close(offer, wanted);
    return { ok: offer.status === wanted, view: this.viewOf(offer, playerId) };
  }

  /** The offer was made for a score that is about to change. */
  drop(): void {
    const { match, offer, setup } = this;
    // Who has missed the answer may accept again.
    if (!offer || offer.status === 'ACCEPTED') return;
    setup.clock.clearTimer(this.timer);
    this.offer = null;
    for (const { id } of match.people())
      this.events.send(id, 'agreement:clear', { gameId: match.id, offerId: offer.id });
  }

  private close(offer: Offer, status: AgreementStatus): void {
    const { clock, pauses } = this.setup;
    clock.clearTimer(this.timer);
    offer.status = status;
    if (status === 'ACCEPTED') {
      this.match.endByAgreement(offer.shares);
      return;
    }
    this.show(offer);
    this.timer = clock.setTimer(() => this.drop(), OUTCOME_MS * pauses);
  }

  private mayPropose(playerId: string): boolean {
    const { match, offer, proposedIn } = this;
    const { mode } = match.rules;
    return (
      !match.owner.marks?.isPrivate &&
      !match.owner.marks?.tournamentId &&
      (mode === 'INDIVIDUAL_1V1' || mode === 'DOUBLES_SOLO') &&
      match.people().every(({ isBot }) => !isBot) &&
      match.stage === 'playing' &&
      !offer &&
      proposedIn.get(playerId) !== match.roundNumber
    );
  }

  /** The shares follow from the score alone, so a quote holds as long as the score does. */
  private quoteId(): string {
    return Object.values(this.match.scores).join(':');
  }

  private shares(): Shares {
    const { rules, scores } = this.match;
    return Object.fromEntries(
      this.match.people().map(({ id }) => {
        const team = this.match.teamOf(id);
        return [id, agreementCents(rules, scores[team], scores[3 - team])];
      }),
    );
  }

  private termsOf(shares: Shares, playerId: string) {
    const [opponent] = this.match.people().filter(({ id }) => id !== playerId);
    return {
      paid: this.match.rules.betCents > 0,
      youNetCents: shares[playerId],
      opponentNetCents: shares[opponent.id],
    };
  }

  private viewOf({ id, proposerId, status, shares, expiresAt }: Offer, playerId: string): AgreementView {
    return {
      gameId: this.match.id,
      offerId: id,
      status,
      role: proposerId === playerId ? 'proposer' : 'recipient',
      expiresAt: iso(expiresAt),
      ...this.termsOf(shares, playerId),
    };
  }

  private show(offer: Offer): void {
    for (const { id } of this.match.people()) this.events.send(id, 'agreement:offer', this.viewOf(offer, id));
  }
}
