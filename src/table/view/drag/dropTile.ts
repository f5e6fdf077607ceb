import { rectCenter, type Point } from '../../board/rects';
import type { GameTable } from '../../session/gameTable';
import { playTile } from '../../session/moves/playTile';
import { showTableError } from '../../session/tableMessages';
import { dragGhostRect } from './dragGeometry';
import { handDragReleaseOnTable } from './dragRelease';
import { hitsAnyDropTarget, resolveDroppedPlay, type DropTarget } from './dropTargets';
import { NOT_PLAYABLE_NOW, readLegalPlays } from './readLegalPlays';
import type { TileDragSession } from './tileDrag';

/** Plays the tile where it was let go. Over the hand, or between two places, it stays in the hand. */
export function dropTile(
  table: GameTable,
  drag: TileDragSession,
  finger: Point,
  targets: readonly DropTarget[],
): void {
  const held = dragGhostRect(finger, drag.box, drag.axis);
  const ghost = rectCenter(held);
  if (!handDragReleaseOnTable(drag, finger.y, hitsAnyDropTarget(ghost, targets))) return;
  const plays = readLegalPlays(table, drag.tile);
  const play = resolveDroppedPlay(plays, ghost, targets);
  if (play) void playTile(table, drag.tile, play, held);
  else if (plays.length === 0) showTableError(table, NOT_PLAYABLE_NOW);
}
