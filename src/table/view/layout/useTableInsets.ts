import type { ViewStyle } from 'react-native';
import { useTableLayout } from './TableLayoutProvider';
import { uprightTableTop } from './tableSize';

/** What the table leaves free around itself. */
export function useTableInsets(): ViewStyle {
  const { isPortrait, topInset, bottomInset } = useTableLayout();
  return isPortrait
    ? {
        paddingTop: uprightTableTop(topInset),
        paddingBottom: Math.max(bottomInset, 12),
        paddingHorizontal: 10,
      }
    : { paddingHorizontal: 8, paddingVertical: 2 };
}
