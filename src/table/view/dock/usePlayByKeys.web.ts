import { useEffect } from 'react';
import { useGameStore } from '../../../store/game.store';
import { tileKey } from '../../rules/legalPlays';
import { useTileDrag } from '../drag/TileDragProvider';
import type { usePlayByKeys as useNativePlayByKeys } from './usePlayByKeys';

const TILE = '[aria-pressed]';

/** A played tile leaves the hand, and the focus goes to its neighbour; one that was put back keeps it. */
function returnToHand(tile: HTMLElement): void {
  const slot = tile.closest('[tabindex="-1"]');
  const neighbour = slot?.nextElementSibling ?? slot?.previousElementSibling;
  const isPlayed = useGameStore.getState().selectedTile !== null;
  (isPlayed ? neighbour?.querySelector<HTMLElement>(TILE) : tile)?.focus();
}

/** Whoever chooses a tile by keys goes on where it can be played, and from there back in the hand. */
export const usePlayByKeys: typeof useNativePlayByKeys = (actions, isPlacing) => {
  const { targets } = useTileDrag().views;
  const chosen = useGameStore(({ selectedTile }) => isPlacing && selectedTile && tileKey(selectedTile.tile));

  useEffect(() => {
    // A tile that was tapped has the focus too, but does not show it.
    const tile = document.querySelector<HTMLElement>(`${TILE}:focus-visible`);
    if (!chosen || !tile) return undefined;
    const place = Object.values(targets).find(({ current }) => current)?.current;
    // The first tile of a round has no places, only the button.
    const button = (actions.current as unknown as HTMLElement | null)?.querySelector<HTMLElement>(
      '[tabindex="0"]',
    );
    (place ?? button)?.focus();
    return () => {
      if (document.activeElement === document.body) returnToHand(tile);
    };
  }, [chosen, targets, actions]);
};
