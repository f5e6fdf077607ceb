import type { GameTable } from '../gameTable';
import { readTable } from '../readTable';
import { shouldClearPendingOnTableState } from './lostMove';

/** Forgets the move in flight, or the lost one, and shows its tile in the hand again. */
export function releaseMove({ moves, state }: GameTable): void {
  moves.gate.clear();
  state.setState({ sentTile: null });
}

/** Once the table has moved on, there is nothing left to wait for. */
export function releaseOvertakenMove(table: GameTable): void {
  const { gate } = table.moves;
  const { game, own } = readTable(table);
  const pending = gate.get() ?? gate.peekTimeoutIntent();
  const gameStatus = game?.status ?? null;
  const { isMyTurn, player } = own;
  if (shouldClearPendingOnTableState({ pending, isMyTurn, gameStatus, hand: player?.hand ?? null }))
    releaseMove(table);
  else if (!pending) table.state.setState({ sentTile: null });
}
