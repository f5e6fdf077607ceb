import { asFinite, asRecord, asText } from '../../../utils/readFields';
import type { GameState } from '../../rules/types';

export type AgreementStatus = 'PENDING' | 'ACCEPTED' | 'DECLINED' | 'EXPIRED' | 'CANCELLED' | 'INVALIDATED';

/** What each player would receive, in cents. */
interface AgreementTerms {
  /** False at a free table. */
  paid: boolean;
  youNetCents: number;
  opponentNetCents: number;
}

export interface AgreementQuote extends AgreementTerms {
  gameId: string;
  quoteId: string;
}

/** An offer as one of the two players sees it. */
export interface AgreementView extends AgreementTerms {
  gameId: string;
  offerId: string;
  status: AgreementStatus;
  role: 'proposer' | 'recipient';
  /** ISO time of the server. */
  expiresAt: string;
}

/** Only two people can agree; the server knows of private matches. */
export const isAgreementEligibleMatch = ({ status, mode, players }: GameState): boolean =>
  status === 'playing' &&
  (mode === 'INDIVIDUAL_1V1' || mode === 'DOUBLES_SOLO') &&
  players.every(({ isBot }) => !isBot);

const readTerms = ({ paid, youNetCents, opponentNetCents }: Partial<Record<string, unknown>>) => ({
  paid: paid === true,
  youNetCents: asFinite(youNetCents) ?? 0,
  opponentNetCents: asFinite(opponentNetCents) ?? 0,
});

/** Null for a quote of another game. */
export function readQuote(gameId: string, value: unknown): AgreementQuote | null {
  const sent = asRecord(value);
  const quoteId = asText(sent.quoteId);
  return quoteId && sent.gameId === gameId ? { gameId, quoteId, ...readTerms(sent) } : null;
}

/** Null for an offer at another table. */
export function readView(gameId: string, value: unknown): AgreementView | null {
  const sent = asRecord(value);
  const offerId = asText(sent.offerId);
  if (!offerId || sent.gameId !== gameId) return null;
  return {
    gameId,
    offerId,
    status: sent.status as AgreementStatus,
    role: sent.role === 'proposer' ? 'proposer' : 'recipient',
    expiresAt: asText(sent.expiresAt) ?? '',
    ...readTerms(sent),
  };
}
