import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogCard } from '../../theme/dialogs/DialogCard';

export const DocumentsSentModal = ({ visible, onClose }: { visible: boolean; onClose: () => void }) => (
  <BlurModal visible={visible} onRequestClose={onClose}>
    <DialogCard
      title="Documentos enviados!"
      text="Sua verificação de identidade será analisada em até 48 horas. Você receberá uma notificação quando for aprovada."
      main={{ title: 'OK', onPress: onClose }}
    />
  </BlurModal>
);
