import { useRef, useState } from 'react';
import { toast } from '../store/toast.store';
import { getApiErrorMessage } from '../utils/getApiErrorMessage';

const showFailure = (failure: unknown) => toast.error(getApiErrorMessage(failure));

/**
 * Runs one request at a time and tells the player when it fails. What is asked for meanwhile is left out.
 * With `endsElsewhere` a request that worked is the last one: another screen takes this one's place.
 */
export function useSingleRequest({ endsElsewhere = false } = {}) {
  const [isBusy, setIsBusy] = useState(false);
  // Two taps can come before the button is drawn disabled.
  const isRunning = useRef(false);

  const run = async (
    request: () => Promise<void>,
    explain: (failure: unknown) => void | Promise<void> = showFailure,
  ): Promise<void> => {
    if (isRunning.current) return;
    isRunning.current = true;
    setIsBusy(true);
    let isOver = endsElsewhere;
    try {
      await request();
    } catch (failure) {
      isOver = false;
      await explain(failure);
    } finally {
      isRunning.current = isOver;
      setIsBusy(isOver);
    }
  };

  return { isBusy, run };
}
