import { useEffect } from 'react';
import { focusText } from './focusText.web';
import { holdFocus } from './holdFocus.web';
import type { useTitleFocus as useNativeTitleFocus } from './useTitleFocus';

/** For a card that covers a screen without being a dialog: keys and screen readers go on in it. */
export const useTitleFocus: typeof useNativeTitleFocus = (titleId) => {
  useEffect(() => {
    const title = document.getElementById(titleId);
    if (!title) return undefined;
    const held = holdFocus();
    focusText(title);
    return held.giveBackNearby;
  }, [titleId]);
};
