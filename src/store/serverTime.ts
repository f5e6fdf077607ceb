import { useGameStore } from './game.store';

/** A moment by the server's clock, told by the device's. Both are epoch ms. */
export const deviceTimeOf = (serverTime: number): number =>
  serverTime - useGameStore.getState().serverOffsetMs;

export const serverNow = (): number => Date.now() + useGameStore.getState().serverOffsetMs;
