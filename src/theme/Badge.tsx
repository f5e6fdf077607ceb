import { StyleSheet, type StyleProp, type TextStyle } from 'react-native';
import { Text } from './Text';
import { typeset } from './typeset';

interface BadgeProps {
  text: string;
  /** Six digits. */
  color: string;
  style?: StyleProp<TextStyle>;
}

/** What has become of a thing, beside its name. */
export const Badge = ({ text, color, style }: BadgeProps) => (
  <Text
    numberOfLines={1}
    style={[styles.badge, { color, borderColor: `${color}55`, backgroundColor: `${color}1A` }, style]}
  >
    {text}
  </Text>
);

const styles = StyleSheet.create({
  badge: {
    flexShrink: 0,
    paddingHorizontal: 8,
    borderRadius: 11,
    borderWidth: 1,
    ...typeset.tiny,
    lineHeight: 20,
    fontWeight: '700',
  },
});
