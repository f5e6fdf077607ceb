import { focusText } from '../../theme/dialogs/focusText.web';
import { holdFocus, isFocusLost, type HeldFocus } from '../../theme/dialogs/holdFocus.web';

/** Where the focus was on the screens that lie below another one. */
const places = new WeakMap<Element, HeldFocus>();

/** Keys and screen readers begin where a new screen does, and on an old one go on where they were. */
export function takeFocusAlong(fromId: string, toId: string, change: () => void): void {
  const left = document.getElementById(fromId);
  if (left) places.set(left, holdFocus());
  change();
  const screen = document.getElementById(toId);
  if (!screen) return;
  const place = places.get(screen);
  if (place) place.giveBackNearby();
  // A field of the new screen, a dialog or the bar below may have it.
  else if (isFocusLost() || left?.contains(document.activeElement))
    focusText(screen.querySelector('h1') ?? screen, { preventScroll: true });
}
