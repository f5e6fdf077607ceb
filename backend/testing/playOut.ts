import type { Match } from '../match/match';
import { legalPlays } from '../match/round';
import type { ManualClock } from './manualClock';

/** House players play by themselves; for the people the first legal tile goes. */
export function playOut(match: Match, clock: ManualClock): void {
  for (const { id } of match.people()) match.enter(id);
  while (match.stage !== 'over') {
    clock.advance(0);
    const { id } = match.seats[match.round.turn];
    const [play] = legalPlays(match.round);
    const { roundNumber, round } = match;
    const named = {
      roundNumber,
      turnCount: round.turnCount,
      clientMoveId: `${roundNumber}.${round.turnCount}`,
    };
    if (play) match.play(id, { ...play, ...named });
    else match.pass(id);
  }
}
