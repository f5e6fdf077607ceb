import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Gradient } from './Gradient';
import { Text } from './Text';
import { dark, radius } from './tokens';
import { typeset } from './typeset';

interface PanelProps {
  title?: string;
  /** 2 on a screen without a title, or keys and screen readers would begin here. */
  titleLevel?: number;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A card with a subject of its own. */
export const Panel = ({ title, titleLevel, style, children }: PanelProps) => (
  <View style={[styles.panel, style]}>
    <Gradient
      colors={['#1A2420', dark.card]}
      locations={[0, 0.55]}
      start={{ x: 0.3, y: 0 }}
      end={{ x: 0.7, y: 1 }}
      style={styles.paint}
    />
    {title ? (
      <Text accessibilityRole="header" aria-level={titleLevel} style={styles.title}>
        {title}
      </Text>
    ) : null}
    {children}
  </View>
);

const styles = StyleSheet.create({
  panel: {
    overflow: 'hidden',
    padding: 14,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: dark.border,
  },
  // Icons are no positioned elements in a browser and would vanish under the paint.
  paint: { ...StyleSheet.absoluteFill, zIndex: -1 },
  title: { marginBottom: 4, color: dark.text, ...typeset.money, fontWeight: '800' },
});
