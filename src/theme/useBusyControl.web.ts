import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';
import type { useBusyControl as useNativeBusyControl } from './useBusyControl';

/** A browser takes the focus from what is disabled. So this control only says that it is. */
export const useBusyControl: typeof useNativeBusyControl = (isBusy) => {
  const ref = useRef<View>(null);
  useLayoutEffect(() => {
    if (!isBusy) return undefined;
    const control = ref.current as unknown as HTMLButtonElement;
    control.setAttribute('aria-disabled', 'true');
    return () => {
      if (!control.disabled) control.removeAttribute('aria-disabled');
    };
  }, [isBusy]);
  return { ref };
};
