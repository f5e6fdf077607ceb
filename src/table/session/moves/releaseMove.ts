import type { GameTable } from '../gameTable';
import { readOwnUserId } from '../ownSeat';
import { readTable } from '../readTable';
import { presentTiles } from '../tilePresentation';
import { isOvertaken, tableStateFromGameView, type TableTurnState } from './isOvertaken';

export const turnOnScreen = (table: GameTable): TableTurnState =>
  tableStateFromGameView(readTable(table).game, readOwnUserId(), table.snapshots.ownSeat);

/** Forgets the move in flight, or the lost one. A tile still shown on its way goes back to the hand. */
export function releaseMove(table: GameTable): void {
  const { moves, state } = table;
  moves.gate.clear();
  moves.accepted = null;
  state.setState({ isMoving: false });
  presentTiles(table, (plays) => plays.giveUp());
}

/** Once the table has moved on, there is nothing left to wait for. */
export function releaseOvertakenMove(table: GameTable): void {
  const { gate, accepted } = table.moves;
  const move = gate.get() ?? gate.peekTimeoutIntent() ?? accepted;
  if (!move || isOvertaken(move, turnOnScreen(table))) releaseMove(table);
}
