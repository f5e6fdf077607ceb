import { useSyncExternalStore } from 'react';
import { subscribeAppState } from '../platform/appState';

const listeners = new Set<() => void>();
let stop: (() => void) | undefined;

/** One clock for all: a list may show many. */
function everySecond(listener: () => void): () => void {
  listeners.add(listener);
  stop ??= startClock();
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    stop?.();
    stop = undefined;
  };
}

function startClock(): () => void {
  const tell = () => listeners.forEach((listener) => listener());
  const timer = setInterval(tell, 1000);
  const stopWatching = subscribeAppState(tell);
  return () => {
    clearInterval(timer);
    stopWatching();
  };
}

/** What follows from the time. Draws its owner anew only when it becomes another. */
export const useTimeFact = <Fact extends string | number | boolean>(read: () => Fact): Fact =>
  useSyncExternalStore(everySecond, read, read);
