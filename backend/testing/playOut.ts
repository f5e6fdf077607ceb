import type { Match } from '../match/match';
import { legalPlays } from '../match/round';
import type { ManualClock } from './manualClock';

/** Whoever is on turn plays the first legal tile. */
export function playTurn(match: Match): void {
  const { roundNumber, round, seats } = match;
  const { id } = seats[round.turn];
  const [play] = legalPlays(round);
  const { turnCount } = round;
  if (play) match.play(id, { ...play, roundNumber, turnCount, clientMoveId: `${roundNumber}.${turnCount}` });
  else match.pass(id);
}

/** House players play by themselves. */
export function playOut(match: Match, clock: ManualClock): void {
  for (const { id } of match.people()) match.enter(id);
  while (match.stage !== 'over') {
    clock.advance(0);
    if (match.stage === 'result') clock.advance(1000);
    else playTurn(match);
  }
}
