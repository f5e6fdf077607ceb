/*
 * Keeps one mutable `plays` record and publishes what the table may see of it through a store.
 * Changes to the record run through `step`: a helper module alters it, the shown state is derived
 * again, and listeners are told if that gives a new object. Answers from the server, board draws,
 * arrivals from the overlay and timers thus share one path.
 */
import { createStore } from 'zustand';
import { followBoard } from './followBoard';
import { followState } from './followState';
import { acceptLocalPlay, beginLocalPlay, endLocalPlay, landLocalPlay, sendBack } from './localTilePlay';
import { settleTiles } from './remoteTilePlays';
import { showImpact } from './tileImpacts';
import { findFlight, loseFlight, setDown, stopTile, type TilePlays } from './tilePlays';
import { INITIAL_TILE_PLAY_STATE, showTilePlays } from './tilePlayState';
import type { TilePlayController, TilePlayEnvironment } from './types';

/**
 * The viewer's own landed flight stays until the server decides, a tile back in the hand goes
 * without a burst, and others burst and are set down. An id whose flight is gone is ignored.
 */
function arrive(plays: TilePlays, id: number): void {
  const flight = findFlight(plays, id);
  if (!flight) return;
  const { key, kind } = flight;
  if (plays.local?.key === key) landLocalPlay(plays, plays.local);
  else if (kind === 'return') stopTile(plays, key);
  else {
    showImpact(plays, flight);
    setDown(plays, key);
  }
}

/**
 * Timers already set are not stopped; those of a local play compare `plays.local` with their own
 * play and then do nothing.
 */
function clear(plays: TilePlays): void {
  plays.waiting.clear();
  plays.flights.clear();
  plays.local = null;
  plays.impacts = [];
}

export function createTilePlayController(environment: () => TilePlayEnvironment): TilePlayController {
  const shown = createStore(() => INITIAL_TILE_PLAY_STATE);
  // While this is false, new local plays are refused and server states ignored; `activate` lifts
  // what `dispose` has set.
  let isActive = true;

  /** However much a step changes, the table sees it at once. */
  const step =
    <Args extends unknown[], Result>(change: (...args: Args) => Result) =>
    (...args: Args): Result => {
      const result = change(...args);
      const before = shown.getState();
      const now = showTilePlays(before, plays);
      if (now !== before) shown.setState(now);
      return result;
    };

  const plays: TilePlays = {
    environment,
    // Timers run through `step` as well, or what they change would stay unseen until the next
    // call.
    after: (delayMs, change) => void environment().setTimer(step(change), delayMs),
    waiting: new Map(),
    flights: new Map(),
    lastFlightId: 0,
    local: null,
    impacts: [],
    heard: new Set(),
    burst: new Set(),
  };
  const isLocal = (clientMoveId: string) => plays.local?.input.clientMoveId === clientMoveId;

  return {
    getState: shown.getState,
    subscribe: shown.subscribe,
    isLocalPending: () => plays.local !== null,
    beginLocal: step((input) => isActive && beginLocalPlay(plays, input)),
    ackOk: step((clientMoveId) => acceptLocalPlay(plays, clientMoveId)),
    reject: step((clientMoveId, { silent = false } = {}) => {
      // A late answer to an earlier move must not touch the play that is pending now.
      if (!isLocal(clientMoveId)) return;
      if (silent) endLocalPlay(plays);
      else sendBack(plays);
    }),
    rejectPending: step(() => sendBack(plays)),
    giveUp: step((clientMoveId) => {
      // Without an id, whichever play is pending ends. With an id that does not match, or with no
      // play, no sync is asked for.
      if (!plays.local || (clientMoveId !== undefined && !isLocal(clientMoveId))) return;
      endLocalPlay(plays);
      environment().requestSync('give-up');
    }),
    onAuthoritativeState: step((input) => {
      if (isActive) followState(plays, input);
    }),
    clearImpact: step((id) => {
      plays.impacts = plays.impacts.filter((impact) => impact.id !== id);
    }),
    flightArrived: step((id) => arrive(plays, id)),
    flightCancelled: step((id) => loseFlight(plays, id)),
    afterCommit: step(() => followBoard(plays)),
    settleForRoundEnd: step(() => settleTiles(plays)),
    reset: step(() => clear(plays)),
    dispose: step(() => {
      clear(plays);
      isActive = false;
    }),
    activate: () => {
      isActive = true;
    },
  };
}
