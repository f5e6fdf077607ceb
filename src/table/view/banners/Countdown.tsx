import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';
import { Text } from '../../../theme/Text';
import { useSecondsUntil } from '../../../theme/useSecondsUntil';
import { fmtCountdown } from './fmtCountdown';

/** Outside of what is read aloud, for it changes with every second. */
export function Countdown({ deadline, style }: { deadline: number; style: StyleProp<TextStyle> }) {
  useSecondsUntil(deadline);
  return (
    <Text accessibilityRole="timer" style={[style, styles.whole]}>
      {fmtCountdown(deadline)}
    </Text>
  );
}

const styles = StyleSheet.create({ whole: { flexShrink: 0 } });
