import { useEffect, useEffectEvent } from 'react';
import type { useDialogExit as useNativeDialogExit } from './useDialogExit';

interface CloseWatcher {
  onclose: (() => void) | null;
  destroy: () => void;
}

const { CloseWatcher } = window as { CloseWatcher?: new () => CloseWatcher };

/** Where the browser can tell, its back gesture closes the dialog, as Escape does, and does not leave the page. */
export const useDialogExit: typeof useNativeDialogExit = (onRequestClose) => {
  const close = useEffectEvent(() => onRequestClose?.());
  const isWatching = Boolean(CloseWatcher && onRequestClose);

  useEffect(() => {
    if (!CloseWatcher || !isWatching) return undefined;
    let watcher: CloseWatcher;
    const watch = () => {
      watcher = new CloseWatcher();
      watcher.onclose = () => {
        close();
        // It hears only once, and what the dialog shows may just have changed.
        watch();
      };
    };
    watch();
    return () => watcher.destroy();
  }, [isWatching]);

  return CloseWatcher ? undefined : onRequestClose;
};
