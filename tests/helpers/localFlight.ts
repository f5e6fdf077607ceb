import type { TileFlight } from '../../src/table/motion/tilePlay/types';

/** From the hand, where the tile stands, to the board, where it lies. */
export const localFlight: TileFlight = {
  id: 1,
  key: 'game:1:3-5',
  kind: 'local',
  effect: 'gelo',
  imageTile: [3, 5],
  baseW: 36,
  baseH: 64,
  from: { x: 200, y: 500, width: 36, height: 64 },
  to: { x: 60, y: 100, width: 50, height: 28 },
  fromRotation: 0,
  toRotation: -90,
  fromScale: { x: 1, y: 1 },
  toScale: { x: 28 / 36, y: 50 / 64 },
  durationMs: 250,
  lift: 20,
  fadeIn: false,
  landed: false,
  startedAt: 0,
};
