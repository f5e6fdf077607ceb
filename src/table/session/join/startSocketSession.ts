/*
 * Ties a table to the shared socket for as long as the session runs. For a socket handed over by
 * observeSocket, attach fills the link, binds the events and joins, and returns what undoes this.
 * Through link.restart the current observation is stopped and a new one begun.
 */
import { subscribeAppState } from '../../../platform/appState';
import { notifyNetworkRestored } from '../../../services/realtime/socketConnectivity';
import { probeMatchConnection } from '../../../services/realtime/socketLiveness';
import { observeSocket, type AppSocket } from '../../../services/socket';
import { guardTableCallback } from '../tableGuards';
import { stopTurnClock } from '../clock/turnClock';
import type { GameTable } from '../gameTable';
import { presentTiles } from '../tilePresentation';
import { bindTableEvents } from './bindTableEvents';
import { onUnavailable } from './connectionEvents';
import { armJoinTimeout, rejoin, type JoinReason } from './rejoin';

function attach(table: GameTable, socket: AppSocket): () => void {
  const { link, gameId } = table;
  const join = (reason: JoinReason) =>
    guardTableCallback('socket', () => rejoin(table, socket, reason), gameId, probeMatchConnection)();
  link.socket = socket;
  link.hasSeenState = false;
  link.rejoin = () => join('manual_retry');
  const unfollowApp = subscribeAppState((appState) => {
    // Nobody sees a tile land any more.
    if (appState !== 'active') return presentTiles(table, (plays) => plays.reset());
    notifyNetworkRestored();
    if (socket.connected) join('app_foreground');
  });
  // Bound before the join goes out, so that its answer finds the listeners in place.
  const unbind = bindTableEvents(table, socket);
  if (socket.connected) join('join');
  else armJoinTimeout(table);

  return () => {
    link.joinTimer.cancel();
    link.disconnectTimer.cancel();
    // The sync hears of the loss while link.socket is still set.
    link.fullSync?.onSocketDisconnected();
    link.fullSync?.clearWatch();
    link.rejoin = null;
    link.socket = null;
    unfollowApp();
    unbind();
  };
}

/** Keeps the table on the shared socket, whichever that is. Returns what ends it. */
export function startSocketSession(table: GameTable): () => void {
  const observe = () =>
    observeSocket(
      (socket) => attach(table, socket),
      (error) => onUnavailable(table, error),
    );
  // Replaced by each restart, so the final cleanup ends the latest observation and not the first.
  let stop = observe();
  table.link.restart = () => {
    stop();
    stop = observe();
  };
  return () => {
    table.link.restart = null;
    stop();
    stopTurnClock(table);
  };
}
