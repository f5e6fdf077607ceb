import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { FactsList, type Fact } from '../../theme/FactsList';
import { dark } from '../../theme/tokens';

interface ChallengeCreateModalProps {
  visible: boolean;
  busy: boolean;
  onClose: () => void;
  onCreate: () => void;
}

const FACTS: readonly Fact[] = [
  { label: 'Modo', value: 'Individual 2P' },
  { label: 'Entrada', value: 'Grátis', valueStyle: { color: dark.greenBright } },
];

export const ChallengeCreateModal = ({ visible, busy, onClose, onCreate }: ChallengeCreateModalProps) => (
  <BlurModal visible={visible} onRequestClose={onClose}>
    <DialogCard
      title="Desafiar amigo"
      text="Crie uma partida privada e convide alguém para jogar dominó com você."
      main={{ title: 'Criar convite', loading: busy, onPress: onCreate }}
      second={{ title: 'Cancelar', onPress: onClose }}
    >
      <FactsList facts={FACTS} />
    </DialogCard>
    <DialogBackdrop onPress={onClose} />
  </BlurModal>
);
