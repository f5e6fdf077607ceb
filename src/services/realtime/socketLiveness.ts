import { getOpenTableGameId, subscribeOpenTable } from '../../store/gameIdSignals';
import { recordTableEvent } from '../diagnostics/tableTelemetry';
import { scheduleSocketRecovery } from './socketRecovery';
import {
  disconnectQuietly,
  preferTransport,
  socketRetriesByItself,
  socketState,
  type AppSocket,
} from './socketState';

export const SOCKET_LIVENESS_TIMEOUT_MS = 7000;
const MATCH_LIVENESS_PROBE_MS = 8000;
/** A tick may come early, or on time after a late one; without this it would find its time not come yet. */
const TIMER_TOLERANCE_MS = 1000;
const PROBES_BEFORE_RECONNECT = 2;

let probeInterval: ReturnType<typeof setInterval> | null = null;
let probeInFlight: number | null = null;

/** Whether the server answers on this connection. */
export async function checkTableConnection(socket: AppSocket): Promise<boolean> {
  try {
    const reply: unknown = await socket.timeout(SOCKET_LIVENESS_TIMEOUT_MS).emitWithAck('conn:ping');
    return (reply as { ok?: unknown } | null)?.ok === true;
  } catch {
    return false;
  }
}

function forceReconnect(socket: AppSocket): void {
  socketState.failedProbes = 0;
  void recordTableEvent('connection_probe_failed');
  disconnectQuietly(socket);
  scheduleSocketRecovery('state_ack_timeout');
}

/** A line can be dead long before the socket notices: while a table is open it is tried out. */
export async function probeLiveSocket(socket: AppSocket): Promise<void> {
  const openTable = getOpenTableGameId();
  const generation = socketState.connectionGeneration;
  const now = Date.now();
  if (socket !== socketState.socket || !socket.connected || !openTable || socketState.terminalBlock) return;
  if (probeInFlight === generation) return;
  if (now - socketState.lastProbeAt < MATCH_LIVENESS_PROBE_MS - TIMER_TOLERANCE_MS) return;

  probeInFlight = generation;
  socketState.lastProbeAt = now;
  const packetsBefore = socketState.packetsReceived;
  const answered = await checkTableConnection(socket);
  if (probeInFlight === generation) probeInFlight = null;
  const isOutdated =
    socket !== socketState.socket ||
    !socket.connected ||
    socketState.connectionGeneration !== generation ||
    getOpenTableGameId() !== openTable;
  if (isOutdated) return;

  if (answered) socketState.pingSucceeded = true;
  if (answered || socketState.packetsReceived !== packetsBefore) socketState.failedProbes = 0;
  else if (socketState.serverAnswersPings || socketState.pingSucceeded) {
    socketState.failedProbes += 1;
    if (socketState.failedProbes >= PROBES_BEFORE_RECONNECT) forceReconnect(socket);
  }
}

/** For the table, when it has a doubt about its line. */
export function probeMatchConnection(): void {
  const { socket } = socketState;
  if (socket?.connected) void probeLiveSocket(socket);
  else if (socket && !socketRetriesByItself(socket)) scheduleSocketRecovery('state_ack_timeout');
}

function probeOnTick(): void {
  const { socket, terminalBlock } = socketState;
  if (socket?.connected) void probeLiveSocket(socket);
  else if (socket && !terminalBlock && !socketRetriesByItself(socket))
    scheduleSocketRecovery('connect_error_transport');
}

/** Follows the open table: it is probed as long as it is open, and a way found for it ends with it. */
export function syncMatchProbe(openTable: string | null): void {
  const wasProbing = probeInterval !== null;
  if (probeInterval) clearInterval(probeInterval);
  probeInterval = null;
  socketState.failedProbes = 0;
  const pinned = socketState.pollingPinnedGame;
  if ((pinned && pinned !== openTable) || (wasProbing && !openTable)) {
    socketState.pollingPinnedGame = null;
    if (socketState.socket) preferTransport(socketState.socket, 'websocket');
  }
  if (openTable) probeInterval = setInterval(probeOnTick, MATCH_LIVENESS_PROBE_MS);
}

subscribeOpenTable(syncMatchProbe);
