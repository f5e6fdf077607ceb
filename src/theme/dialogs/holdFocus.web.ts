import { focusText } from './focusText.web';

/** The control on the screen that had the focus last, and all that it stood in, the innermost first. */
let lastPlaces: HTMLElement[] = [];

// Dialogs stand beside the root. What was opened from one of them finds nothing to give the focus back to.
document.addEventListener('focusin', ({ target }) => {
  if (!(target as Element).closest('#root')) return;
  lastPlaces = [];
  for (
    let place = target as HTMLElement | null;
    place && place !== document.body;
    place = place.parentElement
  )
    lastPlaces.push(place);
});

export const isFocusLost = (): boolean => document.activeElement === document.body;

const CONTROL = '[tabindex="0"]:not(input, textarea)';
const TEXT_FIELD = 'input:not([type="checkbox"]), textarea';

export interface HeldFocus {
  /** Keys were meant for a text field when the focus was taken, also by the dialog before. */
  wasTyping: boolean;
  /** To the control that had it, unless something else has it by now. */
  giveBack: () => void;
  /** The same a moment later; where that control is gone, covered or off, the first one around it takes its place. */
  giveBackNearby: () => void;
}

/** For what takes the focus for a while. */
export function holdFocus(): HeldFocus {
  const opener = document.activeElement as HTMLElement;
  const places = lastPlaces;
  const offer = (control: HTMLElement, options?: FocusOptions) => {
    if (!isFocusLost() || !control.isConnected) return;
    // A screen begins at its heading.
    if (control.tagName === 'H1') focusText(control, options);
    else control.focus(options);
  };
  const giveBack = () => [opener, ...places.slice(0, 1)].forEach((control) => offer(control));
  // The title of the dialog before is neither a field nor a control.
  const typedIn = opener.matches(`${TEXT_FIELD}, ${CONTROL}`) ? opener : places.at(0);
  return {
    wasTyping: typedIn?.matches(TEXT_FIELD) ?? false,
    giveBack,
    // Effects may end in the middle of a step from one control to the next, when neither has the focus.
    giveBackNearby: () =>
      void setTimeout(() => {
        giveBack();
        // Not to a field, which would open the phone's keyboard. A list stays where the player has left it.
        for (const place of places)
          for (const next of ['h1', CONTROL])
            if (isFocusLost())
              place
                .querySelectorAll<HTMLElement>(next)
                .forEach((control) => offer(control, { preventScroll: true }));
      }),
  };
}
