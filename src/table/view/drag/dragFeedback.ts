import { rectCenter, type Point } from '../../board/rects';
import type { BoardSide } from '../../rules/types';
import type { TileBox } from '../../tiles/tableTileSizes';
import { dragGhostRect } from './dragGeometry';
import { handDragReleaseOnTable, type DragCourse } from './dragRelease';
import { hitsAnyDropTarget, pickDropTargetSide, type DropTarget } from './dropTargets';

/** What a release at this moment would do. */
export interface DragFeedback {
  isOverTarget: boolean;
  /** The tile would go back to the hand. */
  isReturning: boolean;
  /** Where it would be played, when there is a choice. */
  highlightedSide: BoardSide | null;
}

export const NO_FEEDBACK: DragFeedback = { isOverTarget: false, isReturning: false, highlightedSide: null };

export function readDragFeedback(
  drag: DragCourse & { box: TileBox },
  finger: Point,
  targets: readonly DropTarget[],
): DragFeedback {
  const ghost = rectCenter(dragGhostRect(finger, drag.box, drag.axis));
  const isOverTarget = hitsAnyDropTarget(ghost, targets);
  const isReturning = drag.returnLineY !== null && !handDragReleaseOnTable(drag, finger.y, isOverTarget);
  const hasChoice = targets.length > 1 && !isReturning;
  return {
    isOverTarget,
    isReturning,
    highlightedSide: hasChoice ? pickDropTargetSide(ghost, targets) : null,
  };
}
