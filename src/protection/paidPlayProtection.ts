import { isSameStake } from '../utils/isSameStake';
import { asList, asRecord, asText } from '../utils/readFields';

/** What the server says about the player's paid matches. */
export interface PaidPlayProtection {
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
}

const ATTENTION_STAKE_BRL = 25;

const isLimitReached = (limit: unknown): boolean => Number(asRecord(asRecord(limit).usage).ratio) >= 1;

export function readPaidPlayProtection(reply: unknown): PaidPlayProtection {
  const {
    state,
    stakeCapBrl,
    message,
    limitWarning,
    showPauseModal,
    lossLimits,
    hideMonetaryPromotions,
    attentionBlock,
  } = asRecord(reply);
  const attention = asRecord(attentionBlock);
  return {
    state: asText(state) ?? 'CLEAR',
    stakeCapBrl: stakeCapBrl == null ? null : Number(stakeCapBrl),
    message: asText(message) ?? asText(limitWarning) ?? null,
    showPauseModal: showPauseModal === true,
    lossLimitReached: asList(lossLimits).some(isLimitReached),
    hidesMoneyPromotions: hideMonetaryPromotions === true,
    attentionBlockedStakeBrl:
      attention.active === true ? Number(attention.blockedStakeBrl ?? ATTENTION_STAKE_BRL) : null,
  };
}

/** From the same reply: the words with which a pause is suggested, or null. */
export function readPauseSuggestion(reply: unknown): string | null {
  const { show, message } = asRecord(asRecord(reply).pauseSuggestion);
  return (show === true && asText(message)) || null;
}

/** Why the player may not play for this stake, in reais; null when nothing is in the way. */
export function paidLobbyBlock(protection: PaidPlayProtection | null, stake: number): string | null {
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
