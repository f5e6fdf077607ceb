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
