import { BlurModal } from '../theme/dialogs/BlurModal';
import { DialogCard } from '../theme/dialogs/DialogCard';
import type { MomentChoice, SharedMomentMedia } from './model/moments';
import { useOverlaysAllowed } from './useOverlaysAllowed';

export interface MomentsSheetProps {
  visible: boolean;
  onClose: () => void;
  /** The player picks a moment for what is being written, in place of looking after them. */
  onPick?: (choice: MomentChoice, media: SharedMomentMedia) => void;
  /** The match whose moments come first. */
  gameId?: string;
}

/** The player's saved pictures of tables. */
export function MomentsSheet({ visible, onClose }: MomentsSheetProps) {
  const isAllowed = useOverlaysAllowed();
  return (
    <BlurModal visible={visible && isAllowed} onRequestClose={onClose}>
      <DialogCard title="Meus momentos" second={{ title: 'Fechar', onPress: onClose }} />
    </BlurModal>
  );
}
