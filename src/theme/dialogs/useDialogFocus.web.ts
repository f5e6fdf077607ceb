import { useEffect } from 'react';
import type { useDialogFocus as useNativeDialogFocus } from './useDialogFocus';
import { mainButtonId } from './DialogTitle';

const CONTROLS = 'input, textarea, a[href], [tabindex="0"]';

const dialogOf = (titleId: string) => document.getElementById(titleId)?.closest('[aria-modal]');

/** At the main button, when it comes first. Else at the title: nobody closes or chooses unawares what has just come up. */
function focusStart(titleId: string): void {
  const first = dialogOf(titleId)?.querySelector<HTMLElement>(CONTROLS);
  if (first?.id === mainButtonId(titleId)) return first.focus();
  const title = document.getElementById(titleId);
  if (!title) return;
  // No stop on the way of the tab key.
  title.tabIndex = -1;
  title.style.outline = 'none';
  title.addEventListener('blur', () => title.removeAttribute('tabindex'), { once: true });
  title.focus();
}

/** Keys and screen readers start where the dialog does, and again when they have lost their place in it. */
export const useDialogFocus: typeof useNativeDialogFocus = (titleId, isTopmost) => {
  useEffect(() => {
    const dialog = isTopmost && dialogOf(titleId);
    if (!dialog) return undefined;
    let focused: EventTarget | null = null;
    const follow = ({ target }: Event) => {
      if (dialog.contains(target as Node)) focused = target;
      // A dialog below has closed, and gives the focus back to the screen.
      else if ((target as Element).closest?.('#root')) focusStart(titleId);
    };
    // A step takes the control away that led to the next one.
    const observer = new MutationObserver(() => {
      const isGone = focused !== null && !dialog.contains(focused as Node);
      if (isGone && document.activeElement === document.body) focusStart(titleId);
    });
    // The trap around the dialog listens at the document, and would take the first control.
    window.addEventListener('focus', follow, true);
    observer.observe(dialog, { childList: true, subtree: true });
    return () => {
      window.removeEventListener('focus', follow, true);
      observer.disconnect();
    };
  }, [titleId, isTopmost]);
  return {
    onShow: () => {
      // A field may have asked for it.
      if (!dialogOf(titleId)?.contains(document.activeElement)) focusStart(titleId);
    },
  };
};
