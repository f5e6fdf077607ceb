/*
 * Compares the tiles drawn with the count the server last gave, after each change of the game, the
 * drawn count or the reveal, and lets `shouldRequestHandStateSync` decide. The time of the last
 * request lives in the table's shared memory, so it outlasts a single run of the effect.
 */
import { useEffect } from 'react';
import type { GameState } from '../../rules/types';
import { useGameTable, useGameTableState } from '../GameTableProvider';
import { readOwnUserId, resolveOwnSeat } from '../ownSeat';
import { isOpeningDealTable, shouldRequestHandStateSync } from './openingDeal';

/** Asks for the table again when the hand on screen lacks tiles of the deal. */
export function useHandStateSync(game: GameState, renderedTileCount: number): void {
  const { snapshots, link } = useGameTable();
  const dealRevealComplete = useGameTableState(({ dealTileCount }) => dealTileCount === 0);
  useEffect(() => {
    const userId = readOwnUserId();
    const nowMs = Date.now();
    const isShort = shouldRequestHandStateSync({
      serverHandCount: snapshots.ownHandCount,
      renderedTileCount,
      seatReady: resolveOwnSeat(game, userId, snapshots.ownSeat).player?.userId === userId,
      openingDeal: isOpeningDealTable(game),
      dealRevealComplete,
      lastSyncRequestAtMs: snapshots.handAskedAt,
      nowMs,
    });
    if (!isShort) return;
    // Noted at once, so that a redraw within the spacing does not ask again.
    snapshots.handAskedAt = nowMs;
    link.fullSync?.request('hand_render');
  }, [snapshots, link, game, renderedTileCount, dealRevealComplete]);
}
