import { useId, useState } from 'react';
import { Modal, View, type ModalProps } from 'react-native';
import { ToastContainer } from '../toasts/ToastContainer';
import { DialogTitleId } from './DialogTitle';
import { useIsOpenDialog, useTopmostDialog } from './openDialogs';
import { useDialogExit, type DialogExit } from './useDialogExit';
import { useDialogFocus } from './useDialogFocus';
import { useTapGuard } from './useTapGuard';

type BlurModalProps = Omit<ModalProps, keyof DialogExit> & DialogExit & { intensity?: number };

function OpenedModal({ children, intensity = 22, ...modal }: BlurModalProps) {
  const titleId = useId();
  const tapGuard = useTapGuard(String(modal.visible));
  useIsOpenDialog(titleId, modal.visible === true);
  const isTopmost = useTopmostDialog() === titleId;
  return (
    <Modal
      aria-labelledby={titleId}
      {...modal}
      {...useDialogExit(modal)}
      {...useDialogFocus(titleId, isTopmost)}
      transparent
      statusBarTranslucent
    >
      <View
        style={[
          { flex: 1, backgroundColor: `rgba(0,0,0,${Math.min(0.85, intensity / 100 + 0.6)})` },
          tapGuard,
        ]}
      >
        <DialogTitleId value={titleId}>{children}</DialogTitleId>
      </View>
      <ToastContainer dialog={titleId} />
    </Modal>
  );
}

/** The dark layer that every dialog of the app stands on. A closed one isn't there, once it has faded out. */
export function BlurModal(props: BlurModalProps) {
  const { visible = false, onDismiss } = props;
  const [isThere, setIsThere] = useState(visible);
  if (visible && !isThere) setIsThere(true);
  const dismiss = () => {
    setIsThere(false);
    onDismiss?.();
  };
  return isThere && <OpenedModal {...props} onDismiss={dismiss} />;
}
