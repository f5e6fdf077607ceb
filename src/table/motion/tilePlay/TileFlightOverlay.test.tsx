/*
 * Renders the overlay with hand-made flights and impacts under fake timers, and collects in `told`
 * which callback came and for which id. A change of the table is played by a rerender with another
 * list. The helper's flight takes 250 ms, and the waits are chosen around that.
 */
import { act, render, screen } from '@testing-library/react-native';
import { StrictMode } from 'react';
import { View } from 'react-native';
import { localFlight as flight } from '../../../../tests/helpers/localFlight';
import { TileFlightOverlay } from './TileFlightOverlay';
import type { TileFlight, TileImpact } from './types';

const impact: TileImpact = { id: 1, key: flight.key, effect: 'madeira', rect: flight.to };

// Without the phone's own driver, so that the movements take their time.
jest.mock('../../../theme/motion/animateTo', () => ({
  ...jest.requireActual('../../../theme/motion/animateTo'),
  useNativeDriver: false,
}));

const told: string[] = [];
const tell = (what: string) => (id: number) => told.push(`${what} ${id}`);
const callbacks = {
  onFlightArrive: tell('arrived'),
  onFlightCancel: tell('lost'),
  onImpactDone: tell('burst'),
};

/**
 * In development StrictMode mounts, runs the effect cleanups and mounts again, so a loss reported
 * straight from a cleanup would show up in `told`.
 */
const overlay = (flights: TileFlight[], impacts: TileImpact[] = [], hideFx = false) => (
  <StrictMode>
    <TileFlightOverlay {...{ flights, impacts, hideFx }} {...callbacks} containerRef={{ current: null }} />
  </StrictMode>
);

beforeEach(() => {
  jest.useFakeTimers();
  told.length = 0;
});
afterEach(() => jest.useRealTimers());

const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

test('a tile arrives once, also if its place moves after that, and is no loss when it goes', async () => {
  const { rerender } = render(overlay([flight]));
  await pass(200);
  expect(told).toEqual([]);
  await pass(100);
  expect(told).toEqual(['arrived 1']);
  // The landed tile still has a way to go to x 90; the end of that move must not count as a second
  // arrival.
  rerender(overlay([{ ...flight, landed: true, to: { ...flight.to, x: 90 } }]));
  await pass(500);
  rerender(overlay([]));
  await pass(0);
  expect(told).toEqual(['arrived 1']);
});

test('a tile that is taken out of the air is lost once, but not if only its layer is made anew', async () => {
  const { rerender } = render(<View key="first">{overlay([flight])}</View>);
  await pass(100);
  // Another key makes React discard the old layer and build a new one, while the flight itself is
  // still in the list.
  rerender(<View key="second">{overlay([flight])}</View>);
  await pass(100);
  expect(told).toEqual([]);
  rerender(<View key="second">{overlay([])}</View>);
  await pass(500);
  expect(told).toEqual(['lost 1']);
});

test('a tile that is aimed anew on its way arrives when it should have, at the new place', async () => {
  const { rerender } = render(overlay([flight]));
  await pass(150);
  // 150 of the 250 ms are over, so 100 are left and the next 130 suffice; a flight begun afresh
  // would still be in the air.
  rerender(overlay([{ ...flight, to: { x: 10, y: 20, width: 28, height: 50 }, toRotation: 0 }]));
  await pass(130);
  expect(told).toEqual(['arrived 1']);
  expect(screen.getByTestId('tile-flight-local', { includeHiddenElements: true })).toHaveStyle({
    transform: [{ translateX: 10 }, { translateY: 20 }, { translateY: 0 }],
  });
});

test('a burst tells its end once, and is left out with the effects', async () => {
  const { rerender } = render(overlay([], [impact]));
  await pass(300);
  expect(told).toEqual([]);
  await pass(300);
  expect(told).toEqual(['burst 1']);
  // With the effects hidden no burst is mounted, so nothing calls back for id 2.
  rerender(overlay([], [{ ...impact, id: 2 }], true));
  await pass(600);
  expect(told).toEqual(['burst 1']);
});
