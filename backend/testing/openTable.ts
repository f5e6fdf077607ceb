import { getValidMovesForHand, type PlayableTable } from '../../src/table/rules/legalPlays';
import type { RoundBanner } from '../../src/table/rules/resultTypes';
import type { GamePlayer, GameState } from '../../src/table/rules/types';
import type { GameMode } from '../../src/utils/gameModes';
import { Match } from '../match/match';
import type { MatchRules } from '../match/matchSetup';
import type { MoveAnswer, MoveRequest } from '../match/moveRequest';
import { seededRandom } from '../seededRandom';
import { manualClock } from './manualClock';

interface Letter {
  to: string;
  event: string;
  payload: Record<string, unknown>;
}

/** A table for players p0, p1 … without a service around it. */
export function openTable(
  mode: GameMode,
  given: Partial<MatchRules> & { seed?: number; people?: number } = {},
) {
  const fourPeople = mode === 'FFA_4P' || mode === 'DOUBLES_2V2';
  const { seed = 1, people = fourPeople ? 4 : 2, ...rules } = given;
  const clock = manualClock();
  const letters: Letter[] = [];
  const players = Array.from({ length: people }, (_, at) => ({ id: `p${at}`, name: `P${at}`, isBot: false }));
  const match = new Match(
    {
      rules: { mode, variant: '', canDraw: false, targetScore: 3, betCents: 0, ...rules },
      players,
      clock,
      random: seededRandom(seed),
      pauses: 1,
    },
    {
      send: (to, event, payload) =>
        letters.push({ to, event, payload: structuredClone(payload) as Letter['payload'] }),
      onTurn: () => undefined,
      onOffer: () => undefined,
      onEnd: () => undefined,
    },
  );
  match.start();
  match.welcome('p0');

  const heard = (to: string, event: string) =>
    letters.filter((letter) => letter.to === to && letter.event === event).map(({ payload }) => payload);
  /** The table as the player last saw it. */
  const view = (playerId: string) => heard(playerId, 'game:state').at(-1) as unknown as GameState;
  const current = () => match.seats[match.round.turn].id;

  /** A move that the player's own view of the table allows, or null. */
  function legalMove(playerId: string, choose = (moves: MoveRequest[]) => moves[0]): MoveRequest | null {
    const table = view(playerId);
    const { hand } = table.players[table.currentPlayerIndex] as GamePlayer;
    const plays = getValidMovesForHand(hand, table as PlayableTable);
    const moves = [...plays].flatMap(([key, sides]) =>
      sides.map((side) => ({
        ...side,
        tile: key.split('-').map(Number),
        clientMoveId: `${table.roundNumber}.${table.turnCount}`,
        roundNumber: table.roundNumber,
        turnCount: table.turnCount,
      })),
    );
    return moves.length > 0 ? choose(moves) : null;
  }

  /** Whoever is on turn does something legal. */
  function act(choose?: (moves: MoveRequest[]) => MoveRequest): MoveAnswer | null {
    const playerId = current();
    const move = legalMove(playerId, choose);
    if (move) return match.play(playerId, move);
    if (match.rules.canDraw && view(playerId).boneyard.length > 0) match.draw(playerId);
    else match.pass(playerId);
    return null;
  }

  /** Until the round is over; gives its end as the players heard it. */
  function playRound(): RoundBanner {
    const { roundNumber } = match;
    while (match.stage === 'playing' && match.roundNumber === roundNumber) act();
    return heard('p0', 'game:round_ended').at(-1) as unknown as RoundBanner;
  }

  return { match, clock, letters, heard, view, current, legalMove, act, playRound };
}
