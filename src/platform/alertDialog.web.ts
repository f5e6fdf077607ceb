import { create } from 'zustand';
import type { AlertButton, showAlert as showNativeAlert } from './alertDialog';

export interface OpenAlert {
  id: number;
  title: string;
  message: string;
  buttons: readonly AlertButton[];
  onDismiss?: () => void;
}

/** Browsers know grey boxes only, so `AlertHost` draws the app's own: the first one here, then the next. */
export const useOpenAlerts = create<readonly OpenAlert[]>(() => []);

let lastId = 0;

export const showAlert: typeof showNativeAlert = (title, message, buttons = [{ text: 'OK' }], onDismiss) => {
  lastId += 1;
  const alert = { id: lastId, title, message, buttons, onDismiss };
  useOpenAlerts.setState((open) => [...open, alert], true);
};

/** The browser leads to another page. What was asked on the last one is not confirmed there; what was told stays. */
export function leaveQuestions(): void {
  const questions = useOpenAlerts.getState().filter(({ buttons }) => buttons.length > 1);
  useOpenAlerts.setState((open) => open.filter((alert) => !questions.includes(alert)), true);
  questions.forEach(({ onDismiss }) => onDismiss?.());
}
