import { useId } from 'react';
import { KeyboardAvoidingView, Modal, StyleSheet, type ModalProps } from 'react-native';
import { Leaving, useIsThere } from '../motion/Leaving';
import { MovingView } from '../motion/MovingView';
import { usePresence } from '../motion/usePresence';
import { ToastContainer } from '../toasts/ToastContainer';
import { DialogTitleId, dialogTextId } from './DialogTitle';
import { useIsOpenDialog, useTopmostDialog } from './openDialogs';
import { TapShield } from './TapShield';
import { useDialogExit } from './useDialogExit';
import { useDialogFocus } from './useDialogFocus';
import { useTapGuard } from './useTapGuard';

interface BlurModalProps extends Omit<
  ModalProps,
  'animationType' | 'onShow' | 'onDismiss' | 'onRequestClose'
> {
  onRequestClose?: () => void;
  intensity?: number;
  /** Darkens what lies behind once more, from 0 to 1. */
  shade?: number;
}

const veilColor = (intensity: number, shade: number) =>
  `rgba(0,0,0,${1 - (1 - Math.min(0.85, intensity / 100 + 0.6)) * (1 - shade)})`;

function OpenedModal({
  children,
  visible: isHere = false,
  intensity = 22,
  shade = 0,
  onRequestClose,
  ...modal
}: BlurModalProps) {
  const titleId = useId();
  const tapGuard = useTapGuard(String(isHere));
  useIsOpenDialog(titleId, isHere, onRequestClose);
  const isTopmost = useTopmostDialog() === titleId;
  useDialogFocus(titleId, { isHere, isTopmost, isSettled: tapGuard.pointerEvents === 'auto' });
  const veil = usePresence(isHere);
  const card = usePresence(isHere, true);
  return (
    <Modal
      aria-labelledby={titleId}
      aria-describedby={dialogTextId(titleId)}
      {...modal}
      onRequestClose={useDialogExit(isHere ? onRequestClose : undefined)}
      transparent
      statusBarTranslucent
    >
      <MovingView
        ref={veil.ref}
        style={[StyleSheet.absoluteFill, { backgroundColor: veilColor(intensity, shade) }, veil.style]}
      />
      <MovingView ref={card.ref} aria-hidden={!isHere} style={[styles.card, card.style, tapGuard]}>
        <DialogTitleId value={titleId}>
          <Leaving isHere={isHere}>
            {/* No window of the app makes room for a keyboard by itself. */}
            <KeyboardAvoidingView behavior="padding" style={styles.card}>
              {children}
            </KeyboardAvoidingView>
          </Leaving>
        </DialogTitleId>
      </MovingView>
      <TapShield />
      <ToastContainer dialog={titleId} />
    </Modal>
  );
}

/** The dark layer that every dialog of the app stands on. A closed one isn't there, once it has left. */
export function BlurModal(props: BlurModalProps) {
  const isThere = useIsThere(props.visible ?? false);
  return isThere && <OpenedModal {...props} />;
}

const styles = StyleSheet.create({ card: { flex: 1 } });
