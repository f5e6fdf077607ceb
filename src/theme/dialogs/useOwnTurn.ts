import { useEffect, useId } from 'react';
import { create } from 'zustand';
import { useTopmostDialog } from './openDialogs';

/** The name of the dialog whose turn it is: two that come at the same moment would both find no other open. */
const useTurn = create<string | null>(() => null);

/** For a dialog that comes by itself: it waits until the player has closed all others, and then stays. */
export function useOwnTurn(isWanted: boolean): boolean {
  const name = useId();
  const isFree = useTopmostDialog() === undefined;
  const holder = useTurn();

  useEffect(() => {
    if (isWanted && isFree) useTurn.setState((current) => current ?? name, true);
  }, [isWanted, isFree, holder, name]);
  useEffect(() => {
    if (!isWanted) return undefined;
    return () => useTurn.setState((current) => (current === name ? null : current), true);
  }, [isWanted, name]);

  return isWanted && holder === name;
}
