import { useEffect } from 'react';
import { pinWebDocumentScroll } from './webScrollShell';
import { applyWebViewportHeight } from './webShell';

/** Keeps the page as high as what is seen of it, and in its place when the keyboard comes and goes. */
export function useWebShell(): void {
  useEffect(() => {
    const pin = () => pinWebDocumentScroll(window);
    const stopMeasuring = applyWebViewportHeight(window, document);
    document.addEventListener('focusout', pin);
    window.addEventListener('scroll', pin);
    return () => {
      stopMeasuring();
      document.removeEventListener('focusout', pin);
      window.removeEventListener('scroll', pin);
    };
  }, []);
}
