import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { isTablet } from '../../../theme/scale';
import { Text } from '../../../theme/Text';
import { dark } from '../../../theme/tokens';
import { typeset } from '../../../theme/typeset';

interface ScoreBoxFrameProps {
  /** Upright, where it shares the bar with round buttons. */
  compact: boolean;
  /** The last line, between two hairlines. */
  footer: string;
  spoken: string;
  children: ReactNode;
}

export const ScoreBoxFrame = ({ compact, footer, spoken, children }: ScoreBoxFrameProps) => (
  <View
    accessible
    accessibilityRole="image"
    accessibilityLabel={spoken}
    style={[styles.box, compact ? styles.compact : styles.wide, isTablet && styles.large]}
  >
    {children}
    <View style={styles.footer}>
      <View style={styles.hairline} />
      <Text numberOfLines={1} style={styles.footerText}>
        {footer}
      </Text>
      <View style={styles.hairline} />
    </View>
  </View>
);

const styles = StyleSheet.create({
  box: {
    justifyContent: 'center',
    borderRadius: 10,
    borderWidth: 1,
    borderColor: 'rgba(255,236,190,0.18)',
    backgroundColor: '#0C1812',
  },
  /** With the buttons beside it. */
  large: { transform: [{ scale: 1.5 }], transformOrigin: 'top left' },
  compact: { width: 120, height: 46 },
  wide: { width: 132, height: 58 },
  footer: { flexDirection: 'row', alignItems: 'center', gap: 5, paddingHorizontal: 8 },
  footerText: { color: dark.textSecond, ...typeset.tiny },
  hairline: { flex: 1, height: 1, backgroundColor: 'rgba(255,255,255,0.18)' },
});
