import { useLayoutEffect, useRef } from 'react';
import type { ViewStyle } from 'react-native';
import type { useKeptPlace as useNativeKeptPlace } from './useKeptPlace';

/** Browsers have a way of their own: not all, not at the upper edge, and also where the list follows its end. */
const PLAIN = { style: { overflowAnchor: 'none' } as ViewStyle };

export const useKeptPlace: typeof useNativeKeptPlace = (list, isKept, rows) => {
  const before = useRef<{ row: HTMLElement; top: number } | null>(null);
  useLayoutEffect(() => {
    const view = list.current?.getScrollableNode() as HTMLElement | undefined;
    const row = isKept && view?.firstElementChild?.children[1];
    if (before.current?.row.isConnected && view)
      view.scrollTop += before.current.row.offsetTop - before.current.top;
    before.current = row instanceof HTMLElement ? { row, top: row.offsetTop } : null;
  }, [list, isKept, rows]);
  return PLAIN;
};
