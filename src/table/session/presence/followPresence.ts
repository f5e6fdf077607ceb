import { currentAppState, subscribeAppState, type AppStateStatus } from '../../../platform/appState';
import { getLastActiveGameSnapshot } from '../../../services/activeGamePoll';
import { useGameStore } from '../../../store/game.store';
import { subscribeActiveMatch } from '../../../store/gameIdSignals';
import type { GameTable } from '../gameTable';
import { cancelGameBackgroundReminder, scheduleGameBackgroundReminder } from './backgroundReminder';

function remindLater({ gameId, ends }: GameTable): void {
  const stake = ends.stake ?? useGameStore.getState().lastQueue?.betAmount ?? 0;
  const game = getLastActiveGameSnapshot()?.game;
  const isTournament = game?.id === gameId && Boolean(game.tournamentId);
  if (ends.graceSeconds && (stake > 0 || isTournament))
    scheduleGameBackgroundReminder(ends.graceSeconds, stake);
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
