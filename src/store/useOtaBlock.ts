import { useEffect } from 'react';
import { useOtaGuardStore, type OtaGuardKey } from './otaGuard.store';

/** While it is on, no update restarts the app. */
export function useOtaBlock(key: OtaGuardKey, isOn: boolean): void {
  useEffect(() => {
    const { setBlock } = useOtaGuardStore.getState();
    setBlock(key, isOn);
    return () => setBlock(key, false);
  }, [key, isOn]);
}
