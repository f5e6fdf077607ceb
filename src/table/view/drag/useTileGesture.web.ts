/*
 * A press on the tile opens a pointer session on the document, and its movements decide between
 * tap, drag and neither. A drag goes to `held` as take, follow and then drop or give back; a tap
 * calls `onPress`.
 */
import { useEffect, useRef } from 'react';
import type { PointerEvent, ViewProps, ViewStyle } from 'react-native';
import type { Point } from '../../board/rects';
import type { TileGestureOptions } from './useTileGesture';
import { attachWebPointerSession, webHandDragOwnsMove } from './webHandGesture';

const TAP_MAX_PX = 8;

/** What the browser may do itself with a finger that starts on the tile. */
const browserStyle = (touchAction: 'none' | 'pan-x') => ({ touchAction, userSelect: 'none' }) as ViewStyle;

/** The same for a mouse and for a finger in a browser. */
export function useTileGesture({ held, axis, isPlayable, strip, onPress }: TileGestureOptions): ViewProps {
  // Ends the latest session when the tile unmounts, or its listeners would stay on the document.
  const letGo = useRef<() => void>(undefined);
  useEffect(() => () => letGo.current?.(), []);

  const onPointerDown = ({ nativeEvent: down }: PointerEvent) => {
    if (!down.isPrimary || down.button !== 0) return;
    let isTap = true;
    let isDragging = false;
    letGo.current = attachWebPointerSession(down.pointerId, {
      move(to) {
        const way: Point = { x: to.x - down.clientX, y: to.y - down.clientY };
        // Measured from the press and never set back: a finger that returns to its start is no
        // tap.
        if (Math.hypot(way.x, way.y) >= TAP_MAX_PX) isTap = false;
        if (!isDragging && isPlayable && webHandDragOwnsMove(way, axis, Boolean(strip))) {
          isDragging = true;
          held.take(to);
        }
        // The move that takes the tile also follows, with the same point.
        if (isDragging) held.follow(to);
      },
      up(at) {
        if (isDragging) held.drop(at);
        else if (isTap) onPress();
      },
      clear: held.giveBack,
    });
  };

  // Where the hand scrolls, the browser keeps sideways panning; movements up and down still reach
  // the session.
  return { onPointerDown, style: browserStyle(strip ? 'pan-x' : 'none') };
}
