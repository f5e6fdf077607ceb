import { redirectToLoginForExpiredSession } from '../../../services/redirectToLoginForExpiredSession';
import {
  UNSTABLE_CONNECTION_MESSAGE,
  isUnstableConnectionError,
  sessionReloginMessage,
} from '../../../services/sessionErrors';
import { useGameStore } from '../../../store/game.store';
import type { GameTable } from '../gameTable';
import { MAX_FAILED_APPLIES } from '../snapshots/snapshotMemory';
import { errorMessage, keepTableError, showTableError } from '../tableMessages';

/** A connection that is back sooner than this never shows as lost. */
const SHORT_BREAK_MS = 1500;

export function onDisconnect({ link, state }: GameTable): void {
  if (useGameStore.getState().gameResult) return;
  state.setState({ awaitingState: true });
  link.fullSync?.onSocketDisconnected();
  link.disconnectTimer.arm(() => state.setState({ connectionLost: true }), SHORT_BREAK_MS);
}

export function onUnavailable(table: GameTable, error?: unknown): void {
  table.state.setState({ awaitingState: true, connectionLost: true });
  if (error === undefined) return;
  if (sessionReloginMessage(error)) {
    table.state.setState({ sessionExpired: true, awaitingState: false });
    void redirectToLoginForExpiredSession();
  } else if (isUnstableConnectionError(error)) keepTableError(table, UNSTABLE_CONNECTION_MESSAGE);
  else showTableError(table, errorMessage(error, 'Falha ao conectar na partida'));
}

/** A state that breaks the code is asked for again; the third one in a row builds the screen anew. */
export function onStateFailure({ link, snapshots, state, route }: GameTable): void {
  link.joinTimer.cancel();
  link.disconnectTimer.cancel();
  state.setState({ awaitingState: false, connectionLost: false, tableStateError: true });
  link.fullSync?.clearWatch();
  snapshots.failedApplies += 1;
  if (snapshots.failedApplies < MAX_FAILED_APPLIES) {
    link.fullSync?.request('state_callback_failed');
    return;
  }
  link.fullSync?.dispose();
  link.fullSync = null;
  route.onStateRecovery();
}
