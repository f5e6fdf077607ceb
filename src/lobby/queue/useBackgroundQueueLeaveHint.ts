import { useEffect, useRef } from 'react';
import { currentAppState, subscribeAppState } from '../../platform/appState';
import { toast } from '../../store/toast.store';
import { useSearchStore } from './search.store';

const HINT =
  'Você continua na fila\nPode minimizar ou usar outro app. Mantenha esta aba aberta — avisaremos quando encontrarmos um oponente.';
const HINT_MS = 5500;

/** Tells players who come back during a search that it goes on by itself; once is enough. */
export function useBackgroundQueueLeaveHint(isFocused: boolean): void {
  const isInBackground = useSearchStore(({ search }) => search?.isInBackground === true);
  const hasLeft = useRef(false);
  const hasHeard = useRef(false);

  useEffect(() => {
    hasLeft.current = false;
    hasHeard.current = false;
  }, [isInBackground]);

  useEffect(() => {
    if (!isInBackground) return undefined;
    const leave = () => {
      hasLeft.current = true;
    };
    const comeBack = () => {
      if (!hasLeft.current || hasHeard.current) return;
      hasHeard.current = true;
      toast.showKeyed('background-queue', HINT, 'info', HINT_MS);
    };
    if (!isFocused) return leave();
    // The server may have agreed to it only when the app was hidden.
    if (currentAppState() === 'active') comeBack();
    else leave();
    return subscribeAppState((state) => (state === 'active' ? comeBack() : leave()));
  }, [isFocused, isInBackground]);
}
