import { api } from '../api';
import { SOCKET_DIAGNOSTIC_PATH } from '../http/apiPaths';

export type SocketDiagnosticReason =
  | 'connect_error_expired'
  | 'connect_error_invalid'
  | 'connect_error_revoked'
  | 'connect_error_unavailable'
  | 'connect_error_transport'
  | 'refresh_transient'
  | 'refresh_revoked'
  | 'state_ack_timeout'
  | 'network_restored'
  | 'reconnect_attempt'
  | 'reconnect_ok'
  | 'reconnect_giveup';

const REPORT_SPACING_MS = 30_000;
const lastReportedAt = new Map<SocketDiagnosticReason, number>();

/** Lets the service count connection trouble. The report holds the reason alone, and losing one does no harm. */
export function reportSocketDiagnostic(reason: SocketDiagnosticReason, now = Date.now()): void {
  if (now - (lastReportedAt.get(reason) ?? -Infinity) < REPORT_SPACING_MS) return;
  lastReportedAt.set(reason, now);
  api.post(SOCKET_DIAGNOSTIC_PATH, { reason }).catch(() => undefined);
}
