import type { NextRoute } from '../../navigation/returnToExistingMain';
import { createAgreementMatch, type AgreementMatch } from './agreement/createAgreementMatch';
import { createTableClock, type TableClock } from './clock/tableClock';
import { createTableEnds, type TableEnds } from './ends/tableEnds';
import { createGameTableStore, type GameTableStore } from './gameTable.store';
import { createTableLink, type TableLink } from './join/tableLink';
import { createTableMoves, type TableMoves } from './moves/tableMoves';
import { createTablePlayAgain, type TablePlayAgain } from './playAgain/tablePlayAgain';
import { createTableReactions, type TableReactions } from './reactions/tableReactions';
import { createSnapshotMemory, type SnapshotMemory } from './snapshots/snapshotMemory';
import { createTableViews, type TableViews } from './tableViews';
import { createTilePresentation, type TilePresentation } from './tilePresentation';
import { createTimerSlot, type TimerSlot } from './timerSlot';

/** What the route around the table offers. */
interface TableRoute {
  /** Builds the screen anew, because the player wants it. */
  onRetryTable: () => void;
  /** Builds it anew after states that could not be applied. */
  onStateRecovery: () => void;
  onStateApplied: () => void;
  /** Out of the table, to the lobby or on to the next screen. */
  leave: (next?: NextRoute) => void;
}

interface GameTableOptions {
  gameId: string;
  route: TableRoute;
  /** The match is over and its result held: it is shown without joining the table. */
  restoreResult?: boolean;
  recoveringState?: boolean;
}

/** One player's session with one table, from the first join to the result. Each folder keeps its own part of it. */
export interface GameTable {
  readonly gameId: string;
  readonly route: TableRoute;
  readonly restoreResult: boolean;
  readonly state: GameTableStore;
  readonly link: TableLink;
  readonly snapshots: SnapshotMemory;
  readonly moves: TableMoves;
  readonly clock: TableClock;
  readonly ends: TableEnds;
  readonly agreement: AgreementMatch;
  readonly reactions: TableReactions;
  readonly playAgain: TablePlayAgain;
  readonly views: TableViews;
  readonly presentation: TilePresentation;
  readonly errorTimer: TimerSlot;
  readonly noticeTimer: TimerSlot;
  /** False before the table is opened and after it is closed: late answers then change nothing. */
  isOpen: boolean;
}

export function createGameTable(options: GameTableOptions): GameTable {
  const { gameId, route, restoreResult = false, recoveringState = false } = options;
  const table: GameTable = {
    gameId,
    route,
    restoreResult,
    state: createGameTableStore({
      awaitingState: !restoreResult,
      tableStateError: recoveringState,
      resultOpen: restoreResult,
    }),
    link: createTableLink(),
    snapshots: createSnapshotMemory(),
    moves: createTableMoves(),
    clock: createTableClock(),
    ends: createTableEnds(),
    agreement: createAgreementMatch(),
    reactions: createTableReactions(),
    playAgain: createTablePlayAgain(),
    views: createTableViews(),
    presentation: createTilePresentation(() => table),
    errorTimer: createTimerSlot(),
    noticeTimer: createTimerSlot(),
    isOpen: false,
  };
  return table;
}
