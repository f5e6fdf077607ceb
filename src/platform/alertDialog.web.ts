import type { AlertButton } from './alertDialog';

/** The browser's own dialogs know one answer or two: the last button is "OK", a cancel button its opposite. */
export function showAlert(
  title: string,
  message: string,
  buttons: AlertButton[] = [{ text: 'OK' }],
  onDismiss?: () => void,
): void {
  const text = [title, message].filter(Boolean).join('\n\n');
  const accept = buttons[buttons.length - 1];
  const cancel = buttons.find((button) => button.style === 'cancel');
  if (buttons.length < 2) {
    window.alert(text);
    accept?.onPress?.();
  } else if (window.confirm(text)) accept?.onPress?.();
  else if (cancel?.onPress) cancel.onPress();
  else onDismiss?.();
}
