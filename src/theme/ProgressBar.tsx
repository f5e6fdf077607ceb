import { StyleSheet, View, type AccessibilityProps, type StyleProp, type ViewStyle } from 'react-native';
import { dark } from './tokens';

interface ProgressBarProps extends AccessibilityProps {
  /** From 0 to 1; what lies outside counts as the nearer of the two. */
  share: number;
  /** 4 inside a row, 8 where it is the card's subject. */
  height?: number;
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** Where no text beside it tells the numbers, it takes them as accessibility properties. */
export function ProgressBar({
  share,
  height = 4,
  color = dark.greenBright,
  style,
  ...spoken
}: ProgressBarProps) {
  const filled = Math.min(1, Math.max(0, share)) || 0;
  const shape = { height, borderRadius: height / 2 };
  return (
    <View {...spoken} style={[styles.track, shape, style]}>
      {filled > 0 && (
        <View style={[styles.fill, shape, { width: `${filled * 100}%`, backgroundColor: color }]} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  track: { overflow: 'hidden', backgroundColor: 'rgba(255,255,255,0.14)' },
  // The first step shows, however small.
  fill: { minWidth: 4 },
});
