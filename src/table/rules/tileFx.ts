/**
 * Lists the tile effects once, so that the type and the runtime check cannot drift apart.
 */
export const TILE_FX_IDS = [
  'madeira',
  'orvalho',
  'gelo',
  'brasa',
  'eclipse',
  'tempestade',
  'sol',
  'fenix',
] as const;

export type TileFxId = (typeof TILE_FX_IDS)[number];

export const isTileFxId = (value: unknown): value is TileFxId => TILE_FX_IDS.some((id) => id === value);
