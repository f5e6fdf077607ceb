import { useAuthStore } from '../../store/auth.store';
import type { TerminalSocketKind } from './connectErrors';
import { finishReconnect } from './reconnectEpisode';
import { cancelSocketRecovery } from './socketRecovery';
import { socketState } from './socketState';

type TerminalHandler = (kind: TerminalSocketKind) => void;

let handler: TerminalHandler | null = null;

export function setTerminalSocketHandler(registered: TerminalHandler | null): void {
  handler = registered;
}

export function clearTerminalSocketBlock(): void {
  socketState.terminalBlock = false;
}

/** The account is shut out: no more attempts, and the app is told once. */
export function stopForTerminalKind(kind: TerminalSocketKind): void {
  const alreadyBlocked = socketState.terminalBlock;
  socketState.terminalBlock = true;
  cancelSocketRecovery();
  finishReconnect('reconnect_giveup');
  if (alreadyBlocked) return;
  try {
    if (handler) handler(kind);
    else if (kind === 'banned')
      useAuthStore
        .getState()
        .logout()
        .catch(() => undefined);
  } catch {
    // The block holds whatever the app makes of it.
  }
}
