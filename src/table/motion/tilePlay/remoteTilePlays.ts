import { identifyTilePlayer, isSingleBoardAppend } from '../../board/boardMatching';
import { roundTileKey } from '../../board/tileKeys';
import { flightFromSeat } from './tileFlights';
import { awaitPlace, keysBoundForBoard, playContact, setDown, type TilePlays } from './tilePlays';
import type { AuthoritativeStateInput } from './types';

/** Lets the one tile that a state has added fly from the seat of its player. Whatever was missed simply shows. */
export function flyNewTile(plays: TilePlays, { prev, next, resync }: AuthoritativeStateInput): void {
  if (!prev || resync || !isSingleBoardAppend(prev.board, next.board)) return;
  const key = roundTileKey(next.id, next.roundNumber, next.board[prev.board.length].tile);
  // The viewer's own play has brought it.
  if (plays.heard.has(key) || plays.flights.has(key)) return;
  for (const earlier of keysBoundForBoard(plays)) setDown(plays, earlier);

  const player = identifyTilePlayer(prev, next);
  if (!player || plays.environment().reducedMotion()) {
    playContact(plays, key);
    return;
  }
  const { userId, playerIndex } = player;
  const anchor = plays.environment().measureSeatAnchor(playerIndex);
  awaitPlace(plays, key, (place, layerOrigin) => {
    if (!anchor) return null;
    const from = { x: anchor.x - layerOrigin.x, y: anchor.y - layerOrigin.y };
    return { ...flightFromSeat(from, place), effect: plays.environment().tileEffect(userId) };
  });
}

/** How many ms the last tile in the air needs. One that has not taken off is set down at once. */
export function settleTiles(plays: TilePlays): number {
  const now = plays.environment().now();
  for (const key of plays.waiting.keys()) if (key !== plays.local?.key) setDown(plays, key);
  const inAir = [...plays.flights.values()].filter(({ kind, landed }) => kind !== 'return' && !landed);
  return Math.ceil(Math.max(0, ...inAir.map(({ startedAt, durationMs }) => startedAt + durationMs - now)));
}
