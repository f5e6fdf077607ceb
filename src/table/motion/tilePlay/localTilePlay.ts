/*
 * Carries the viewer's own tile from the hand to a verdict. `plays.local` holds the one open play:
 * it begins with a preview and a flight, lands on the preview, and ends when the server's board
 * shows the tile, when it is refused, or when its turn or round is over. Timers ask for a sync if
 * a landing or an accept is followed by silence. Each compares `plays.local` with its own play, so
 * one that outlives its play does nothing.
 */
import { toLocalRect } from '../../board/rects';
import { roundTileKey } from '../../board/tileKeys';
import { flightBack, flightFromHand } from './tileFlights';
import { showImpact } from './tileImpacts';
import {
  awaitPlace,
  launch,
  playContact,
  setDown,
  stopTile,
  type LocalPlay,
  type TilePlays,
} from './tilePlays';
import type { AuthoritativeStateInput, LocalPlayInput } from './types';

/** An accepted play that no state has shown so long after its landing is asked for. */
const STATE_MAX_MS = 1200;
/** How long a tile lies on the board on the player's word alone. */
const PREDICTION_MAX_MS = 4000;

export function beginLocalPlay(plays: TilePlays, input: LocalPlayInput): boolean {
  if (plays.local) return false;
  const { gameId, roundNumber, tile, side, flipped, authoritativeBoard, originRect } = input;
  const key = roundTileKey(gameId, roundNumber, tile);
  const previewBoard = [...authoritativeBoard, { tile, side, flipped }];
  const play: LocalPlay = { input, key, previewBoard, isAcked: false, landedAt: null, awaitsVerdict: false };
  plays.local = play;
  if (plays.environment().reducedMotion()) {
    // A flight back of the same tile may still be under way.
    stopTile(plays, key);
    landLocalPlay(plays, play);
    return true;
  }
  // The start is fixed now. If it is null, `takeOff` yields no plan and the play is abandoned once
  // the board is drawn.
  const from = originRect ?? plays.environment().measureHandTile(key);
  awaitPlace(
    plays,
    key,
    (place, layerOrigin) =>
      from && {
        ...flightFromHand(tile, toLocalRect(from, layerOrigin), place),
        effect: plays.environment().tileEffect(),
      },
  );
  return true;
}

/** The landed flight stands in for the board's tile until the server has decided. */
export function landLocalPlay(plays: TilePlays, play: LocalPlay): void {
  const { key } = play;
  const { now, requestSync } = plays.environment();
  const flight = plays.flights.get(key);
  if (flight) plays.flights.set(key, { ...flight, landed: true });
  playContact(plays, key);
  play.landedAt = now();
  plays.after(PREDICTION_MAX_MS, () => {
    if (plays.local !== play) return;
    stopTile(plays, key);
    // The tile lies in the hand again, but `plays.local` stays, so a late state can still confirm
    // the play and no other can begin.
    play.previewBoard = null;
    requestSync('landed-timeout');
  });
  expectState(plays, play);
}

function expectState(plays: TilePlays, play: LocalPlay): void {
  // Reached from the landing and from the accept; whichever comes second gets past this line.
  if (!play.isAcked || play.landedAt === null) return;
  const { now, requestSync } = plays.environment();
  // Counted from the landing: landed at 1000 and accepted at 1500, the wait is 1000 + 1200 - 1500
  // = 700 ms. An accept later than 2200 gives 0.
  plays.after(Math.max(0, play.landedAt + STATE_MAX_MS - now()), () => {
    if (plays.local !== play) return;
    play.awaitsVerdict = true;
    requestSync('ack-without-state');
  });
}

export function acceptLocalPlay(plays: TilePlays, clientMoveId: string): void {
  const { local } = plays;
  if (local?.input.clientMoveId !== clientMoveId || local.isAcked) return;
  local.isAcked = true;
  expectState(plays, local);
}

export function endLocalPlay(plays: TilePlays): void {
  if (plays.local) stopTile(plays, plays.local.key);
  plays.local = null;
}

/** The tile flies back to the hand from wherever it is. */
export function sendBack(plays: TilePlays): void {
  const { key } = plays.local ?? {};
  // The flight has to be taken before `endLocalPlay` stops it, as the way back starts from it.
  const flight = key && plays.flights.get(key);
  endLocalPlay(plays);
  if (!flight) return;
  const { measureOverlayOrigin, measureHandTile, now } = plays.environment();
  const layerOrigin = measureOverlayOrigin();
  const hand = measureHandTile(key);
  // If the layer or the hand cannot be measured, the tile shows in the hand without a flight.
  if (layerOrigin && hand) launch(plays, key, flightBack(flight, toLocalRect(hand, layerOrigin), now()));
}

/** The server's board holds the tile. One that is still in the air goes on as any other player's would. */
function confirm(plays: TilePlays, { key }: LocalPlay, resync: boolean): void {
  const flight = plays.flights.get(key);
  plays.local = null;
  if (flight && !flight.landed) {
    if (resync) plays.flights.set(key, { ...flight, effect: undefined });
    return;
  }
  if (flight && !resync) showImpact(plays, flight);
  setDown(plays, key);
}

export function reconcileLocalPlay(
  plays: TilePlays,
  { next, resync, table }: AuthoritativeStateInput,
  boardKeys: ReadonlySet<string>,
): void {
  const { local } = plays;
  if (!local) return;
  // A turn count missing on either side counts as a match: 4 against none is the same turn, 4
  // against 5 is not.
  const { gameId, roundNumber, turnCount = next.turnCount } = local.input;
  const isSameTurn =
    table.isMyTurn && table.gameStatus === 'playing' && turnCount === (next.turnCount ?? turnCount);
  // The board is checked before the turn: a state that holds the tile has usually passed the turn
  // on, and would otherwise send an accepted tile back.
  if (next.id !== gameId || next.roundNumber !== roundNumber) endLocalPlay(plays);
  else if (boardKeys.has(local.key)) confirm(plays, local, resync);
  else if (!isSameTurn || (resync && local.awaitsVerdict)) sendBack(plays);
}
