import { asFinite, asRecord, asText } from '../../utils/readFields';

/** A picture of a table that its player has shared. */
export interface SharedMomentMedia {
  /** Below the address of the API. */
  url: string;
  width: number;
  height: number;
  mode: string;
  /** Reais, where the player shows them. */
  entryAmount?: number;
  prizeAmount?: number;
}

/** What a player adds to a message or a post. */
export interface MomentChoice {
  momentId: string;
  showEntry: boolean;
  showPrize: boolean;
}

/** Amounts may come as text. */
const readAmount = (value: unknown): number | undefined =>
  asFinite(value === '' || value === null ? undefined : Number(value)) || undefined;

export function readSharedMedia(value: unknown): SharedMomentMedia | undefined {
  const { url, width, height, mode, entryAmount, prizeAmount } = asRecord(value);
  const address = asText(url);
  if (!address) return undefined;
  return {
    url: address,
    width: Math.max(1, asFinite(width) ?? 16),
    height: Math.max(1, asFinite(height) ?? 9),
    mode: asText(mode) ?? '',
    entryAmount: readAmount(entryAmount),
    prizeAmount: readAmount(prizeAmount),
  };
}
