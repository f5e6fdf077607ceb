import { useEffect, useState } from 'react';
import { tableTimeout } from '../session/tableGuards';

/** Whether the texts may lie on the animation: it has to be there, and some documents make room for them first. */
export function useBatidaLabelsVisible(isReady: boolean, dueAtMs: number): boolean {
  const [isDue, setDue] = useState(() => Date.now() >= dueAtMs);
  useEffect(() => {
    const timer = tableTimeout(() => setDue(true), Math.max(0, dueAtMs - Date.now()));
    return () => clearTimeout(timer);
  }, [dueAtMs]);
  return isReady && isDue;
}
