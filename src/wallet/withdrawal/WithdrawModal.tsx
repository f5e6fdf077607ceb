import { StyleSheet } from 'react-native';
import { Text } from '../../theme/Text';
import { dark, radius } from '../../theme/tokens';
import { typeset } from '../../theme/typeset';
import { formatBrl } from '../../utils/formatBrl';
import type { WithdrawDialog } from './useWithdrawal';
import { Receipt } from '../parts/Receipt';
import { WalletDialog } from '../parts/WalletDialog';
import { WalletDialogPage } from '../parts/WalletDialogPage';
import { WithdrawForm } from './WithdrawForm';

export const WithdrawModal = ({ withdrawal }: { withdrawal: WithdrawDialog }) => (
  <WalletDialog visible={withdrawal.isOpen} hasCross={withdrawal.sent === null} onClose={withdrawal.close}>
    {withdrawal.sent === null ? (
      <WithdrawForm withdrawal={withdrawal} />
    ) : (
      <WalletDialogPage>
        <Receipt
          isGold
          title="Saque solicitado!"
          amount={`− ${formatBrl(withdrawal.sent)}`}
          onClose={withdrawal.close}
        >
          <Text style={styles.text}>O valor será transferido para sua chave Pix em instantes.</Text>
        </Receipt>
      </WalletDialogPage>
    )}
  </WalletDialog>
);

const styles = StyleSheet.create({
  text: {
    marginTop: 20,
    paddingVertical: 12,
    paddingHorizontal: 14,
    borderRadius: radius.md,
    borderWidth: 1,
    borderColor: dark.border,
    backgroundColor: dark.bgElev,
    color: dark.textQuiet,
    ...typeset.note,
    textAlign: 'center',
  },
});
