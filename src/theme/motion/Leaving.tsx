import { memo, useEffect, useState, type ReactNode } from 'react';
import { noteDeparture } from '../dialogs/TapShield';
import { LEAVE_MS } from './presenceTimes';

/** Whether a view that covers others is there: one that is no longer here takes its time to leave. */
export function useIsThere(isHere: boolean): boolean {
  const [isThere, setIsThere] = useState(isHere);
  if (isHere && !isThere) setIsThere(true);
  const isLeaving = isThere && !isHere;
  useEffect(() => {
    if (!isLeaving) return undefined;
    const timer = setTimeout(() => setIsThere(false), LEAVE_MS);
    return () => clearTimeout(timer);
  }, [isLeaving]);
  useEffect(() => (isHere ? noteDeparture : undefined), [isHere]);
  return isThere;
}

interface LeavingProps {
  isHere: boolean;
  children: ReactNode;
}

/** What leaves stays as it was, whatever has become of its subject. */
export const Leaving = memo(
  ({ children }: LeavingProps) => children,
  (_shown, { isHere }) => !isHere,
);
