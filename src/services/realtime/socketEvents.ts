/*
 * Turns the events of one socket into shared state, telemetry and a decision about what comes
 * next. A connect resets the counters in socketState and starts a new generation; a disconnect or
 * a failed attempt either leaves the retry to the socket client, schedules a recovery or stops for
 * good. How a connection ended also decides whether polling goes first next time. The failure
 * count, connect time and transport name live in the closure, so they start afresh with another
 * socket.
 */
import { getOpenTableGameId } from '../../store/gameIdSignals';
import { clearConnectionStatusToast } from '../connectionToast';
import { setClientErrorSocketId } from '../diagnostics/clientErrorReporting';
import { recordTableEvent, updateTableTransport } from '../diagnostics/tableTelemetry';
import { isMissingAccessSessionError } from '../sessionErrors';
import {
  classifySocketConnectError,
  diagnosticReasonForConnectError,
  terminalSocketKind,
} from './connectErrors';
import { finishReconnect, noteReconnectAttempt, RECONNECT_WATCHDOG_MS } from './reconnectEpisode';
import { reportSocketDiagnostic } from './socketDiagnostics';
import { scheduleSocketRecovery } from './socketRecovery';
import { preferTransport, socketRetriesByItself, socketState, type AppSocket } from './socketState';
import { stopForTerminalKind } from './socketTerminal';

const DROPS_BEFORE_POLLING = 2;

/** Binds the service's own handlers. Late events of a socket that was dropped change nothing. */
export function bindSocketEvents(socket: AppSocket): void {
  const isCurrent = () => socket === socketState.socket;
  // A connect alone does not clear this, only a connection of at least 15 s does. One failed
  // attempt and then a websocket cut after 5 s therefore make two, and polling is preferred.
  let transportFailures = 0;
  let connectedAt = 0;
  let transport = 'websocket';

  const noteTransport = (name: string | undefined) => {
    transport = name ?? transport;
    updateTableTransport(transport);
  };

  const countTransportFailure = () => {
    transportFailures += 1;
    if (transportFailures >= DROPS_BEFORE_POLLING) preferTransport(socket, 'polling');
  };

  /** Some networks cut websockets; what this connection went through decides the way of the next one. */
  const learnFromDisconnect = (reason: string) => {
    const openTable = getOpenTableGameId();
    const lastedLong = Date.now() - connectedAt >= RECONNECT_WATCHDOG_MS;
    // Silence matters only on a websocket with an open table; it then pins polling to that table
    // at once, without waiting for a second failure.
    if (reason === 'ping timeout') {
      if (transport !== 'websocket' || !openTable) return;
      socketState.pollingPinnedGame = openTable;
      preferTransport(socket, 'polling');
    } else if (lastedLong) {
      transportFailures = 0;
      // After a long spell on polling the next connection may upgrade again, unless a table has
      // pinned polling.
      if (transport === 'polling' && !socketState.pollingPinnedGame) socket.io.opts.upgrade = true;
    } else if (transport === 'websocket' && (reason === 'transport close' || reason === 'transport error'))
      countTransportFailure();
  };

  const countPackets = () => {
    const { engine } = socket.io;
    const generation = socketState.connectionGeneration;
    const isSameConnection = () => socketState.connectionGeneration === generation;
    // Once the generation has moved on, these listeners do nothing, so a late packet cannot clear
    // the failed probes of the next connection.
    engine.on('packet', () => {
      if (!isSameConnection()) return;
      socketState.packetsReceived += 1;
      socketState.failedProbes = 0;
    });
    engine.on('upgrade', (upgraded) => {
      if (isSameConnection()) noteTransport(upgraded.name);
    });
  };

  socket.io.on('reconnect_attempt', () => {
    if (!isCurrent()) return;
    void recordTableEvent('reconnect_attempt');
    noteReconnectAttempt();
  });

  socket.on('connect', () => {
    if (!isCurrent()) return;
    setClientErrorSocketId(socket.id);
    finishReconnect('reconnect_ok');
    connectedAt = Date.now();
    noteTransport(socket.io.engine.transport.name);
    clearConnectionStatusToast();
    Object.assign(socketState, {
      recoveryAttempts: 0,
      authFailures: 0,
      failedProbes: 0,
      packetsReceived: 0,
      pingSucceeded: false,
      serverAnswersPings: false,
      lastProbeAt: connectedAt,
      connectionGeneration: socketState.connectionGeneration + 1,
      refusedToken: null,
    });
    // Has to follow the assignment above, because it captures the new generation.
    countPackets();
  });

  socket.on('conn:capabilities', (capabilities: { pingAck?: unknown } | null) => {
    if (isCurrent() && capabilities?.pingAck === true) socketState.serverAnswersPings = true;
  });

  socket.on('disconnect', (reason) => {
    if (!isCurrent()) return;
    updateTableTransport(transport);
    void recordTableEvent('socket_disconnect', { disconnectReason: reason });
    // Makes a probe that is still waiting for its answer see that its connection is over.
    socketState.connectionGeneration += 1;
    learnFromDisconnect(reason);
    // This side closed the line itself, so no episode is opened and no retry is scheduled here.
    if (reason === 'io client disconnect') return;
    noteReconnectAttempt();
    if (!socketRetriesByItself(socket)) scheduleSocketRecovery('connect_error_transport');
  });

  socket.on('connect_error', (error) => {
    if (!isCurrent()) return;
    noteReconnectAttempt();
    if (isMissingAccessSessionError(error)) return;
    const reason = diagnosticReasonForConnectError(error);
    const terminalKind = terminalSocketKind(error);
    reportSocketDiagnostic(reason);
    if (terminalKind) return stopForTerminalKind(terminalKind);
    const kind = classifySocketConnectError(error);
    // Kept so that the recovery can tell whether the stored token has been replaced since this
    // handshake.
    if (kind === 'access_rejected') socketState.refusedToken = socketState.lastHandshakeToken;
    // A transport failure that the client retries by itself is only counted; the rest needs a
    // scheduled recovery.
    if (kind === 'transport' && socketRetriesByItself(socket)) countTransportFailure();
    else scheduleSocketRecovery(reason);
  });
}
