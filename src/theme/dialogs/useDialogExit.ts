/** The phone's own dialogs know its back key. */
export const useDialogExit = (onRequestClose?: () => void): (() => void) | undefined => onRequestClose;
