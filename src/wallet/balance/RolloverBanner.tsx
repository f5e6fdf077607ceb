import { StyleSheet, View } from 'react-native';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconInfo } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';

export const bonusWalletRemainingMessage = (reais: number): string =>
  `Falta jogar ${formatBrl(reais)} pra liberar seu bônus.`;

/** Leads to how a bonus is released. How much of it is done is not known, so the track stays empty. */
export const RolloverBanner = ({ remaining, onPress }: { remaining: number; onPress: () => void }) => (
  <EdgePressable style={styles.banner} clicks onPress={onPress}>
    <View style={styles.track} />
    <Text style={styles.text}>{bonusWalletRemainingMessage(remaining)}</Text>
    <View style={styles.hint}>
      <IconInfo size={14} color={colors.warning} strokeWidth={2.2} />
      <Text style={styles.hintText}>Toque para saber como liberar seu bônus</Text>
    </View>
  </EdgePressable>
);

const styles = StyleSheet.create({
  banner: {
    paddingTop: 13,
    paddingHorizontal: 14,
    paddingBottom: 11,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: 'rgba(251,191,36,0.36)',
    backgroundColor: '#1D1A10',
  },
  track: { height: 4, borderRadius: 2, backgroundColor: 'rgba(255,255,255,0.14)' },
  text: { marginTop: 10, color: '#F3E9D0', ...typeset.row, fontWeight: '700' },
  hint: { flexDirection: 'row', alignItems: 'center', gap: 5, marginTop: 3 },
  hintText: { flexShrink: 1, color: colors.warning, ...typeset.small, fontWeight: '600' },
});
