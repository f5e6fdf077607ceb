import { useEffect, useLayoutEffect, useState } from 'react';
import type { useDialogFocus as useNativeDialogFocus } from './useDialogFocus';
import { mainButtonId } from './DialogTitle';
import { focusText } from './focusText.web';
import { holdFocus, isFocusLost } from './holdFocus.web';

const CONTROLS = 'input, textarea, a[href], [tabindex="0"]';

const dialogOf = (titleId: string) => document.querySelector(`[aria-modal][aria-labelledby="${titleId}"]`);

/** At the main button, when it comes first. Else at the title: nobody closes or chooses unawares what has just come up. */
function focusStart(titleId: string, isSettled: boolean): void {
  const first = dialogOf(titleId)?.querySelector<HTMLElement>(CONTROLS);
  if (isSettled && first?.id === mainButtonId(titleId)) return first.focus();
  const title = document.getElementById(titleId);
  if (title) focusText(title);
  else first?.focus();
}

/** The trap of a dialog below listens at the document, and would take the focus back to its own first control. */
function hushTraps(move: () => void): void {
  const hush = (event: Event) => event.stopPropagation();
  window.addEventListener('focus', hush, true);
  move();
  window.removeEventListener('focus', hush, true);
}

/** Keys and screen readers start where the dialog does, and again when they have lost their place in it. */
export const useDialogFocus: typeof useNativeDialogFocus = (titleId, { isHere, isTopmost, isSettled }) => {
  const [held] = useState(holdFocus);
  useEffect(() => held.giveBackNearby, [held]);

  // Before the trap around the dialog looks where the focus was: it would give it back late, and to the wrong place.
  useLayoutEffect(() => {
    // A field may have asked for it.
    if (!dialogOf(titleId)?.contains(document.activeElement)) hushTraps(() => focusStart(titleId, false));
  }, [titleId]);

  useLayoutEffect(() => {
    const layer = dialogOf(titleId)?.closest<HTMLElement>('body > *');
    if (!layer) return;
    // The trap of a dialog that leaves would take the focus from what comes up instead.
    layer.inert = !isHere;
    if (isHere) return;
    if (layer.contains(document.activeElement)) (document.activeElement as HTMLElement).blur();
    held.giveBack();
  }, [titleId, isHere, held]);

  // Whoever was typing types on: at the title their keys press nothing.
  const takesKeys = isSettled && !held.wasTyping;
  useEffect(() => {
    if (takesKeys && document.activeElement?.id === titleId) focusStart(titleId, true);
  }, [titleId, takesKeys]);

  useEffect(() => {
    const dialog = isTopmost && dialogOf(titleId);
    if (!dialog) return undefined;
    let focused: EventTarget | null = dialog.contains(document.activeElement) ? document.activeElement : null;
    const follow = ({ target }: Event) => {
      if (dialog.contains(target as Node)) focused = target;
      // A dialog below has closed, and gives the focus back to the screen.
      else if ((target as Element).closest?.('#root')) focusStart(titleId, takesKeys);
    };
    // A step takes the control away that led to the next one.
    const observer = new MutationObserver(() => {
      const isGone = focused !== null && !dialog.contains(focused as Node);
      if (isGone && isFocusLost()) focusStart(titleId, isSettled);
    });
    // The trap around the dialog listens at the document, and would take the first control.
    window.addEventListener('focus', follow, true);
    observer.observe(dialog, { childList: true, subtree: true });
    return () => {
      window.removeEventListener('focus', follow, true);
      observer.disconnect();
    };
  }, [titleId, isTopmost, isSettled, takesKeys]);
};
