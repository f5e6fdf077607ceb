import { ffaSeatLeft } from '../../rules/ffaStandings';
import type { GamePlayer, GameState, Tile } from '../../rules/types';

export interface TableTurn {
  player: GamePlayer;
  /** Null for a pass. */
  played: Tile | null;
}

export const isSameRound = (before: GameState | null, after: GameState): before is GameState =>
  before?.id === after.id && before.roundNumber === after.roundNumber;

/**
 * What the players have done between two states of a round, in order. A break of the line can hide several turns; where
 * these no longer tell who did what, there are none.
 */
export function turnsBetween(before: GameState | null, after: GameState): TableTurn[] {
  if (!isSameRound(before, after)) return [];
  const { players, currentPlayerIndex: first } = before;
  const count = after.turnCount - before.turnCount;
  const order = players
    .map((_, place) => (first + place) % players.length)
    .filter((index) => !ffaSeatLeft(players[index]?.controller));
  if (first < 0 || count > order.length) return [];

  const tiles = after.board.slice(before.board.length).map(({ tile }) => tile);
  const isTileEach = tiles.length === count;
  const turns = order.slice(0, count).flatMap((index): TableTurn[] => {
    const player = after.players[index];
    // Leaving ends a turn, too.
    if (ffaSeatLeft(player.controller)) return [];
    const hasPlayed = isTileEach || player.hand.length < players[index].hand.length;
    return [{ player, played: (hasPlayed && tiles.shift()) || null }];
  });
  return tiles.length > 0 ? [] : turns;
}
