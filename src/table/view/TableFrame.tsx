import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { isTablet } from '../../theme/scale';
import { useTableLayout } from './layout/TableLayoutProvider';
import { targetTableHeight, uprightTableMaxWidth } from './layout/tableSize';

/** The place of the table on screen. */
export function TableFrame({ children }: { children: ReactNode }) {
  const layout = useTableLayout();
  const { isPortrait } = layout;
  return (
    <View style={isPortrait ? styles.uprightArea : styles.lyingArea}>
      <View
        style={[
          styles.frame,
          isPortrait
            ? [styles.upright, { maxWidth: uprightTableMaxWidth(layout.width) }]
            : [styles.lying, { height: targetTableHeight(layout) }],
        ]}
      >
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  uprightArea: { flex: 1, alignItems: 'center' },
  lyingArea: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  frame: { alignSelf: 'center' },
  upright: { flex: 1, width: '100%' },
  lying: isTablet ? { width: '97%', maxWidth: 1280 } : { width: '92%', maxWidth: 1020 },
});
