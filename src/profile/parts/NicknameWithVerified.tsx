import { StyleSheet, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';
import { VerifiedBadge } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { dark } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface NicknameWithVerifiedProps {
  name: string;
  verified?: boolean;
  suffix?: string;
  textStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
}

/** Where there is little room the name gives way, and the mark stays whole. */
export const NicknameWithVerified = ({
  name,
  verified,
  suffix = '',
  textStyle,
  style,
}: NicknameWithVerifiedProps) => (
  <View style={[styles.row, style]}>
    <Text numberOfLines={1} style={[styles.name, textStyle]}>
      {name + suffix}
    </Text>
    <VerifiedBadge verified={verified} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4, flexShrink: 1, maxWidth: '100%' },
  name: { flexShrink: 1, color: dark.text, ...typeset.row, fontWeight: '700' },
});
