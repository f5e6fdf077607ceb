import { StyleSheet, View } from 'react-native';
import { Button } from '../../theme/Button';
import type { Face } from '../../theme/EdgedFace';
import { EdgePressable } from '../../theme/EdgePressable';
import { IconPlus, IconUpload } from '../../theme/icons';
import { Text } from '../../theme/Text';
import { colors, dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';

/** As solid as its neighbour: taking money out is no lesser choice. */
const WITHDRAW_FACE: Face = { colors: ['#22302A', '#22302A'], edge: '#060B09', edgeBelow: 3 };

interface WalletActionsProps {
  isVerified: boolean;
  /** Without it money can only leave. */
  onDeposit?: () => void;
  /** Before a withdrawal; without a connection it takes a while. */
  isFindingBalance: boolean;
  onWithdraw: () => void;
}

export const WalletActions = ({
  isVerified,
  onDeposit,
  isFindingBalance,
  onWithdraw,
}: WalletActionsProps) => (
  <View style={styles.row}>
    {onDeposit && (
      <Button
        title="Depositar"
        before={<IconPlus size={20} color={colors.textOnPrimary} strokeWidth={2.6} />}
        style={styles.action}
        onPress={onDeposit}
      />
    )}
    <EdgePressable
      face={WITHDRAW_FACE}
      accessibilityLabel={isVerified ? 'Sacar' : 'Sacar. Verifique sua conta para liberar saques'}
      style={[styles.action, styles.withdraw]}
      clicks
      busy={isFindingBalance}
      onPress={onWithdraw}
    >
      <IconUpload size={19} color={colors.textPrimary} strokeWidth={2.3} />
      <Text style={styles.withdrawText}>Sacar</Text>
    </EdgePressable>
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8, marginTop: 14, marginBottom: 14 },
  action: { flex: 1, height: 50, paddingVertical: 0, paddingHorizontal: 12 },
  withdraw: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.borderHi,
  },
  withdrawText: { color: colors.textPrimary, ...typeset.text, fontWeight: '700', letterSpacing: 0.5 },
});
