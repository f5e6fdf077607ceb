import { subscribeAppState } from '../../platform/appState';
import { subscribeNetworkRestored } from '../../platform/networkState';
import { probeLiveSocket } from './socketLiveness';
import { resumeSocketIfSession, scheduleSocketRecovery } from './socketRecovery';
import { socketRetriesByItself, socketState } from './socketState';

const NETWORK_RESTORED_SPACING_MS = 2000;

let lastRestoredAt = -Infinity;
let watching = false;

/** The app or the network is back: what waits for its next attempt need not wait longer. */
export function notifyNetworkRestored(): void {
  const now = Date.now();
  if (socketState.terminalBlock || now - lastRestoredAt < NETWORK_RESTORED_SPACING_MS) return;
  lastRestoredAt = now;
  if (socketState.recoveryTimer) clearTimeout(socketState.recoveryTimer);
  socketState.recoveryTimer = null;
  socketState.recoveryAttempts = 0;

  const { socket } = socketState;
  if (!socket) void resumeSocketIfSession();
  else if (socket.connected) void probeLiveSocket(socket);
  else if (!socketRetriesByItself(socket)) scheduleSocketRecovery('network_restored');
}

/** Installed with the first connect, for the whole launch. */
export function installConnectivityWatchers(): void {
  if (watching) return;
  watching = true;
  subscribeAppState((state) => {
    if (state === 'active') notifyNetworkRestored();
  });
  subscribeNetworkRestored(notifyNetworkRestored);
}
