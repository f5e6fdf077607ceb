import { isRunning } from './pixDeposit';
import type { PixDepositDialog } from './usePixDeposit';
import { DepositAmountStep } from './DepositAmountStep';
import { DepositChargeStep } from './DepositChargeStep';
import { WalletDialog } from '../parts/WalletDialog';
import { WalletDialogPage } from '../parts/WalletDialogPage';

export const PixDepositModal = ({ deposit }: { deposit: PixDepositDialog }) => (
  <WalletDialog
    visible={deposit.isOpen}
    hasCross={deposit.charge?.state.status !== 'COMPLETED'}
    closesBeside={!isRunning(deposit.charge)}
    onClose={deposit.close}
  >
    {deposit.charge ? (
      <WalletDialogPage>
        <DepositChargeStep deposit={deposit} charge={deposit.charge} />
      </WalletDialogPage>
    ) : (
      <DepositAmountStep deposit={deposit} />
    )}
  </WalletDialog>
);
