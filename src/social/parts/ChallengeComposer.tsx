import { useIsFocused } from '@react-navigation/native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogCard } from '../../theme/dialogs/DialogCard';
import { useChallengesStore } from '../challenges.store';
import { useOverlaysAllowed } from '../useOverlaysAllowed';

/** Here the player decides what the challenge is about. */
export function ChallengeComposer() {
  const { target, closeComposer } = useChallengesStore();
  const isFocused = useIsFocused();
  const isAllowed = useOverlaysAllowed();
  return (
    <BlurModal visible={isFocused && isAllowed && target !== null} onRequestClose={closeComposer}>
      <DialogCard title={`Desafiar ${target?.name}`} second={{ title: 'Cancelar', onPress: closeComposer }} />
    </BlurModal>
  );
}
