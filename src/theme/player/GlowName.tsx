import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { Text } from '../Text';

interface GlowNameProps {
  name: string;
  /** "#RRGGBB"; any other text gives no glow. */
  glow?: string | null;
  numberOfLines?: number;
  style?: StyleProp<TextStyle>;
}

function safeGlow(glow: string | null | undefined): string | null {
  const color = glow?.trim().toUpperCase() ?? '';
  return /^#[0-9A-F]{6}$/.test(color) ? color : null;
}

export function GlowName({ name, glow, numberOfLines = 1, style }: GlowNameProps) {
  const color = safeGlow(glow);
  return (
    <View style={styles.box}>
      {color && (
        <Text
          aria-hidden
          numberOfLines={numberOfLines}
          style={[style, StyleSheet.absoluteFill, styles.glow, { color }]}
        >
          {name}
        </Text>
      )}
      <Text numberOfLines={numberOfLines} style={[style, color && styles.lit]}>
        {name}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, flexShrink: 1, minWidth: 0 },
  glow: { opacity: 0.32 },
  lit: { color: '#F2F7FF' },
});
