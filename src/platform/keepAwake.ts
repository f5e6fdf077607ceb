import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { useEffect, useId } from 'react';

/** Whoever waits for others touches nothing, and a screen that went dark would count as left. */
export function useScreenStaysOn(isWanted: boolean): void {
  const id = useId();
  useEffect(() => {
    if (!isWanted) return undefined;
    activateKeepAwakeAsync(id).catch(() => undefined);
    return () => void deactivateKeepAwake(id).catch(() => undefined);
  }, [id, isWanted]);
}
