import type { Point } from '../../board/rects';
import { towardTable, type DragAxis } from './dragGeometry';

const DRAG_START_PX = 8;

interface PointerFollower {
  move: (to: Point) => void;
  up: (at: Point) => void;
  /** The browser took the pointer for itself, or it left the window. */
  clear: () => void;
}

/** Only a hand that scrolls sideways has a use for sideways movements. */
export const webHandDragOwnsMove = (
  { x: dx, y: dy }: Point,
  axis: DragAxis,
  handScrolls: boolean,
): boolean => {
  const toward = towardTable(dy, axis);
  return toward > DRAG_START_PX && (!handScrolls || toward >= Math.abs(dx));
};

const hasLeftWindow = ({ relatedTarget, clientX: x, clientY: y }: PointerEvent): boolean =>
  relatedTarget === null && (x <= 0 || y <= 0 || x >= window.innerWidth || y >= window.innerHeight);

/**
 * The browser makes a click of every press of a mouse, drags included, but none of a tap that soon follows a flick.
 * So the pointer alone decides; a click without one comes from a key.
 */
function ignoreItsClick(): void {
  const ignoring = new AbortController();
  const options = { capture: true, signal: ignoring.signal };
  const stop = () => ignoring.abort();
  document.addEventListener(
    'click',
    (event) => {
      event.stopPropagation();
      stop();
    },
    options,
  );
  document.addEventListener('pointerdown', stop, options);
  document.addEventListener('keydown', stop, options);
}

/**
 * Follows one pointer until it lifts. The document is asked, since a mouse leaves the tile with its first move.
 * Returns what ends it early.
 */
export function attachWebPointerSession(pointerId: number, { move, up, clear }: PointerFollower): () => void {
  const listeners = new AbortController();
  const listen = (type: `pointer${string}`, react: (event: PointerEvent) => void) =>
    document.addEventListener(
      type,
      (event) => {
        if ((event as PointerEvent).pointerId === pointerId) react(event as PointerEvent);
      },
      { signal: listeners.signal },
    );
  const place = ({ clientX, clientY }: PointerEvent): Point => ({ x: clientX, y: clientY });
  const endWith = (last: () => void) => {
    listeners.abort();
    last();
  };

  // A finger that rests on a picture would open a menu.
  document.addEventListener('contextmenu', (event) => event.preventDefault(), { signal: listeners.signal });
  listen('pointermove', (event) => move(place(event)));
  listen('pointerup', (event) => {
    ignoreItsClick();
    endWith(() => up(place(event)));
  });
  listen('pointercancel', () => endWith(clear));
  listen('pointerout', (event) => {
    if (hasLeftWindow(event)) endWith(clear);
  });
  return () => listeners.abort();
}
