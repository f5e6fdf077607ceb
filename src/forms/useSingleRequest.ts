import { useRef, useState } from 'react';
import { toast } from '../store/toast.store';
import { getApiErrorMessage } from '../utils/getApiErrorMessage';

const showFailure = (failure: unknown) => toast.error(getApiErrorMessage(failure));

/** Runs one request at a time and tells the player when it fails. What is asked for meanwhile is left out. */
export function useSingleRequest() {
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
    try {
      await request();
    } catch (failure) {
      await explain(failure);
    } finally {
      isRunning.current = false;
      setIsBusy(false);
    }
  };

  return { isBusy, run };
}
