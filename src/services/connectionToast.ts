import { isDeviceOffline } from '../platform/networkState';
import { toast } from '../store/toast.store';

const CONNECTION_STATUS_TOAST_ID = 'connection-status';
/** After a return to the foreground the network needs a moment; a failure then is no news. */
const FOREGROUND_RECONNECT_GRACE_MS = 9000;

let graceUntil = 0;
let inBackground = false;

export function markAppBackground(now = Date.now()): void {
  inBackground = true;
  graceUntil = Math.max(graceUntil, now);
}

export function markAppForeground(now = Date.now()): void {
  inBackground = false;
  graceUntil = now + FOREGROUND_RECONNECT_GRACE_MS;
}

export function decideNetworkErrorToast(now = Date.now()): 'suppress' | 'offline' | 'reconnecting' {
  if (inBackground || now < graceUntil) return 'suppress';
  return isDeviceOffline() ? 'offline' : 'reconnecting';
}

export function notifyTransportFailure(now = Date.now()): void {
  const decision = decideNetworkErrorToast(now);
  if (decision === 'offline')
    toast.showKeyed(CONNECTION_STATUS_TOAST_ID, 'Sem conexão com a internet.', 'warning', 4000);
  if (decision === 'reconnecting')
    toast.showKeyed(CONNECTION_STATUS_TOAST_ID, 'Reconectando…', 'info', 12_000);
}

export const clearConnectionStatusToast = (): void => toast.dismiss(CONNECTION_STATUS_TOAST_ID);
