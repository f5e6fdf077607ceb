/*
 * Calls the hook's touch handlers by hand, in the order a real touch would: start, the question
 * whether to capture, grant, move, release. The held tile and the scrolling hand are mocks, which
 * show what the gesture passes on and when scrolling is switched.
 */
import { renderHook } from '@testing-library/react-native';
import type { ScrollView, View } from 'react-native';
import type { HeldTile } from './useHeldTile';
import { useTileGesture } from './useTileGesture';

const held: HeldTile = {
  isHeld: false,
  take: jest.fn(),
  follow: jest.fn(),
  drop: jest.fn(),
  giveBack: jest.fn(),
};
const strip = { current: { setNativeProps: jest.fn() } as unknown as ScrollView };

/** Below a status bar of 24 px that only the window counts. */
const tileView = {
  // The page puts the view at y 700 and the window at 724, so each point handed on has to gain 24:
  // page y 710 becomes 734.
  measure: (answer: (...numbers: number[]) => void) => answer(0, 0, 30, 50, 100, 700),
  getBoundingClientRect: () => ({ x: 100, y: 724 }),
} as unknown as View;

const at = (pageX: number, pageY: number) => ({ nativeEvent: { pageX, pageY } }) as never;

/**
 * The ref is set before the touch starts because the grant measures that view. Every touch begins
 * at page point (110, 720).
 */
function holdTile(isPlayable = true) {
  const options = { held, axis: 'up' as const, isPlayable, strip, onPress: jest.fn() };
  const view = renderHook(() => useTileGesture(options)).result.current;
  view.ref.current = tileView;
  view.onTouchStart?.(at(110, 720));
  return view;
}

test('a way to the table takes the tile along, in px of the window', () => {
  const tile = holdTile();
  // From the start this is 20 px sideways and 15 up, so it stays with the hand. The next, 5
  // sideways and 10 up, leads to the table.
  expect(tile.onMoveShouldSetResponderCapture?.(at(130, 705))).toBe(false);
  expect(tile.onMoveShouldSetResponderCapture?.(at(115, 710))).toBe(true);
  expect(tile.onResponderGrant?.(at(115, 710))).toBe(true);
  expect(held.take).toHaveBeenCalledWith({ x: 115, y: 734 });
  tile.onResponderMove?.(at(120, 500));
  expect(held.follow).toHaveBeenCalledWith({ x: 120, y: 524 });
  tile.onResponderRelease?.(at(120, 400));
  expect(held.drop).toHaveBeenCalledWith({ x: 120, y: 424 });
});

test('the hand does not scroll under a finger on a tile that can be taken', () => {
  const setNativeProps = jest.mocked(strip.current.setNativeProps);
  const tile = holdTile();
  expect(setNativeProps).toHaveBeenLastCalledWith({ scrollEnabled: false });
  tile.onTouchCancel?.(at(110, 720));
  expect(setNativeProps).toHaveBeenLastCalledWith({ scrollEnabled: true });
  setNativeProps.mockClear();
  // Even 120 px straight up takes nothing when the tile is not playable, and the scrolling is left
  // alone.
  expect(holdTile(false).onMoveShouldSetResponderCapture?.(at(110, 600))).toBe(false);
  expect(setNativeProps).not.toHaveBeenCalled();
});
