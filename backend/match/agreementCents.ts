import { prizePoolCents } from '../money/stakes';
import type { MatchRules } from './matchSetup';

/**
 * What a player receives for ending the match now: the prize is shared between the two in the proportion of the
 * points that the other one still lacks.
 */
export function agreementCents(
  { betCents, targetScore }: MatchRules,
  ownScore: number,
  otherScore: number,
): number {
  const ownWay = targetScore - ownScore;
  const otherWay = targetScore - otherScore;
  return Math.floor((prizePoolCents(betCents, 2) * otherWay) / (ownWay + otherWay));
}
