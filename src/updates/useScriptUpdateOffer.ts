import { useEffect, useState } from 'react';
import { useSingleRequest } from '../forms/useSingleRequest';
import { subscribeAppState } from '../platform/appState';
import { canUpdateScripts } from '../platform/newerScripts';
import { fetchScriptUpdate, startScriptUpdate } from './scriptUpdate';
import { isUpdateBlockedNow, useIsUpdateBlocked } from './useIsUpdateBlocked';

/** Looks for other scripts at the start and on every return to the app. */
export function useScriptUpdateOffer() {
  const [readyId, setReadyId] = useState<string | null>(null);
  const { isBusy, run } = useSingleRequest();
  const isBlocked = useIsUpdateBlocked();

  useEffect(() => {
    if (!canUpdateScripts()) return undefined;
    let latest = 0;
    async function look() {
      const own = ++latest;
      try {
        const found = await fetchScriptUpdate();
        if (own === latest) setReadyId(found);
      } catch {
        // What has been offered is still there.
      }
    }
    void look();
    const stop = subscribeAppState((state) => {
      if (state === 'active') void look();
    });
    return () => {
      latest = Infinity;
      stop();
    };
  }, []);

  async function start() {
    if (readyId && !isUpdateBlockedNow() && (await startScriptUpdate(readyId, isUpdateBlockedNow)))
      setReadyId(null);
  }

  return {
    isVisible: readyId !== null && !isBlocked && !isBusy,
    start: () => void run(start, () => setReadyId(null)),
  };
}
