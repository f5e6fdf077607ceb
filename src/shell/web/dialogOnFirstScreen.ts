import { navigationRef } from '../../navigation/navigationRef';
import { closeTopmostDialog, isDialogOpen, subscribeOpenDialogs } from '../../theme/dialogs/openDialogs';
import { getWebPathFromState } from './webLinking';

/** What the container keeps in the browser's history, and what is known here of an entry. */
interface EntryState {
  id?: string;
  isFloor?: boolean;
  hasFloor?: boolean;
}

/** The container takes its time to lead the browser's history after the screens. */
const SETTLED_MS = 500;

/** There the system's way back closes dialogs by itself. */
const isClosedBySystem = () => 'CloseWatcher' in window && /Android/.test(navigator.userAgent);

/** A new entry would take the place of those ahead. In a browser that does not tell of them only a dialog is worth it. */
const hasWayForward = () =>
  (window as { navigation?: { canGoForward: boolean } }).navigation?.canGoForward ?? !isDialogOpen();

const entryState = (): EntryState => (window.history.state as EntryState | null) ?? {};

const isFirstScreen = () => navigationRef.isReady() && navigationRef.getRootState()?.routes.length === 1;

const address = () => getWebPathFromState(navigationRef.getRootState());

/** The container writes an entry anew for another screen, and keeps nothing of it but its id. */
let idAboveFloor: string | undefined;

function stepUp({ id }: EntryState): void {
  idAboveFloor = id;
  window.history.pushState({ id, hasFloor: true }, '', address());
}

function layFloor(): void {
  const state = entryState();
  if (!isFirstScreen() || state.hasFloor) return;
  if (state.id && state.id === idAboveFloor) window.history.replaceState({ ...state, hasFloor: true }, '');
  else if (!hasWayForward()) {
    window.history.replaceState({ ...state, isFloor: true }, '');
    stepUp(state);
  }
}

function takeStep(event: PopStateEvent): void {
  const { isFloor, ...state } = entryState();
  if (!isFloor || !isFirstScreen()) return;
  event.stopImmediatePropagation();
  if (isDialogOpen()) {
    closeTopmostDialog();
    stepUp(state);
  } else {
    idAboveFloor = undefined;
    window.history.replaceState(state, '', address());
    window.history.back();
  }
}

/**
 * A step back from a page's first screen would leave the page, dialog and all. So there is a second entry for that
 * screen in the browser's history, and the step to the first one closes the dialog, or goes on when there is none. Has
 * to listen before the container does.
 */
export function keepPageUnderDialogs(): () => void {
  if (isClosedBySystem()) return () => undefined;
  const { id, hasFloor } = entryState();
  if (hasFloor) idAboveFloor = id;
  let timer: ReturnType<typeof setTimeout> | undefined;
  const prepare = () => {
    clearTimeout(timer);
    timer = setTimeout(layFloor, SETTLED_MS);
  };
  prepare();
  const stopListening = [navigationRef.addListener('state', prepare), subscribeOpenDialogs(prepare)];
  window.addEventListener('popstate', takeStep);
  return () => {
    clearTimeout(timer);
    stopListening.forEach((stop) => stop());
    window.removeEventListener('popstate', takeStep);
  };
}
