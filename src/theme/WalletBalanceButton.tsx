import { Pressable, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { Gradient } from './Gradient';
import { Text } from './Text';
import { colors, fonts } from './tokens';

const balanceFormat = new Intl.NumberFormat('pt-BR');

interface WalletBalanceButtonProps {
  /** Reais. */
  balance: number;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  height?: number;
}

export const WalletBalanceButton = ({ balance, onPress, style, height }: WalletBalanceButtonProps) => (
  <Pressable
    accessibilityRole="button"
    onPress={onPress}
    style={({ pressed }) => [
      styles.pill,
      height !== undefined && { height },
      pressed && styles.pressed,
      style,
    ]}
  >
    <Gradient
      colors={[colors.primaryLight, colors.primary]}
      start={{ x: 0, y: 0 }}
      end={{ x: 1, y: 1 }}
      style={StyleSheet.absoluteFill}
    />
    <Text style={styles.balance}>{`R$ ${balanceFormat.format(balance)}`}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  pill: {
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: 14,
    borderRadius: 12,
    overflow: 'hidden',
  },
  pressed: { opacity: 0.85 },
  balance: { color: '#0a1f0a', fontSize: fonts.sizes.sm, fontWeight: '900' },
});
