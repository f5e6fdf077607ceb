import { useEffect } from 'react';

/** Browsers give it back whenever the page is hidden, and some have none to give. */
export function useScreenStaysOn(isWanted: boolean): void {
  useEffect(() => {
    if (!isWanted) return undefined;
    let lock: Promise<WakeLockSentinel | undefined> | undefined;
    const release = () => void lock?.then((held) => held?.release()).catch(() => undefined);
    const hold = () => {
      if (document.visibilityState !== 'visible') return;
      release();
      lock = navigator.wakeLock?.request('screen').catch(() => undefined);
    };
    hold();
    document.addEventListener('visibilitychange', hold);
    return () => {
      document.removeEventListener('visibilitychange', hold);
      release();
    };
  }, [isWanted]);
}
