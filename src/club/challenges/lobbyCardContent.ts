import type { ClubChallengesSnapshot } from '../clubChallengeRecord';
import { bestGoal, isChallengeDone, isPassportAhead } from './challengeRules';
import { goalCount, lobbyHeadline, rewardShort } from './challengeTexts';

interface LobbyCardContent {
  kicker: string;
  title: string;
  /** What there is to read below the title. */
  line: string;
  /** All of it, for those who hear the card. */
  sub: string | null;
  isPassport: boolean;
  isDone: boolean;
  /** Of the ring. */
  progress: number;
}

/** What the lobby's card shows; null for a day on which it has nothing to say. */
export function lobbyCardContent(view: ClubChallengesSnapshot | null): LobbyCardContent | null {
  if (!view?.enabled || !view.showLobbyCard || view.suspended) return null;
  const { event, today } = view;
  const { kicker, title, day } = lobbyHeadline(view);
  if (!today) {
    if (!isPassportAhead(view) || !event?.days.length) return null;
    const sub = `Um selo por dia, ${event.total} dias e\u00a0um\u00a0presente\u00a0especial`;
    const line = `${kicker} de ${event.total} dias`;
    return { kicker, title, line, sub, isPassport: true, isDone: false, progress: 0 };
  }
  const isDone = isChallengeDone(today);
  const goal = bestGoal(today.goals);
  const count = goal && goalCount(goal);
  return {
    kicker,
    title,
    line: isDone ? 'Volte amanhã' : [count, day ?? 'desafio do dia'].filter(Boolean).join(' · '),
    sub: isDone ? 'Concluído! Volte amanhã' : goal && `${count} ${goal.label} · ${rewardShort(today.reward)}`,
    isPassport: today.kind === 'EVENT',
    isDone,
    progress: isDone ? 1 : today.progress,
  };
}
