import type { GameState } from '../../rules/types';
import type { GameTable } from '../gameTable';
import { presentTiles } from '../tilePresentation';

interface NewState {
  previous: GameState | null;
  next: GameState;
  isFullSync: boolean;
  isMyTurn: boolean;
}

const isSameRound = (previous: GameState, next: GameState): boolean =>
  previous.id === next.id &&
  previous.roundNumber === next.roundNumber &&
  (previous.board.length === 0 || next.board.length > 0);

/** Tells the tiles on their way what the server shows now, before the screen shows it. */
export function presentNewState(table: GameTable, { previous, next, isFullSync, isMyTurn }: NewState): void {
  const prev = previous && isSameRound(previous, next) ? previous : null;
  presentTiles(table, (plays) => {
    if (previous && !prev) plays.reset();
    plays.onAuthoritativeState({
      prev,
      next,
      // More than one tile may have been played since the last state before a break.
      resync: isFullSync || !table.link.hasSeenState,
      table: { isMyTurn, gameStatus: next.status },
    });
  });
}
