import type { ClubChallengeReward, ClubChallengesSnapshot } from '../clubChallengeRecord';
import { bestGoal, isChallengeDone, isPassportAhead } from './challengeRules';
import { goalCount, lobbyHeadline, rewardShort } from './challengeTexts';

interface LobbyCardContent {
  kicker: string;
  title: string;
  sub: string | null;
  isPassport: boolean;
  isDone: boolean;
  /** Of the ring. */
  progress: number;
  /** Null where there is nothing to count. */
  count: string | null;
  /** Null while the passport has not begun. */
  reward: ClubChallengeReward | null;
}

/** What the lobby's card shows; null for a day on which it has nothing to say. */
export function lobbyCardContent(view: ClubChallengesSnapshot | null): LobbyCardContent | null {
  if (!view?.enabled || !view.showLobbyCard || view.suspended) return null;
  const { event, today } = view;
  const head = lobbyHeadline(view);
  if (!today) {
    if (!isPassportAhead(view) || !event?.days.length) return null;
    const sub = `Um selo por dia, ${event.total} dias e\u00a0um\u00a0presente\u00a0especial`;
    return { ...head, sub, isPassport: true, isDone: false, progress: 0, count: null, reward: null };
  }
  const isDone = isChallengeDone(today);
  const goal = bestGoal(today.goals);
  const goalLine = goal && `${goalCount(goal)} ${goal.label} · ${rewardShort(today.reward)}`;
  return {
    ...head,
    sub: isDone ? 'Concluído! Volte amanhã' : goalLine,
    isPassport: today.kind === 'EVENT',
    isDone,
    progress: isDone ? 1 : today.progress,
    count: goal && goalCount(goal),
    reward: today.reward,
  };
}
