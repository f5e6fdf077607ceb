import { useSyncExternalStore } from 'react';
import { subscribeAppState } from '../platform/appState';

function everySecond(listener: () => void): () => void {
  const timer = setInterval(listener, 1000);
  const stopWatching = subscribeAppState(listener);
  return () => {
    clearInterval(timer);
    stopWatching();
  };
}

/** What follows from the time. Draws its owner anew only when it becomes another. */
export const useTimeFact = <Fact extends string | number | boolean>(read: () => Fact): Fact =>
  useSyncExternalStore(everySecond, read, read);
