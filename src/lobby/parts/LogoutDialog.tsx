import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';

interface Props {
  visible: boolean;
  isLeaving: boolean;
  onConfirm: () => void;
  onCancel: () => void;
}

export const LogoutDialog = ({ visible, isLeaving, onConfirm, onCancel }: Props) => (
  <BlurModal visible={visible} onRequestClose={onCancel}>
    <DialogCard
      title="Sair da conta?"
      text="Você precisará entrar novamente para jogar."
      main={{ title: 'Sair', variant: 'danger', loading: isLeaving, onPress: onConfirm }}
      second={{ title: 'Cancelar', disabled: isLeaving, onPress: onCancel }}
    />
    <DialogBackdrop onPress={onCancel} />
  </BlurModal>
);
