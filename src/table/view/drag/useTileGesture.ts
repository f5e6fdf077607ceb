import { useEffect, useRef, type RefObject } from 'react';
import type { GestureResponderEvent, ScrollView, View, ViewProps } from 'react-native';
import type { Point } from '../../board/rects';
import { isTileDragGesture, pageToWindowDeltaFromView, type DragAxis } from './dragGeometry';
import type { HeldTile } from './useHeldTile';

export interface TileGestureOptions {
  held: HeldTile;
  axis: DragAxis;
  isPlayable: boolean;
  /** The hand that holds the tile, when it scrolls sideways. */
  strip?: RefObject<ScrollView | null>;
  /** For a browser; on the phone the tile itself hears a tap. */
  onPress: () => void;
}

type TileGestureProps = ViewProps & { ref: RefObject<View | null> };

const NOWHERE: Point = { x: 0, y: 0 };

const pagePoint = ({ nativeEvent: { pageX, pageY } }: GestureResponderEvent): Point => ({
  x: pageX,
  y: pageY,
});
const minus = (a: Point, b: Point): Point => ({ x: a.x - b.x, y: a.y - b.y });

/** A native scroll view takes every movement to the side, also one that mainly leads to the table. */
const letScroll = (strip: TileGestureOptions['strip'], scrollEnabled: boolean) =>
  strip?.current?.setNativeProps({ scrollEnabled });

function measureDelta(view: View | null): Point {
  let delta = NOWHERE;
  // The answer comes at once.
  view?.measure((_x, _y, _width, _height, pageX, pageY) => {
    delta = pageToWindowDeltaFromView({ x: pageX, y: pageY }, view.getBoundingClientRect());
  });
  return delta;
}

/** Tells a drag from a tap and from a swipe through the hand. For the view around the tile. */
export function useTileGesture({ held, axis, isPlayable, strip }: TileGestureOptions): TileGestureProps {
  const ref = useRef<View>(null);
  const start = useRef(NOWHERE);
  const delta = useRef(NOWHERE);
  const windowPoint = (event: GestureResponderEvent) => minus(pagePoint(event), delta.current);

  // The tile may leave the hand under the finger.
  useEffect(() => () => letScroll(strip, true), [strip]);

  return {
    ref,
    onTouchStart(event) {
      start.current = pagePoint(event);
      if (isPlayable) letScroll(strip, false);
    },
    onTouchEnd: () => letScroll(strip, true),
    onTouchCancel: () => letScroll(strip, true),
    onMoveShouldSetResponderCapture: (event) =>
      isPlayable && isTileDragGesture(minus(pagePoint(event), start.current), axis),
    onResponderGrant(event) {
      delta.current = measureDelta(ref.current);
      held.take(windowPoint(event));
      // Native views may not take the touch back.
      return true;
    },
    onResponderMove: (event) => held.follow(windowPoint(event)),
    onResponderTerminationRequest: () => false,
    onResponderRelease: (event) => held.drop(windowPoint(event)),
    onResponderTerminate: held.giveBack,
  };
}
