import { useEffect, useState } from 'react';
import type { ViewStyle } from 'react-native';

export const DOUBLE_TAP_MS = 400;

/**
 * What comes up under a finger takes no touch at first: a tap that falls then was meant for what lay there before. Every
 * dialog has it; `shown` names what there is to press where that changes in place, and all of it may be pressed at once
 where the place itself is not new.
 */
export function useTapGuard(shown = '', { isNew = true } = {}): ViewStyle {
  const [settled, setSettled] = useState(isNew ? null : shown);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(shown), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [shown]);
  return { pointerEvents: settled === shown ? 'auto' : 'none' };
}
