import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { Text } from '../Text';

interface GlowNameProps {
  name: string;
  /** "#RRGGBB"; any other text gives no glow. */
  glow?: string | null;
  numberOfLines?: number;
  /** What stands beside it keeps to it, wherever there is room. */
  isTight?: boolean;
  style?: StyleProp<TextStyle>;
}

const GLOW_PX = 6;

function safeGlow(glow: string | null | undefined): string | null {
  const color = glow?.trim().toUpperCase() ?? '';
  return /^#[0-9A-F]{6}$/.test(color) ? color : null;
}

export function GlowName({ name, glow, numberOfLines = 1, isTight = false, style }: GlowNameProps) {
  const color = safeGlow(glow);
  return (
    <View style={[styles.box, !isTight && styles.wide]}>
      <Text numberOfLines={numberOfLines} style={[style, color && { ...styles.lit, textShadowColor: color }]}>
        {name}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexShrink: 1, minWidth: 0 },
  wide: { flexGrow: 1 },
  lit: {
    // Room for the light, which the text's own box cuts off.
    margin: -GLOW_PX,
    padding: GLOW_PX,
    // Browsers hold a line of text within its parent, and would cut the name by that room.
    maxWidth: '200%',
    color: '#F2F7FF',
    textShadowRadius: GLOW_PX,
    textShadowOffset: { width: 0, height: 0 },
  },
});
