import { registerHttpFailoverAction } from './http/handleRequestFailure';
import { openDemoSocket } from './realtime/demoSocket';
import { openSocketConnection } from './realtime/openSocketConnection';
import { finishReconnect } from './realtime/reconnectEpisode';
import { installConnectivityWatchers } from './realtime/socketConnectivity';
import {
  cancelSocketRecovery,
  registerSocketConnect,
  resumeSocketIfSession,
} from './realtime/socketRecovery';
import { assignSocket, socketState, subscribeSocketInstance, type AppSocket } from './realtime/socketState';
import { UnstableConnectionError } from './sessionErrors';

export { subscribeSocketInstance };
export type { AppSocket };

let connecting: Promise<AppSocket> | null = null;

export const getSocket = (): AppSocket | null => socketState.socket;

/** The connected socket. All who ask during one attempt get the same answer. */
export function connectSocket(): Promise<AppSocket> {
  if (socketState.terminalBlock) return Promise.reject(new UnstableConnectionError());
  installConnectivityWatchers();
  if (connecting) return connecting;
  const attempt = (openDemoSocket() ?? openSocketConnection()).finally(() => {
    if (connecting === attempt) connecting = null;
  });
  connecting = attempt;
  return attempt;
}

/** Drops the socket and every attempt in flight. */
export function disconnectSocket(): void {
  socketState.connectEpoch += 1;
  connecting = null;
  socketState.terminalBlock = false;
  cancelSocketRecovery();
  finishReconnect();
  assignSocket(null);
}

/**
 * Keeps a feature's handlers on the current socket. `attach` binds them and may return what unbinds them; it
 * runs again for every new socket, before that one connects.
 */
export function observeSocket(
  attach: (socket: AppSocket) => (() => void) | void,
  onUnavailable?: (error?: unknown) => void,
): () => void {
  let alive = true;
  let attached: AppSocket | null = null;
  let detach: (() => void) | void;

  const update = (socket: AppSocket | null) => {
    if (!alive || socket === attached) return;
    detach?.();
    attached = socket;
    detach = socket ? attach(socket) : undefined;
    if (!socket) onUnavailable?.();
  };

  const unsubscribe = subscribeSocketInstance(update);
  connectSocket().catch((error: unknown) => {
    if (alive && !attached) onUnavailable?.(error);
  });
  return () => {
    alive = false;
    unsubscribe();
    detach?.();
  };
}

registerSocketConnect(connectSocket);
// A socket that is not connected would go on knocking at the deployment that the client has left.
registerHttpFailoverAction(() => {
  const { socket, terminalBlock } = socketState;
  if (!socket || socket.connected || terminalBlock) return;
  disconnectSocket();
  void resumeSocketIfSession();
});
