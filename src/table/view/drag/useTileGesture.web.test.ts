/*
 * Presses a tile through the hook and then sends pointer events to the document, where the gesture
 * listens once the press has begun. The held tile and `onPress` are mocks, which tell a drag from
 * a tap, and `click` tells whether the click after a press is swallowed.
 */
import { renderHook } from '@testing-library/react-native';
import type { PointerEvent, ScrollView } from 'react-native';
import type { HeldTile } from './useHeldTile';
import { useTileGesture } from './useTileGesture.web';

const held: HeldTile = {
  isHeld: false,
  take: jest.fn(),
  follow: jest.fn(),
  drop: jest.fn(),
  giveBack: jest.fn(),
};
/**
 * Its `current` may stay null: the browser gesture asks whether a strip was given, not what it
 * holds.
 */
const scrolling = { current: null as ScrollView | null };
const onPress = jest.fn();

beforeEach(() => {
  // A new document for each test, so listeners left by an earlier one hear nothing.
  Object.assign(globalThis, { document: new EventTarget() });
  Object.assign(window, { innerWidth: 360, innerHeight: 800 });
});

const send = (type: string, clientX: number, clientY: number, rest: object = {}) =>
  document.dispatchEvent(Object.assign(new Event(type), { pointerId: 1, clientX, clientY, ...rest }));

/** Whether it reaches what lies under the pointer. */
function click(): boolean {
  // `cancelBubble` reads true once a listener has called `stopPropagation`.
  const event = new Event('click');
  document.dispatchEvent(event);
  return !event.cancelBubble;
}

function pressTile(strip?: typeof scrolling): void {
  const { result } = renderHook(() => useTileGesture({ held, axis: 'up', isPlayable: true, strip, onPress }));
  const down = { pointerId: 1, isPrimary: true, button: 0, clientX: 100, clientY: 700 };
  result.current.onPointerDown?.({ nativeEvent: down } as PointerEvent);
}

test('a pointer that leaves the tile at once takes it along, and selects nothing', () => {
  pressTile();
  send('pointermove', 160, 500);
  expect(held.take).toHaveBeenCalledWith({ x: 160, y: 500 });
  // Another pointer's id, so the count of `follow` stays at one.
  send('pointermove', 10, 10, { pointerId: 2 });
  // Only 10 px from the start, but a drag that has begun ends in a drop and never turns back into
  // a tap.
  send('pointerup', 100, 690);
  expect(held.follow).toHaveBeenCalledTimes(1);
  expect(held.drop).toHaveBeenCalledWith({ x: 100, y: 690 });
  expect(click()).toBe(false);
  expect(onPress).not.toHaveBeenCalled();
  send('pointermove', 100, 300);
  expect(held.follow).toHaveBeenCalledTimes(1);
});

test('a pointer that hardly moves taps once, whether its click comes or not', () => {
  pressTile();
  // 7 px is under both limits of 8: still a tap, not yet a drag.
  send('pointermove', 100, 693);
  send('pointerup', 100, 693);
  expect(onPress).toHaveBeenCalledTimes(1);
  expect(held.take).not.toHaveBeenCalled();
  // One click is swallowed for each press; the second passes.
  expect([click(), click()]).toEqual([false, true]);

  pressTile();
  send('pointerup', 100, 700);
  // A key ends the wait for the click, so a click made by the keyboard gets through.
  document.dispatchEvent(new Event('keydown'));
  expect(click()).toBe(true);
});

test('only a hand that scrolls keeps a movement that leads more to the side', () => {
  pressTile(scrolling);
  // 30 px sideways against 20 up: a scrolling hand keeps it, a hand without a strip gives it to
  // the tile.
  send('pointermove', 130, 680);
  expect(held.take).not.toHaveBeenCalled();
  send('pointerup', 130, 680);
  pressTile();
  send('pointermove', 130, 680);
  expect(held.take).toHaveBeenCalled();
});

test.each([
  ['the browser takes the pointer', 'pointercancel', 100, 500, 1],
  ['the pointer leaves the window', 'pointerout', 361, 500, 1],
  ['the pointer only leaves an element', 'pointerout', 100, 500, 0],
])('%s', (_, type, x, y, times) => {
  pressTile();
  send('pointermove', 100, 500);
  send(type, x, y, { relatedTarget: null });
  expect(held.giveBack).toHaveBeenCalledTimes(times);
});
