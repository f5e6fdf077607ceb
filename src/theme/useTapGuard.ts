import { useEffect, useState } from 'react';
import type { ViewStyle } from 'react-native';

const DOUBLE_TAP_MS = 400;

/**
 * For what comes up by itself, or in place of a button: it takes no touch at first, as a tap that falls then was meant
 * for what lay there before. `shown` names what there is to press.
 */
export function useTapGuard(shown = ''): ViewStyle {
  const [settled, setSettled] = useState<string | null>(null);
  useEffect(() => {
    const timer = setTimeout(() => setSettled(shown), DOUBLE_TAP_MS);
    return () => clearTimeout(timer);
  }, [shown]);
  return { pointerEvents: settled === shown ? 'auto' : 'none' };
}
