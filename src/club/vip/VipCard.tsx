import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { VIP_NAVY } from '../../theme/player/PlayerMarks';
import { Text } from '../../theme/Text';
import { dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

interface VipCardProps {
  title?: string;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export const VipCard = ({ title, style, children }: VipCardProps) => (
  <View style={[styles.card, style]}>
    {title && (
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
    )}
    {children}
  </View>
);

/** What the cards of the membership share. */
export const vipTexts = StyleSheet.create({
  text: { color: '#DCE8F2', ...typeset.note, fontVariant: ['tabular-nums'] },
  quiet: { color: '#C6D3DF', ...typeset.hint },
  big: { color: dark.text, ...typeset.title },
});

const styles = StyleSheet.create({
  card: {
    padding: 16,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: 'rgba(102,199,255,0.24)',
    backgroundColor: VIP_NAVY,
  },
  title: { color: dark.text, ...typeset.money, fontWeight: '800' },
});
