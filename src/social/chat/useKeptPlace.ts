import type { RefObject } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';

const KEPT: Partial<ScrollViewProps> = { maintainVisibleContentPosition: { minIndexForVisible: 1 } };
const LOOSE: Partial<ScrollViewProps> = {};

/** What the player reads stays in its place while rows come in above it. The list's first child stands before its rows. */
export const useKeptPlace = (
  list: RefObject<ScrollView | null>,
  isKept: boolean,
  _rows: readonly unknown[],
): Partial<ScrollViewProps> => (isKept ? KEPT : LOOSE);
