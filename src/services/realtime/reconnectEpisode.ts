import { reportSocketDiagnostic, type SocketDiagnosticReason } from './socketDiagnostics';

/** A reconnection that lasts longer than this is worth telling. */
export const RECONNECT_WATCHDOG_MS = 15_000;

let watchdog: ReturnType<typeof setTimeout> | null = null;

/** The first attempt opens an episode; it lasts until the connection is back or given up. */
export function noteReconnectAttempt(): void {
  reportSocketDiagnostic('reconnect_attempt');
  watchdog ??= setTimeout(() => reportSocketDiagnostic('reconnect_giveup'), RECONNECT_WATCHDOG_MS);
}

export function finishReconnect(reason?: SocketDiagnosticReason): void {
  if (!watchdog) return;
  clearTimeout(watchdog);
  watchdog = null;
  if (reason) reportSocketDiagnostic(reason);
}
