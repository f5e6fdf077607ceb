import { useEffect } from 'react';
import { leaveQuestions } from '../../platform/alertDialog.web';
import { pressByKey } from './pressByKey';
import { pinWebDocumentScroll } from './webScrollShell';
import { applyWebViewportHeight } from './webShell';

/** Keeps the page as high as what is seen of it, in its place when the keyboard comes and goes, and open to keys and the way back. */
export function useWebShell(): void {
  useEffect(() => {
    const pin = () => pinWebDocumentScroll(window);
    const stopMeasuring = applyWebViewportHeight(window, document);
    // The components keep some keys from coming up to the document.
    document.addEventListener('keydown', pressByKey, true);
    document.addEventListener('focusout', pin);
    window.addEventListener('scroll', pin);
    window.addEventListener('popstate', leaveQuestions);
    return () => {
      stopMeasuring();
      document.removeEventListener('keydown', pressByKey, true);
      document.removeEventListener('focusout', pin);
      window.removeEventListener('scroll', pin);
      window.removeEventListener('popstate', leaveQuestions);
    };
  }, []);
}
