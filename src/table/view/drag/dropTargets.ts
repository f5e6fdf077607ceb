import { rectCenter, type Point, type Rect } from '../../board/rects';
import type { BoardSide, LegalPlay } from '../../rules/types';

export interface DropTarget {
  side: BoardSide;
  rect: Rect;
}

/** A tile within this distance of a target snaps to it. */
const GHOST_DROP_SNAP_PADDING_PX = 32;
/** Nearer still, it lies on the target, even where the hand begins. */
const ON_TARGET_PX = 12;

const isWithin = ({ x, y }: Point, { rect }: DropTarget, margin: number): boolean =>
  x >= rect.x - margin &&
  x <= rect.x + rect.width + margin &&
  y >= rect.y - margin &&
  y <= rect.y + rect.height + margin;

export const hitsAnyDropTarget = (at: Point, targets: readonly DropTarget[]): boolean =>
  targets.some((target) => isWithin(at, target, ON_TARGET_PX));

/** A single target takes whatever is dropped on the table. */
export function pickDropTargetSide(at: Point, targets: readonly DropTarget[]): BoardSide | null {
  const [only, ...others] = targets;
  if (only && others.length === 0) return only.side;
  const distance = ({ rect }: DropTarget) => {
    const center = rectCenter(rect);
    return Math.hypot(center.x - at.x, center.y - at.y);
  };
  const near = targets.filter((target) => isWithin(at, target, GHOST_DROP_SNAP_PADDING_PX));
  return near.sort((a, b) => distance(a) - distance(b))[0]?.side ?? null;
}

/** Where there is no choice, the place of the drop does not matter. */
export function resolveDroppedPlay(
  plays: readonly LegalPlay[],
  at: Point,
  targets: readonly DropTarget[],
): LegalPlay | undefined {
  if (plays.length === 1) return plays[0];
  const side = pickDropTargetSide(at, targets);
  return plays.find((play) => play.side === side);
}
