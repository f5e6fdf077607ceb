const FFA_SEATS = 4;

const LAST_ROUNDS = ['Final', 'Semifinal', 'Quartas de final', 'Oitavas de final'];

const roundsToHalve = (size: number): number => Math.ceil(Math.log2(size));

/** Rounds of a tournament whose tables seat up to four and send one winner on. */
export function ffaPlannedRounds(players: number): number {
  if (!Number.isFinite(players) || players < 2) return 0;
  let rounds = 1;
  for (let left = Math.floor(players); left > FFA_SEATS; left = Math.ceil(left / FFA_SEATS)) rounds += 1;
  return rounds;
}

/** Rounds of a knockout, unless the server has said how many. */
export const inferTotalRounds = (bracketSize: number, known?: number | null): number =>
  known && known > 0 ? known : roundsToHalve(Math.max(2, bracketSize));

/** The rounds of four at a table are only counted, apart from the last. */
export function tournamentRoundLabel(
  round: number,
  totalRounds: number,
  bracketSize?: number,
  mode?: 'FFA_4P',
): string {
  const numbered = round > 0 ? `Rodada ${round}` : 'Rodada';
  if (!(round >= 1 && totalRounds >= 1)) return numbered;
  const toGo = totalRounds - round;
  if (mode === 'FFA_4P') return toGo === 0 ? LAST_ROUNDS[0] : numbered;
  const bySize = bracketSize ? LAST_ROUNDS[roundsToHalve(bracketSize) - round] : undefined;
  return LAST_ROUNDS[toGo] ?? bySize ?? numbered;
}
