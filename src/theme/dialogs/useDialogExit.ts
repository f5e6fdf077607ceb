export interface DialogExit {
  visible?: boolean;
  onRequestClose?: () => void;
  onDismiss?: () => void;
}

/** The phone's own dialogs know its back key. */
export const useDialogExit = (exit: DialogExit): DialogExit => exit;
