import { useEffect, useId, useState } from 'react';
import { create } from 'zustand';
import { useTopmostDialog } from './openDialogs';

/** After a dialog the screen is the player's for a moment. */
const REST_MS = 600;

function useIsAtRest(): boolean {
  const isFree = useTopmostDialog() === undefined;
  const [isAtRest, setIsAtRest] = useState(isFree);
  if (isAtRest && !isFree) setIsAtRest(false);
  useEffect(() => {
    if (!isFree) return undefined;
    const timer = setTimeout(() => setIsAtRest(true), REST_MS);
    return () => clearTimeout(timer);
  }, [isFree]);
  return isAtRest;
}

/** The name of the dialog whose turn it is: two that come at the same moment would both find no other open. */
const useTurn = create<string | null>(() => null);

/** For a dialog that comes by itself: it waits until the player has closed all others, and then stays. */
export function useOwnTurn(isWanted: boolean): boolean {
  const name = useId();
  const isAtRest = useIsAtRest();
  const holder = useTurn();

  useEffect(() => {
    if (isWanted && isAtRest) useTurn.setState((current) => current ?? name, true);
  }, [isWanted, isAtRest, holder, name]);
  useEffect(() => {
    if (!isWanted) return undefined;
    return () => useTurn.setState((current) => (current === name ? null : current), true);
  }, [isWanted, name]);

  return isWanted && holder === name;
}
