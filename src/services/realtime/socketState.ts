import type { Socket } from 'socket.io-client';
import { setClientErrorSocketId } from '../diagnostics/clientErrorReporting';

export type AppSocket = Socket;

type Timer = ReturnType<typeof setTimeout>;

/** What the modules of the socket service share. There is one socket at a time. */
export const socketState = {
  socket: null as AppSocket | null,
  /** Goes up with every deliberate disconnect; a connect that sees it change gives up. */
  connectEpoch: 0,
  /** The server has shut the account out: nothing connects before the next sign-in. */
  terminalBlock: false,
  lastHandshakeToken: null as string | null,
  refusedToken: null as string | null,
  /** Its token is being refreshed by a connect, so recovery leaves it alone. */
  socketUnderRefresh: null as AppSocket | null,
  /** The game during which a websocket went silent: its table stays on polling. */
  pollingPinnedGame: null as string | null,

  recoveryTimer: null as Timer | null,
  recoveryAttempts: 0,
  authFailures: 0,
  /** A recovery of an older generation stops. */
  recoveryGeneration: 0,
  recoveryRunning: false,

  /** Goes up on every connect and disconnect. */
  connectionGeneration: 0,
  packetsReceived: 0,
  failedProbes: 0,
  lastProbeAt: 0,
  /** Only a server that is known to answer pings can fail to. */
  pingSucceeded: false,
  serverAnswersPings: false,
};

type InstanceListener = (socket: AppSocket | null) => void;
const listeners = new Set<InstanceListener>();

const tell = (listener: InstanceListener) => {
  try {
    listener(socketState.socket);
  } catch {
    // One feature's failure must not keep the others from the new socket.
  }
};

export function subscribeSocketInstance(listener: InstanceListener): () => void {
  listeners.add(listener);
  tell(listener);
  return () => {
    listeners.delete(listener);
  };
}

export function stopPendingRecovery(): void {
  socketState.recoveryGeneration += 1;
  socketState.recoveryRunning = false;
  if (socketState.recoveryTimer) clearTimeout(socketState.recoveryTimer);
  socketState.recoveryTimer = null;
}

export function disconnectQuietly(socket: AppSocket): void {
  try {
    socket.disconnect();
  } catch {
    // A feature that fails to hear of it must not keep the socket in its place.
  }
}

/** Puts a socket, or none, in the place of the current one. Features bind to it before it connects. */
export function assignSocket(next: AppSocket | null): void {
  const former = socketState.socket;
  if (former && former !== next) {
    disconnectQuietly(former);
    stopPendingRecovery();
  }
  socketState.socket = next;
  setClientErrorSocketId(next?.id);
  listeners.forEach(tell);
}

/** False after a refusal by the server, a disconnect by the server and one of our own. */
export const socketRetriesByItself = (socket: AppSocket): boolean => socket.active;

/** Which way the next attempts of a socket take; polling gets through where a websocket is cut. */
export function preferTransport(socket: AppSocket, first: 'websocket' | 'polling'): void {
  socket.io.opts.transports = first === 'websocket' ? ['websocket', 'polling'] : ['polling', 'websocket'];
  socket.io.opts.upgrade = first === 'websocket';
}
