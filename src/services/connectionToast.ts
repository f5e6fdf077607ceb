import { isDeviceOffline } from '../platform/networkState';
import { toast } from '../store/toast.store';

export const CONNECTION_STATUS_TOAST_ID = 'connection-status';
/** After a return to the foreground the network needs a moment; a failure then is no news. */
const FOREGROUND_RECONNECT_GRACE_MS = 9000;

let graceUntil = 0;
let inBackground = false;
/** The socket is connected: one request that gets lost says nothing of the line. */
let hasLine = false;

export function markAppBackground(now = Date.now()): void {
  inBackground = true;
  graceUntil = Math.max(graceUntil, now);
}

export function markAppForeground(now = Date.now()): void {
  inBackground = false;
  graceUntil = now + FOREGROUND_RECONNECT_GRACE_MS;
}

export function noteLine(isThere: boolean): void {
  hasLine = isThere;
  if (isThere) toast.dismiss(CONNECTION_STATUS_TOAST_ID);
}

export function decideNetworkErrorToast(
  now = Date.now(),
): 'suppress' | 'offline' | 'reconnecting' | 'lost request' {
  if (inBackground || now < graceUntil) return 'suppress';
  if (isDeviceOffline()) return 'offline';
  return hasLine ? 'lost request' : 'reconnecting';
}

/** Says whether the player was told. `lostText` is for a request that got lost while the line is there. */
export function notifyTransportFailure(lostText = ''): boolean {
  const decision = decideNetworkErrorToast();
  if (decision === 'offline')
    toast.showKeyed(CONNECTION_STATUS_TOAST_ID, 'Sem conexão com a internet.', 'warning', 4000);
  if (decision === 'reconnecting')
    toast.showKeyed(CONNECTION_STATUS_TOAST_ID, 'Reconectando…', 'info', 12_000);
  if (decision !== 'lost request') return decision !== 'suppress';
  if (lostText) toast.error(lostText);
  return lostText !== '';
}
