import { useEffect } from 'react';
import { focusText } from './focusText.web';
import { isFocusLost } from './holdFocus.web';
import type { useLostFocus as useNativeLostFocus } from './useLostFocus';

/** Keys and screen readers go on from a title that has just come up, unless they are somewhere. */
export const useLostFocus: typeof useNativeLostFocus = (titleId) => {
  useEffect(() => {
    const title = document.getElementById(titleId);
    if (title && isFocusLost()) focusText(title);
  }, [titleId]);
};
