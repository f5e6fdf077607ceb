import { useNow } from '../useNow';

/** The server's time, by the offset that the game store keeps. */
export const usePodiumNow = (serverOffsetMs = 0, running = true): number => useNow(running) + serverOffsetMs;
