import { getItem, setItem } from '../platform/storage';

const KEY = '@pedravox_place_heights';

export interface Place {
  /** By which the device remembers how high it was. */
  name: string;
  /** Before the device knows it. */
  firstHeight: number;
}

/** By the names of the places. */
let heights: Partial<Record<string, number>> = {};

// Rooms are loaded before they are drawn.
getItem(KEY)
  .then((stored) => {
    heights = { ...JSON.parse(stored ?? '{}'), ...heights };
  })
  .catch(() => undefined);

export const keptHeight = ({ name, firstHeight }: Place): number => heights[name] ?? firstHeight;

/** For the next visit, which begins without a place of no height. */
export function rememberHeight(name: string, height: number): void {
  if (height === heights[name]) return;
  heights[name] = height;
  setItem(KEY, JSON.stringify(heights)).catch(() => undefined);
}
