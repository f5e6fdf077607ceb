/*
 * Brings back a socket that its client has given up, and ends the session when its token cannot be
 * renewed. A request sets one timer whose delay grows with the attempts; the run behind it checks
 * that the connection is still needed, renews a refused token and connects the same socket. All of
 * this shares socketState: the timer and the running flag keep out a second recovery, and the
 * generation, the socket and the terminal block are looked at again after waits. The connect
 * function has to be registered before a missing socket can be replaced.
 */
import { useAuthStore } from '../../store/auth.store';
import { getOpenTableGameId } from '../../store/gameIdSignals';
import { recordTableEvent } from '../diagnostics/tableTelemetry';
import { handleSessionFailure } from '../http/sessionFailure';
import { isStaleRefresh, refreshAccessToken, refreshCooldownRemainingMs } from '../http/tokenRefresh';
import { shouldLogoutAfterRefreshFailure } from '../sessionExpiry';
import { readStoredAccessToken, readStoredRefreshToken } from '../tokenStorage';
import { finishReconnect, noteReconnectAttempt } from './reconnectEpisode';
import { reportSocketDiagnostic, type SocketDiagnosticReason } from './socketDiagnostics';
import {
  assignSocket,
  socketRetriesByItself,
  socketState,
  stopPendingRecovery,
  type AppSocket,
} from './socketState';

const BACKOFF_BASE_MS = 500;
const BACKOFF_MAX_MS = 5000;
/** A token that is refused again and again will not get better by haste. */
const SLOW_AFTER_AUTH_FAILURES = 3;
const SLOW_DELAY_MS = 30_000;

const AUTH_REASONS: readonly SocketDiagnosticReason[] = [
  'connect_error_expired',
  'connect_error_invalid',
  'connect_error_revoked',
];

let connect: () => Promise<unknown> = () => Promise.resolve();

/** `connectSocket` stands above this module and hands itself in. */
export function registerSocketConnect(connectSocket: () => Promise<unknown>): void {
  connect = connectSocket;
}

/**
 * Attempt 0 goes at once, 1 waits 500 ms, 4 waits 4,000 and from 5 on it is 5,000. A floor that is
 * negative or not finite counts as 0, and a valid one can only lengthen the wait.
 */
export function authReconnectDelayMs(attempt: number, floorMs = 0, authFailures = 0): number {
  const floor = Number.isFinite(floorMs) ? Math.max(0, floorMs) : 0;
  if (authFailures >= SLOW_AFTER_AUTH_FAILURES) return Math.max(SLOW_DELAY_MS, floor);
  const backoff = attempt <= 0 ? 0 : Math.min(BACKOFF_MAX_MS, BACKOFF_BASE_MS * 2 ** (attempt - 1));
  return Math.max(backoff, floor);
}

export function cancelSocketRecovery(): void {
  stopPendingRecovery();
  socketState.recoveryAttempts = 0;
  socketState.authFailures = 0;
}

/**
 * An open table is reason enough without a stored refresh token; storage is read only when there
 * is no table.
 */
const mayRecover = async () => Boolean(getOpenTableGameId() ?? (await readStoredRefreshToken()));

/** Connects anew when there is no socket at all and somebody is there who needs one. */
export async function resumeSocketIfSession(): Promise<void> {
  // The block is checked twice because it can be set while storage is being read.
  if (socketState.terminalBlock || !(await mayRecover()) || socketState.terminalBlock) return;
  await connect().catch(() => undefined);
}

/** Brings back a socket that its client will not retry by itself. The first reason stands until it has run. */
export function scheduleSocketRecovery(reason: SocketDiagnosticReason): void {
  if (socketState.terminalBlock || socketState.recoveryTimer) return;
  const { socket, recoveryGeneration } = socketState;
  if (!socket) return void resumeSocketIfSession();
  const isAuthReason = AUTH_REASONS.includes(reason);
  // Counted before the delay is worked out, so the third refusal itself already waits 30 s.
  if (isAuthReason) socketState.authFailures += 1;
  const backoff = authReconnectDelayMs(
    socketState.recoveryAttempts,
    0,
    isAuthReason ? socketState.authFailures : 0,
  );
  // The random factor spreads only the backoff: 2,000 ms become 1,700 to 2,000. The refresh
  // cooldown is never cut short.
  const delay = Math.max(refreshCooldownRemainingMs(), backoff * (0.85 + 0.15 * Math.random()));
  socketState.recoveryAttempts += 1;
  socketState.recoveryTimer = setTimeout(() => {
    socketState.recoveryTimer = null;
    if (socketState.recoveryGeneration === recoveryGeneration) void runSocketRecovery(socket, reason);
  }, delay);
}

const needsHelp = (socket: AppSocket) => !socket.connected && !socketRetriesByItself(socket);

async function runSocketRecovery(socket: AppSocket, reason: SocketDiagnosticReason): Promise<void> {
  if (socketState.terminalBlock || socket !== socketState.socket || socketState.recoveryRunning) return;
  // A socket whose token is being renewed elsewhere is left to that refresh, and one that is
  // connected or retried by its client needs nothing.
  if (socket === socketState.socketUnderRefresh || !needsHelp(socket)) return;
  const generation = socketState.recoveryGeneration;
  const isCurrent = () =>
    socketState.recoveryGeneration === generation &&
    socketState.socket === socket &&
    !socketState.terminalBlock;
  socketState.recoveryRunning = true;
  let next: SocketDiagnosticReason | null = null;
  try {
    // Returning here still passes through the finally block, which frees the flag and, with no
    // next reason, plans nothing.
    if (!(await mayRecover()) || !isCurrent() || !needsHelp(socket)) return;
    noteReconnectAttempt();
    reportSocketDiagnostic(reason);
    // A refused token is renewed whatever the reason for this run, or the handshake would send it
    // again. A refresh that failed for the moment is still owed.
    const refreshes =
      AUTH_REASONS.includes(reason) || reason === 'refresh_transient' || socketState.refusedToken !== null;
    if (refreshes) {
      next = await renewRefusedToken(reason, isCurrent);
      if (next || !isCurrent()) return;
    }
    // The socket may have come back during the refresh; then the backoff starts over.
    if (needsHelp(socket)) {
      void recordTableEvent('reconnect_attempt');
      socket.connect();
    } else socketState.recoveryAttempts = 0;
  } catch {
    next = reason;
  } finally {
    // An outdated run leaves the flag alone, since it may belong to a run of a newer generation by
    // now.
    if (socketState.recoveryGeneration === generation) {
      socketState.recoveryRunning = false;
      if (next && isCurrent()) scheduleSocketRecovery(next);
    }
  }
}

/** Renews the token before the next handshake. Gives the reason for which to try again later, or null to go on. */
async function renewRefusedToken(
  reason: SocketDiagnosticReason,
  isCurrent: () => boolean,
): Promise<SocketDiagnosticReason | null> {
  const staleAccessToken = await readStoredAccessToken();
  if (!isCurrent()) return null;
  const { refusedToken } = socketState;
  // Without a known refused token or a stored one this is falsy, and the refresh goes ahead.
  const alreadyReplaced = refusedToken && staleAccessToken && staleAccessToken !== refusedToken;
  try {
    if (!alreadyReplaced) await refreshAccessToken({ staleAccessToken });
  } catch (failure) {
    if (!isCurrent()) return null;
    // Another refresh overtook this one, so the same reason is tried again later, as long as a
    // refresh token is still stored.
    if (isStaleRefresh(failure)) return (await readStoredRefreshToken()) ? reason : endRecovery();
    // A failure that does not justify a logout gives a later attempt; the caller drops it if the
    // run is outdated by then.
    if (!(await shouldLogoutAfterRefreshFailure(failure))) {
      if (isCurrent()) reportSocketDiagnostic('refresh_transient');
      return 'refresh_transient';
    }
    if (isCurrent()) {
      reportSocketDiagnostic('refresh_revoked');
      finishReconnect('reconnect_giveup');
      // Runs up to its first await at once, so the socket is already let go when null reaches the
      // caller, which then does not connect.
      void endSession();
    }
    return null;
  }
  if (isCurrent()) socketState.refusedToken = null;
  return null;
}

/** The session has gone meanwhile: this socket is of no more use to anybody. */
function endRecovery(): null {
  cancelSocketRecovery();
  return null;
}

/** Nothing can renew the session. The player is told and led to the sign-in, as after a refused request. */
export async function endSession(): Promise<void> {
  // Recovery and socket go before the logout is awaited, so that nothing reconnects in the
  // meantime.
  cancelSocketRecovery();
  assignSocket(null);
  handleSessionFailure();
  await useAuthStore
    .getState()
    .logout()
    .catch(() => undefined);
}
