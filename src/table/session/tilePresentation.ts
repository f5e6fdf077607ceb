import {
  prefersReducedMotion,
  prefersReducedMotionSync,
  subscribeReducedMotion,
} from '../../theme/motion/reducedMotion';
import { createTilePlayController } from '../motion/tilePlay/createTilePlayController';
import type { PresentedBoard, TilePlayController } from '../motion/tilePlay/types';
import { guardTableCallback } from './tableGuards';
import type { GameTable } from './gameTable';
import { createTilePlayEnvironment } from './tilePlayEnvironment';

/** How the table shows tiles on their way to the board. */
export interface TilePresentation {
  readonly plays: TilePlayController;
  board: PresentedBoard;
  /** The device is set to less motion. */
  isStill: boolean;
  /** One failure ends the flights of this table. */
  hasFailed: boolean;
}

export function createTilePresentation(getTable: () => GameTable): TilePresentation {
  let environment: ReturnType<typeof createTilePlayEnvironment> | null = null;
  return {
    plays: createTilePlayController(() => (environment ??= createTilePlayEnvironment(getTable()))),
    board: { tiles: [], origin: { x: 0, y: 0 } },
    isStill: prefersReducedMotionSync(),
    hasFailed: false,
  };
}

/** From then on tiles of this table appear where they belong, without a flight. */
export function resetTilePresentation({ presentation, gameId }: GameTable): void {
  presentation.hasFailed = true;
  guardTableCallback('animation', () => presentation.plays.reset(), gameId)();
}

/** A step of the presentation that fails costs the flights, never the match. */
export const presentTiles = <Result>(
  table: GameTable,
  step: (plays: TilePlayController) => Result,
): Result | undefined =>
  guardTableCallback('animation', step, table.gameId, () => resetTilePresentation(table))(
    table.presentation.plays,
  );

/** Follows the device's setting while the table is open. */
export function startTilePresentation(table: GameTable): () => void {
  const { presentation } = table;
  const follow = (isStill: boolean) => {
    presentation.isStill = isStill;
  };
  const unsubscribe = subscribeReducedMotion(follow);
  void prefersReducedMotion().then(follow);
  presentTiles(table, (plays) => plays.activate());
  return () => {
    unsubscribe();
    presentTiles(table, (plays) => plays.dispose());
  };
}
