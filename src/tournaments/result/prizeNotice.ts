import { asList, asRecord, asText } from '../../utils/readFields';

/** Something that the player has won in a tournament, or an event that will not be. */
export interface TournamentPrizeNotice {
  id: string;
  /** "TOURNAMENT_VIP_AWARD", "TOURNAMENT_COSMETIC_AWARD", "TICKET_CANCELLED"; any other is money. */
  kind: string;
  message: string;
  cosmeticId?: string;
  /** Can be worn at once. */
  isWearable: boolean;
}

/** The first notice that the player has not seen. */
export function readPrizeNotice(reply: unknown): TournamentPrizeNotice | null {
  const { cosmeticCategory, cosmeticId, id, kind, message } = asRecord(asList(asRecord(reply).notices).at(0));
  if (!asText(id)) return null;
  const item = asText(cosmeticId) || undefined;
  return {
    id: String(id),
    kind: asText(kind) ?? '',
    message: asText(message) ?? '',
    cosmeticId: item,
    isWearable: item !== undefined && (cosmeticCategory === 'TITLE' || cosmeticCategory === 'BADGE'),
  };
}
