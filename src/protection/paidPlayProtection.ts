import { deviceTimeOf } from '../store/serverTime';
import { dateAndTime } from '../utils/clockTexts';
import { isSameStake } from '../utils/isSameStake';
import type { OwnLimit } from './limits/ownLimit';
import { asFinite, asList, asRecord, asText } from '../utils/readFields';

export type LossPeriod = 'DAY' | 'WEEK';

/** What the server says about the player's paid matches. */
export interface Protection {
  state: string;
  /** The highest stake, in reais, while the state is "RESTRICTED". */
  stakeCapBrl: number | null;
  message: string | null;
  /** The message is also to be shown as a notice of its own. */
  showPauseModal: boolean;
  lossLimitReached: boolean;
  /** Nothing that is played for money is to be offered. */
  hidesMoneyPromotions: boolean;
  /** Tables of this one stake are closed to the player. */
  attentionBlockedStakeBrl: number | null;
  /** The words with which a pause is suggested. */
  pauseSuggestion: string | null;
  pausedUntil: string | null;
  /** The same in epoch ms, by the device's clock; 0 without a pause. */
  pauseEndsAt: number;
  /** What the server has credited to the player, in its words. */
  credit: string;
  /** Loss limits, and those for deposits in a week or a month, are the player's to set. */
  hasLimits: boolean;
  /** The most that the player accepts to lose, in cents. */
  lossLimits: Readonly<Record<LossPeriod, OwnLimit>>;
}

const ATTENTION_STAKE_BRL = 25;

const isLimitReached = (limit: unknown): boolean => Number(asRecord(asRecord(limit).usage).ratio) >= 1;

function readMoment(value: unknown): string | null {
  const text = asText(value);
  return text && !Number.isNaN(Date.parse(text)) ? dateAndTime(text, 'America/Sao_Paulo') : null;
}

const readLossLimit = (limit: ReturnType<typeof asRecord> = {}): OwnLimit => ({
  active: asFinite(limit.activeLimitCents) ?? null,
  pending: asFinite(limit.pendingLimitCents) ?? null,
  pendingFrom: readMoment(limit.limitEffectiveAt) ?? '',
});

export function readProtection(reply: unknown): Protection {
  const record = asRecord(reply);
  const attention = asRecord(record.attentionBlock);
  const suggestion = asRecord(record.pauseSuggestion);
  const limits = asList(record.lossLimits).map(asRecord);
  const limitFor = (wanted: LossPeriod) => readLossLimit(limits.find(({ period }) => period === wanted));
  return {
    state: asText(record.state) ?? 'CLEAR',
    stakeCapBrl: record.stakeCapBrl == null ? null : Number(record.stakeCapBrl),
    message: asText(record.message) || asText(record.limitWarning) || null,
    showPauseModal: record.showPauseModal === true,
    lossLimitReached: limits.some(isLimitReached),
    hidesMoneyPromotions: record.hideMonetaryPromotions === true,
    attentionBlockedStakeBrl:
      attention.active === true ? Number(attention.blockedStakeBrl ?? ATTENTION_STAKE_BRL) : null,
    pauseSuggestion: (suggestion.show === true && asText(suggestion.message)) || null,
    pausedUntil: readMoment(record.pauseUntil),
    pauseEndsAt: deviceTimeOf(Date.parse(asText(record.pauseUntil) ?? '')) || 0,
    credit: asText(asRecord(record.credited).message) ?? '',
    hasLimits: record.mode === 'ENFORCE',
    lossLimits: { DAY: limitFor('DAY'), WEEK: limitFor('WEEK') },
  };
}

/** Why the player may not play for this stake, in reais; null when nothing is in the way. */
export function paidLobbyBlock(protection: Protection | null, stake: number): string | null {
  if (!protection || !(stake > 0)) return null;
  const { state, stakeCapBrl, message, lossLimitReached, attentionBlockedStakeBrl } = protection;
  if (attentionBlockedStakeBrl !== null && isSameStake(stake, attentionBlockedStakeBrl))
    return 'Mesa indisponível no momento.';
  if (state === 'PAUSED' || state === 'MANUAL_REVIEW' || lossLimitReached)
    return message || 'Novas partidas pagas estão indisponíveis no momento. Saques continuam disponíveis.';
  if (
    state === 'RESTRICTED' &&
    stakeCapBrl !== null &&
    stake > stakeCapBrl &&
    !isSameStake(stake, stakeCapBrl)
  )
    return message || 'Esta entrada está acima do limite temporário da sua proteção.';
  return null;
}
