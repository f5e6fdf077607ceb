import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { BlurModal } from '../../theme/dialogs/BlurModal';
import { DialogBackdrop } from '../../theme/dialogs/DialogBackdrop';
import { DialogCross } from '../../theme/dialogs/DialogCross';
import { DialogSurface } from '../../theme/dialogs/DialogSurface';
import { useCloseOnLeave } from '../../theme/dialogs/useCloseOnLeave';
import { useIsLowWindow } from '../../theme/useIsLowWindow';

interface WalletDialogProps {
  visible: boolean;
  onClose: () => void;
  /** A receipt has its own way out. */
  hasCross?: boolean;
  /** A finger that slips costs nobody what they are about to copy. */
  closesBeside?: boolean;
  /** A `WalletDialogPage`. */
  children: ReactNode;
}

/** What money is moved in. Another screen closes it. */
export function WalletDialog({
  visible,
  onClose,
  hasCross = true,
  closesBeside = true,
  children,
}: WalletDialogProps) {
  const isLow = useIsLowWindow();
  useCloseOnLeave(() => {
    if (visible) onClose();
  });
  return (
    <BlurModal visible={visible} onRequestClose={onClose}>
      <DialogSurface style={isLow && !hasCross && styles.lyingReceipt}>
        {children}
        {hasCross && <DialogCross onPress={onClose} />}
      </DialogSurface>
      {closesBeside && <DialogBackdrop hasCloseButton onPress={onClose} />}
    </BlurModal>
  );
}

const styles = StyleSheet.create({
  // Its way out stands beside the tile.
  lyingReceipt: { maxWidth: 520 },
});
