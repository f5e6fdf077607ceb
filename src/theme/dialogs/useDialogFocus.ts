import type { ModalProps } from 'react-native';

/** On the phone a screen reader finds its own way. */
export const useDialogFocus = (_titleId: string, _isTopmost: boolean): Pick<ModalProps, 'onShow'> => ({});
