import type {
  ClubChallengeReward,
  ClubChallengesSnapshot,
  PassportDay,
  TodayChallenge,
} from '../clubChallengeRecord';
import { dayLabel, eventRangeLabel } from './challengeDays';
import { isChallengeDone, isPassportAhead } from './challengeRules';

/** Which of the last two parts the screen has, beside the rules. */
export function streakOrTeaser({
  daily,
  event,
  todayKey,
}: ClubChallengesSnapshot): 'streak' | 'teaser' | null {
  if (!daily) return null;
  if (!daily.startsOn || daily.startsOn <= todayKey) return 'streak';
  return event && daily.rewardCoins > 0 ? 'teaser' : null;
}

/** The heads of the banner. */
export function heroTexts({ event, today }: ClubChallengesSnapshot) {
  const isPassport = event !== null && (!today || today.kind === 'EVENT' || event.phase === 'SCHEDULED');
  if (!isPassport)
    return {
      kicker: 'TODO DIA É DIA DE JOGAR',
      title: 'Seu Desafio do Dia',
      subtitle: 'Pequenas conquistas, grandes sorrisos.',
      seals: null,
    };
  return {
    kicker: `${eventRangeLabel(event)} · ${event.total} DIAS`,
    title: event.title,
    subtitle: event.subtitle ?? 'Um selo por dia. Complete todos e ganhe o grande presente.',
    seals: `${event.completedCount} de ${event.total} selos`,
  };
}

export function todayKicker({ event, today, todayKey }: ClubChallengesSnapshot): string {
  const day = today?.kind === 'EVENT' && event?.days.find(({ dayKey }) => dayKey === todayKey);
  return day && event ? `DESAFIO DO DIA ${day.index} DE ${event.total}` : 'MISSÃO DE HOJE';
}

export function restText(view: ClubChallengesSnapshot): string {
  const first = isPassportAhead(view) && view.event?.days[0];
  return first
    ? `O Passaporte começa em ${dayLabel(first.dayKey)}. Prepare-se!`
    : 'Volte amanhã para um novo desafio.';
}

/** What there is to say of a challenge's reward beside its name. */
export function rewardNote(challenge: Pick<TodayChallenge, 'state' | 'reward'>): string | null {
  const { duplicateCoins, grantedCoins, kind, outcome, owned }: ClubChallengeReward = challenge.reward;
  const isDone = isChallengeDone(challenge);
  if (kind === 'COSMETIC' && isDone && outcome === 'ALREADY_OWNED')
    return `Você já tinha este item${grantedCoins > 0 ? ` e ganhou +${grantedCoins} moedas` : ''}.`;
  if (kind === 'COSMETIC' && !isDone && owned && duplicateCoins > 0)
    return `Você já tem este item: ao concluir, ganha +${duplicateCoins} moedas.`;
  return challenge.state === 'REWARD_PENDING' ? 'Prêmio sendo entregue…' : null;
}

export function dayLook(day: PassportDay, todayKey: string) {
  return {
    isStamped: isChallengeDone(day),
    isMissed: day.state === 'MISSED',
    isToday: day.dayKey === todayKey,
  };
}
