import { useEffect, useState } from 'react';
import { useSingleRequest } from '../../forms/useSingleRequest';
import { subscribeAppState } from '../../platform/appState';
import { canUpdateScripts } from '../../platform/newerScripts';
import { downloadOtaUpdate, commitOtaReload } from './otaUpdate';
import { isOtaApplyBlockedNow, useIsOtaApplyBlocked } from './useIsOtaApplyBlocked';

/** Looks for other scripts at the start and on every return to the app. */
export function useOtaUpdateOffer() {
  const [readyId, setReadyId] = useState<string | null>(null);
  const { isBusy, run } = useSingleRequest();
  const isBlocked = useIsOtaApplyBlocked();

  useEffect(() => {
    if (!canUpdateScripts()) return undefined;
    let latest = 0;
    async function look() {
      const own = ++latest;
      try {
        const found = await downloadOtaUpdate();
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
    if (readyId && !isOtaApplyBlockedNow() && (await commitOtaReload(readyId, isOtaApplyBlockedNow)))
      setReadyId(null);
  }

  return {
    isVisible: readyId !== null && !isBlocked && !isBusy,
    start: () => void run(start, () => setReadyId(null)),
  };
}
