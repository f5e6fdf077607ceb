import type { RefObject } from 'react';
import type { View } from 'react-native';
import { createStore, type StoreApi } from 'zustand';
import type { Point } from '../../board/rects';
import type { Reaction } from '../../rules/gameReactions';

/** Told apart by its number: the same player may say the same thing again. */
export interface Bubble {
  label: string;
  nonce: number;
  durationMs?: number;
  /** Of a duo player, who has two; without one it stands at both. */
  seat?: number;
}

/** Points of the layer in which tomatoes fly. */
interface TomatoOnItsWay {
  id: number;
  from: Point;
  to: Point;
}

export interface ReactionsState {
  /** The device's epoch ms before which the player sends nothing more. */
  cooldownUntil: number;
  /** The player's, beside those that everybody has. */
  ownReactions: readonly Reaction[];
  tomatoCount: number;
  /** The player is choosing who gets the tomato. */
  isAiming: boolean;
  /** What is being said, by user id. */
  bubbles: Readonly<Partial<Record<string, Bubble>>>;
  /** Who has just drawn a tile: user id to a number that changes with each. */
  drawMarkers: Readonly<Partial<Record<string, number>>>;
  tomatoes: readonly TomatoOnItsWay[];
}

export interface TableReactions {
  readonly state: StoreApi<ReactionsState>;
  readonly tomatoLayer: RefObject<View | null>;
  /** A thrown tomato waits for the server's answer. */
  isThrowing: boolean;
  lastNonce: number;
}

export const createTableReactions = (): TableReactions => ({
  state: createStore<ReactionsState>(() => ({
    cooldownUntil: 0,
    ownReactions: [],
    tomatoCount: 0,
    isAiming: false,
    bubbles: {},
    drawMarkers: {},
    tomatoes: [],
  })),
  tomatoLayer: { current: null },
  isThrowing: false,
  lastNonce: 0,
});
