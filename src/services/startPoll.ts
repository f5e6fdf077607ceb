import { currentAppState, subscribeAppState } from '../platform/appState';

export interface PollTimes {
  everyMs: number;
  /** Up to so much is added to each pause, so that players don't all ask in the same moment. */
  jitterMs?: number;
}

/** Asks again and again while the app is in front; the first time after a pause. What falls due meanwhile is asked on return. */
export function startPoll(ask: () => unknown, { everyMs, jitterMs = 0 }: PollTimes): () => void {
  let timer: ReturnType<typeof setTimeout>;
  let isDue = false;

  const rest = () => {
    timer = setTimeout(tick, everyMs + Math.floor(Math.random() * jitterMs));
  };
  function tick(): void {
    isDue = currentAppState() === 'background';
    if (isDue) return;
    rest();
    ask();
  }

  rest();
  const stopWatching = subscribeAppState((state) => {
    if (state === 'active' && isDue) tick();
  });
  return () => {
    clearTimeout(timer);
    stopWatching();
  };
}
