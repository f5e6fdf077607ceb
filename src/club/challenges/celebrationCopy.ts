import type { ClubChallengeCelebration } from '../clubChallengeRecord';

const DAYS_OF_A_PASSPORT = 5;

/** The heads of a celebration. */
export function copyFor({ dayIndex, kind, totalDays, type }: ClubChallengeCelebration) {
  if (type === 'BONUS')
    return {
      kicker: 'COLEÇÃO COMPLETA',
      title: 'Passaporte completo!',
      sub: `Você carimbou os ${totalDays ?? DAYS_OF_A_PASSPORT} dias. Este presente é para quem fez história.`,
    };
  const kicker = 'VOCÊ CONSEGUIU';
  if (kind !== 'EVENT' || !dayIndex || !totalDays)
    return { kicker, title: 'Desafio do dia concluído!', sub: 'Amanhã tem mais. Até lá!' };
  const farewell = dayIndex >= totalDays ? 'Que semana!' : 'Que venha o próximo!';
  return {
    kicker,
    title: 'Desafio concluído!',
    sub: `Selo ${dayIndex} de ${totalDays} carimbado. ${farewell}`,
  };
}

/** How many of the passport's seals are lit; null for what is none of its days. */
export function litSeals({ dayIndex, kind, totalDays, type }: ClubChallengeCelebration): number | null {
  if (kind !== 'EVENT' || !totalDays) return null;
  return type === 'BONUS' ? totalDays : (dayIndex ?? 0);
}
