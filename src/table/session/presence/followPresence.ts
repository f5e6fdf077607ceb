import { currentAppState, subscribeAppState, type AppStateStatus } from '../../../platform/appState';
import { useGameStore } from '../../../store/game.store';
import { subscribeActiveMatch } from '../../../store/gameIdSignals';
import { isFfaTable } from '../../rules/tableMode';
import type { GameTable } from '../gameTable';
import { readTable } from '../readTable';
import { tournamentOfTable } from '../tournamentOfTable';
import { cancelGameBackgroundReminder, scheduleGameBackgroundReminder } from './backgroundReminder';

function graceSecondsAt(table: GameTable): number {
  const { graceSeconds, usualGraceSeconds } = table.ends;
  const { game } = readTable(table);
  return graceSeconds ?? (game && isFfaTable(game) ? usualGraceSeconds.ffa : usualGraceSeconds.others);
}

function remindLater(table: GameTable): void {
  const { ends } = table;
  const stake = ends.stake ?? useGameStore.getState().lastQueue?.betAmount ?? 0;
  const graceSeconds = graceSecondsAt(table);
  if (graceSeconds > 0 && (stake > 0 || tournamentOfTable(table)))
    scheduleGameBackgroundReminder(graceSeconds, stake);
}

/** While the match runs: tells the server when the player turns to another app, and calls the player back. */
function watchApp(table: GameTable): () => void {
  const { gameId, link } = table;
  let isHidden = false;
  const note = (appState: AppStateStatus | null) => {
    const hides = appState === 'background' || appState === 'inactive';
    if (hides === isHidden || (!hides && appState !== 'active')) return;
    isHidden = hides;
    const event = hides ? 'game:client_background' : 'game:client_foreground';
    if (link.socket?.connected) link.socket.emit(event, { gameId, platform: 'android' });
    if (hides) remindLater(table);
    else cancelGameBackgroundReminder();
  };
  const unfollow = subscribeAppState(note);
  note(currentAppState());
  return () => {
    unfollow();
    if (isHidden) cancelGameBackgroundReminder();
  };
}

export function followPresence(table: GameTable): () => void {
  let stop: (() => void) | null = null;
  const unsubscribe = subscribeActiveMatch((activeGameId) => {
    stop?.();
    stop = activeGameId === table.gameId ? watchApp(table) : null;
  });
  return () => {
    unsubscribe();
    stop?.();
  };
}
