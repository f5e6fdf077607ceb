import { randomUUID } from 'node:crypto';
import type { NewAccount } from '../accounts/accounts';
import type { Clock } from '../clock';
import { choosePlay } from './judgement';
import type { Match } from './match';
import { mayDraw } from './round';

/** Ordinary accounts, played by the service, so that nobody waits for company. */
export const HOUSE_PLAYERS: readonly (NewAccount & { realCents: number })[] = [
  { name: 'Marlene', portrait: 'marlene.png', level: 17 },
  { name: 'Jorge', portrait: 'jorge.png', level: 9 },
  { name: 'Bia', portrait: 'bia.png', level: 14 },
  { name: 'Nonato', level: 23 },
  // Enough for thousands of lost matches.
].map((player) => ({ ...player, realCents: 10_000_000 }));

const THINKING_MS = { least: 1000, most: 4000 };

/** Plays for everybody who has no client: house players and computer players. */
export class HousePlayers {
  constructor(
    private readonly clock: Clock,
    private readonly random: () => number,
    private readonly pauses: number,
  ) {}

  takeTurn(match: Match, playerId: string): void {
    const { roundNumber, round } = match;
    const { least, most } = THINKING_MS;
    const thinkingMs = (least + this.random() * (most - least)) * this.pauses;
    this.clock.setTimer(() => {
      const isSameTurn = match.roundNumber === roundNumber && match.round.turnCount === round.turnCount;
      if (isSameTurn && match.isTurnOf(playerId)) this.act(match, playerId);
    }, thinkingMs);
  }

  private act(match: Match, playerId: string): void {
    const { round, roundNumber } = match;
    const play = choosePlay(round);
    if (play)
      match.play(playerId, {
        ...play,
        clientMoveId: randomUUID(),
        roundNumber,
        turnCount: round.turnCount,
      });
    else if (mayDraw(round)) match.draw(playerId);
    else match.pass(playerId);
  }
}
