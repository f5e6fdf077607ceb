import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Text } from '../../theme/Text';
import { radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { CHALLENGE_COLORS } from './challengeColors';

/** The cards of the challenges have a green of their own. */
export const ChallengeCard = ({ style, children }: { style?: StyleProp<ViewStyle>; children: ReactNode }) => (
  <View style={[styles.card, style]}>{children}</View>
);

export const ChallengeHeading = ({ children }: { children: string }) => (
  <Text accessibilityRole="header" style={styles.heading}>
    {children}
  </Text>
);

const styles = StyleSheet.create({
  card: {
    padding: 14,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: CHALLENGE_COLORS.line,
    backgroundColor: CHALLENGE_COLORS.card,
  },
  heading: { color: CHALLENGE_COLORS.text, ...typeset.money, fontWeight: '800' },
});
