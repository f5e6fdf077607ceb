import { useEffect, useState } from 'react';
import { tableInterval } from '../session/tableGuards';

const TICK_MS = 120;

/** The device's time, read often while something runs down to `until`, and not at all otherwise. */
export function useCooldownClock(until: number): number {
  const [now, setNow] = useState(Date.now);
  useEffect(() => {
    if (until <= Date.now()) return undefined;
    const timer = tableInterval(() => {
      const time = Date.now();
      setNow(time);
      if (time >= until) clearInterval(timer);
    }, TICK_MS);
    return () => clearInterval(timer);
  }, [until]);
  return now;
}
