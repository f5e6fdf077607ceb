/*
 * Checks the web version of the flight motion without a browser: fake elements record each
 * animation that is asked for, and the tests set its time and end it by hand. The hook is rendered
 * in strict mode, where effects run twice on mounting, so a way that was not cancelled properly
 * would show up as a second running one.
 */
import { renderHook } from '@testing-library/react-native';
import { StrictMode, type RefObject } from 'react';
import type { View } from 'react-native';
import { localFlight } from '../../../../tests/helpers/localFlight';
import { flightBox } from './flightCourse';
import type { TileFlight } from './types';
import { useFlightMotion } from './useFlightMotion.web';

interface Motion {
  frames: Keyframe[];
  duration: number;
  currentTime: number;
  isOver: boolean;
  cancel: () => void;
  onfinish?: () => void;
}

/** Stands in for the view's element and keeps what the browser is asked to animate. */
function fakeView(ref: RefObject<View | null> | undefined, motions: Motion[]): void {
  // Nothing moves by itself: `currentTime` stays 0 until a test sets it, which stands for the time
  // the browser has played.
  const animate = (frames: Keyframe[], { duration }: { duration: number }) => {
    const motion: Motion = { frames, duration, currentTime: 0, isOver: false, cancel: () => undefined };
    motion.cancel = () => (motion.isOver = true);
    motions.push(motion);
    return motion;
  };
  ref!.current = { animate } as unknown as View;
}

const onRest = jest.fn();

function fly(first: TileFlight) {
  const place: Motion[] = [];
  const face: Motion[] = [];
  const box = flightBox(first);
  const { rerender, unmount } = renderHook(
    (flight: TileFlight) => {
      const motion = useFlightMotion(flight, box, onRest);
      // Filled in during rendering, because the layout effects that follow already call `animate`
      // on these refs.
      fakeView(motion.place.ref, place);
      fakeView(motion.edge.ref, []);
      fakeView(motion.face.ref, face);
      return motion;
    },
    { initialProps: first, wrapper: StrictMode },
  );
  // Cancelled motions stay in the list and are filtered out here. The property tells apart what
  // shares a view: the way uses `transform`, the rise `translate`, the settling `scale`.
  const running = (motions: Motion[], property: keyof Keyframe) =>
    motions.filter(({ isOver, frames }) => !isOver && property in frames[0]);
  return {
    rerender,
    unmount,
    ways: () => running(place, 'transform'),
    turns: () => running(face, 'transform'),
    settles: () => running(face, 'scale'),
  };
}

test('one way at a time: a tile that is aimed anew goes on from where the browser draws it', () => {
  const { ways, turns, rerender, unmount } = fly(localFlight);
  const [way] = ways();
  expect(ways()).toHaveLength(1);
  expect(way).toMatchObject({
    duration: 250,
    frames: [{ transform: 'translate(204px, 507px)' }, { transform: 'translate(71px, 89px)' }],
  });

  // Half the time is 0.875 of the eased way: x is 204 - 133 × 0.875 = 87.625 and y is 507 - 418 ×
  // 0.875 = 141.25. The new way must start there and take the 125 ms that are left.
  way.currentTime = 125;
  rerender({ ...localFlight, to: { x: 10, y: 20, width: 28, height: 50 }, toRotation: 0 });
  expect(ways()).toHaveLength(1);
  expect(ways()[0]).toMatchObject({
    duration: 125,
    frames: [{ transform: 'translate(87.625px, 141.25px)' }, { transform: 'translate(10px, 20px)' }],
  });
  expect(turns()[0].frames[0].transform).toMatch(/^rotate\(-78.75deg\)/);

  expect(onRest).not.toHaveBeenCalled();
  ways()[0].onfinish?.();
  expect(onRest).toHaveBeenCalledTimes(1);
  unmount();
  // Unmounting has to cancel the way and the turn, even after the way has reported its end.
  expect([...ways(), ...turns()]).toEqual([]);
});

test('only a tile that lands while it is shown settles', () => {
  const { settles, rerender } = fly(localFlight);
  expect(settles()).toHaveLength(0);
  rerender({ ...localFlight, landed: true });
  expect(settles()).toHaveLength(1);
  expect(fly({ ...localFlight, landed: true }).settles()).toHaveLength(0);
});
