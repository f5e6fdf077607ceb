interface DialogState {
  /** False once it leaves. */
  isHere: boolean;
  isTopmost: boolean;
  /** A press now is meant for it. */
  isSettled: boolean;
}

/** On the phone a screen reader finds its own way. */
export const useDialogFocus = (_titleId: string, _state: DialogState): void => undefined;
