import { useState } from 'react';
import { useTopmostDialog } from './openDialogs';

/** For a dialog that comes by itself: it waits until the player has closed all others, and then stays. */
export function useOwnTurn(isWanted: boolean): boolean {
  const isFree = useTopmostDialog() === undefined;
  const [isShown, setIsShown] = useState(false);
  const shows = isWanted && (isShown || isFree);
  if (shows !== isShown) setIsShown(shows);
  return shows;
}
