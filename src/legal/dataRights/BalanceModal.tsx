import { openRoute } from '../../navigation/navigationRef';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { useLastShown } from '../../theme/dialogs/useLastShown';
import { formatBrl } from '../../utils/formatBrl';
import { LEAST_WITHDRAWAL_BRL } from '../../utils/sharedLimits';

interface BalanceModalProps {
  /** Reais that would be lost; null without a question. */
  balance: { reais: number } | null;
  onClose: () => void;
  onDelete: () => void;
}

/** Asks whoever deletes an account with money in it, and leads to where the money is paid out. */
export function BalanceModal({ balance, onClose, onDelete }: BalanceModalProps) {
  useCloseOnLeave(onClose);
  const { reais = 0 } = useLastShown(balance) ?? {};
  const sum = formatBrl(reais);
  const isSmall = reais < LEAST_WITHDRAWAL_BRL;
  const after = (act: () => void) => () => {
    onClose();
    act();
  };
  return (
    <BlurModal visible={balance !== null} onRequestClose={onClose}>
      <DialogCard
        title="Excluir Conta"
        text={
          isSmall
            ? `Você ainda tem ${sum}, e com a exclusão esse dinheiro se perde. Para receber por Pix, use “Encerrar conta”, em Conta e segurança.`
            : `Você ainda tem ${sum}, e com a exclusão esse dinheiro se perde. Saque primeiro e depois volte aqui.`
        }
        main={{
          title: isSmall ? 'Conta e segurança' : `Sacar ${sum}`,
          onPress: after(() => openRoute(isSmall ? 'AccountSecurity' : 'Wallet')),
        }}
        second={{ title: 'Cancelar', onPress: onClose }}
        links={[{ title: `Excluir e perder ${sum}`, onPress: after(onDelete) }]}
      />
      <DialogBackdrop onPress={onClose} />
    </BlurModal>
  );
}
