import { useEffect, useEffectEvent } from 'react';
import type { DialogExit } from './useDialogExit';

interface CloseWatcher {
  onclose: (() => void) | null;
  destroy: () => void;
}

const { CloseWatcher } = window as { CloseWatcher?: new () => CloseWatcher };

let focusedOnScreen: HTMLElement | null = null;

// Dialogs stand beside the root. One that was opened from another finds nothing to give the focus back to.
document.addEventListener('focusin', ({ target }) => {
  const element = target as HTMLElement;
  if (element.closest('#root')) focusedOnScreen = element;
});

function returnFocus(): void {
  if (document.activeElement === document.body) focusedOnScreen?.focus();
}

/** Where the browser can tell, its back gesture closes the dialog, as Escape does, and does not leave the page. */
export function useDialogExit({ visible, onRequestClose, onDismiss }: DialogExit): DialogExit {
  const close = useEffectEvent(() => onRequestClose?.());
  const isWatching = Boolean(CloseWatcher && visible && onRequestClose);

  useEffect(() => {
    if (!CloseWatcher || !isWatching) return undefined;
    const watcher = new CloseWatcher();
    watcher.onclose = () => close();
    return () => watcher.destroy();
  }, [isWatching]);

  return {
    visible,
    onRequestClose: CloseWatcher ? undefined : onRequestClose,
    onDismiss: () => {
      returnFocus();
      onDismiss?.();
    },
  };
}
