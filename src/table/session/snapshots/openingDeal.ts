import type { GameState } from '../../rules/types';

/** A hand with fewer tiles was not just dealt. */
const MIN_DEALT_TILES = 6;
const HAND_SYNC_SPACING_MS = 2500;

/** Nothing has been played in this round yet. */
export const isOpeningDealTable = ({ status, board, firstPlayMade }: GameState): boolean =>
  status === 'playing' && board.length === 0 && !firstPlayMade;

/** Whether a state brings the player a hand that is to be shown tile by tile. */
export function bringsNewDeal(previous: GameState | null, next: GameState, ownTileCount: number): boolean {
  const isDealt = isOpeningDealTable(next) && next.turnCount === 0 && ownTileCount >= MIN_DEALT_TILES;
  const isKnown = previous?.roundNumber === next.roundNumber && isOpeningDealTable(previous);
  return isDealt && !isKnown;
}

interface ShownHand {
  /** Of the last state. */
  serverHandCount: number;
  renderedTileCount: number;
  /** The seat is held by the player, not by who stands in. */
  seatReady: boolean;
  openingDeal: boolean;
  dealRevealComplete: boolean;
  lastSyncRequestAtMs: number;
  nowMs: number;
}

/** Whether the hand on screen lacks tiles of the deal, so that the table is to be asked for again. */
export function shouldRequestHandStateSync(hand: ShownHand): boolean {
  const { serverHandCount, renderedTileCount, dealRevealComplete } = hand;
  const isBeingShown = !dealRevealComplete && renderedTileCount > 0;
  return (
    hand.seatReady &&
    hand.openingDeal &&
    serverHandCount >= MIN_DEALT_TILES &&
    renderedTileCount < serverHandCount &&
    !isBeingShown &&
    hand.nowMs - hand.lastSyncRequestAtMs >= HAND_SYNC_SPACING_MS
  );
}
