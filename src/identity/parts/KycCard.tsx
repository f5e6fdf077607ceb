import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Gradient } from '../../theme/Gradient';
import { GrowingTexts } from '../../theme/Text';
import { dark, radius } from '../../theme/tokens';

/** What one step asks for. */
export const KycCard = ({ children }: { children: ReactNode }) => (
  <View style={styles.card}>
    <Gradient
      colors={['#1A2420', dark.card]}
      locations={[0, 0.55]}
      start={{ x: 0.3, y: 0 }}
      end={{ x: 0.7, y: 1 }}
      style={StyleSheet.absoluteFill}
    />
    <GrowingTexts value>{children}</GrowingTexts>
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginTop: 12,
    padding: 16,
    borderRadius: radius.lg,
    borderWidth: 1,
    borderColor: dark.border,
    overflow: 'hidden',
  },
});
