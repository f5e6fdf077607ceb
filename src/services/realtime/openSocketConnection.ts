import { currentEndpoint, fallbackEndpoint, isDnsResolutionFailure, selectEndpoint } from '../endpoints';
import { setApiBaseAddress } from '../http/httpClient';
import { refreshAccessToken } from '../http/tokenRefresh';
import { isMissingAccessSessionError, SessionRequiredError, UnstableConnectionError } from '../sessionErrors';
import { shouldLogoutAfterRefreshFailure } from '../sessionExpiry';
import { readStoredAccessToken, tokensRemain } from '../tokenStorage';
import {
  classifySocketConnectError,
  diagnosticReasonForConnectError,
  terminalSocketKind,
} from './connectErrors';
import { bindSocketEvents } from './socketEvents';
import { createSocket, readTokenForHandshake, subscribeHandshakeRefusals } from './socketHandshake';
import { endSession, scheduleSocketRecovery } from './socketRecovery';
import {
  assignSocket,
  socketRetriesByItself,
  socketState,
  subscribeSocketInstance,
  type AppSocket,
} from './socketState';
import { stopForTerminalKind } from './socketTerminal';

const CONNECT_TIMEOUT_MS = 8000;

/** The client's error only says that a request failed. The reason stands in the request, which is emptied next. */
function readConnectError(value: unknown): Error {
  const error = value instanceof Error ? value : new Error(String(value));
  const { context } = error as { context?: { responseText?: unknown } };
  if (context?.responseText) error.cause = context.responseText;
  return error;
}

function waitForConnect(socket: AppSocket): Promise<AppSocket> {
  if (socket.connected) return Promise.resolve(socket);
  return new Promise((resolve, reject) => {
    const settle = (finish: () => void) => {
      clearTimeout(timer);
      socket.off('connect', onConnect);
      socket.off('connect_error', onFailure);
      stops.forEach((stop) => stop());
      finish();
    };
    const onConnect = () => settle(() => resolve(socket));
    const onFailure = (error: unknown) => settle(() => reject(readConnectError(error)));
    const stops = [
      subscribeHandshakeRefusals((error, refused) => {
        if (refused === socket) onFailure(error);
      }),
      // A socket that is dropped while it connects says nothing.
      subscribeSocketInstance((current) => {
        if (current !== socket) onFailure(new UnstableConnectionError());
      }),
    ];
    const timer = setTimeout(() => onFailure(new Error('Socket connection timeout')), CONNECT_TIMEOUT_MS);
    socket.on('connect', onConnect);
    socket.on('connect_error', onFailure);
  });
}

/** A new socket in the place of the old one; features bind to it before it connects. */
function installSocket(): AppSocket {
  const socket = createSocket();
  bindSocketEvents(socket);
  assignSocket(socket);
  socket.connect();
  return socket;
}

const dropSocket = () => assignSocket(null);

/** What an attempt answers that was overtaken by a deliberate disconnect. */
function currentSocketOrGiveUp(): AppSocket {
  if (socketState.socket?.connected) return socketState.socket;
  throw new UnstableConnectionError();
}

/** Neither its client nor the recovery will bring it back. */
const isGivenUp = (socket: AppSocket) =>
  !socketRetriesByItself(socket) && !socketState.recoveryTimer && !socketState.recoveryRunning;

/** Waits for a socket that is there already. Null when it is beyond help and a new one must be made. */
async function awaitExistingSocket(socket: AppSocket, epoch: number): Promise<AppSocket | null> {
  if (isGivenUp(socket)) {
    dropSocket();
    return null;
  }
  try {
    await waitForConnect(socket);
  } catch (failure) {
    if (socketState.connectEpoch !== epoch || socketState.socket !== socket)
      throw new UnstableConnectionError();
    const terminalKind = terminalSocketKind(failure);
    if (terminalKind) stopForTerminalKind(terminalKind);
    if (terminalKind || isMissingAccessSessionError(failure)) {
      dropSocket();
      throw failure;
    }
    const kind = classifySocketConnectError(failure);
    if (kind === 'access_rejected') socketState.refusedToken = socketState.lastHandshakeToken;
    if (kind === 'access_rejected' || kind === 'unavailable')
      scheduleSocketRecovery(diagnosticReasonForConnectError(failure));
    if (kind !== 'transport' || socketRetriesByItself(socket)) throw new UnstableConnectionError();
    dropSocket();
    return null;
  }
  return socketState.connectEpoch === epoch ? socket : currentSocketOrGiveUp();
}

/** The server refused the token: one refresh, then a new socket with what it gave. */
async function reconnectWithFreshToken(
  refused: AppSocket,
  refusal: Error,
  epoch: number,
): Promise<AppSocket> {
  const isCurrent = (socket: AppSocket) =>
    socketState.connectEpoch === epoch && socketState.socket === socket && !socketState.terminalBlock;
  const giveUpUnless = (condition: boolean) => {
    if (!condition) throw new UnstableConnectionError();
  };

  socketState.refusedToken = socketState.lastHandshakeToken;
  socketState.socketUnderRefresh = refused;
  let refreshFailure: unknown = null;
  try {
    const staleAccessToken = await readStoredAccessToken();
    if (isCurrent(refused)) await refreshAccessToken({ staleAccessToken });
  } catch (failure) {
    refreshFailure = failure;
  } finally {
    // Recovery passes over a socket with this mark, so it goes before any recovery is scheduled.
    if (socketState.socketUnderRefresh === refused) socketState.socketUnderRefresh = null;
  }
  giveUpUnless(isCurrent(refused));

  if (refreshFailure) {
    const isOver = await shouldLogoutAfterRefreshFailure(refreshFailure);
    giveUpUnless(isCurrent(refused));
    if (!isOver) {
      scheduleSocketRecovery('refresh_transient');
      throw new UnstableConnectionError();
    }
    await endSession();
    throw refusal;
  }

  dropSocket();
  const socket = installSocket();
  try {
    await waitForConnect(socket);
  } catch (failure) {
    giveUpUnless(isCurrent(socket));
    if (isMissingAccessSessionError(failure)) {
      dropSocket();
      throw failure;
    }
    const mayRecover = await tokensRemain();
    giveUpUnless(isCurrent(socket));
    if (mayRecover) {
      scheduleSocketRecovery('refresh_transient');
      throw new UnstableConnectionError();
    }
    await endSession();
    throw refusal;
  }
  giveUpUnless(isCurrent(socket));
  return socket;
}

/** The name of the first deployment did not resolve: the other one may still be reachable. */
function moveToFallback(failure: Error): AppSocket | null {
  const fallback = fallbackEndpoint();
  const message = `${failure.message} ${String(failure.cause)}`;
  if (!fallback || !isDnsResolutionFailure({ message }) || !selectEndpoint(fallback)) return null;
  setApiBaseAddress(currentEndpoint().apiBase);
  dropSocket();
  return installSocket();
}

async function connectNewSocket(epoch: number): Promise<AppSocket> {
  const socket = installSocket();
  try {
    await waitForConnect(socket);
  } catch (error) {
    const failure = error as Error;
    if (socketState.connectEpoch !== epoch) throw new UnstableConnectionError();
    if (isMissingAccessSessionError(failure)) {
      dropSocket();
      throw failure;
    }
    const kind = classifySocketConnectError(failure);
    if (kind === 'access_rejected') return reconnectWithFreshToken(socket, failure, epoch);
    const elsewhere = moveToFallback(failure);
    if (elsewhere) return waitForConnect(elsewhere);
    const terminalKind = terminalSocketKind(failure);
    if (terminalKind) {
      stopForTerminalKind(terminalKind);
      dropSocket();
    }
    if (kind !== 'unavailable') throw failure;
    scheduleSocketRecovery('connect_error_unavailable');
    throw new UnstableConnectionError();
  }
  return socketState.connectEpoch === epoch ? socket : currentSocketOrGiveUp();
}

/** One attempt to have a connected socket. `connectSocket` sees to it that only one runs at a time. */
export async function openSocketConnection(): Promise<AppSocket> {
  const epoch = socketState.connectEpoch;
  const existing = socketState.socket;
  if (existing?.connected) return existing;
  const recovered = existing && (await awaitExistingSocket(existing, epoch));
  if (recovered) return recovered;
  const token = await readTokenForHandshake();
  if (!token) throw new SessionRequiredError();
  if (socketState.connectEpoch !== epoch) throw new UnstableConnectionError();
  return connectNewSocket(epoch);
}
