import { useEffect } from 'react';
import { pressWithSpace } from './pressWithSpace';
import { pinWebDocumentScroll } from './webScrollShell';
import { applyWebViewportHeight } from './webShell';

/** Keeps the page as high as what is seen of it, in its place when the keyboard comes and goes, and open to keys. */
export function useWebShell(): void {
  useEffect(() => {
    const pin = () => pinWebDocumentScroll(window);
    const stopMeasuring = applyWebViewportHeight(window, document);
    document.addEventListener('keydown', pressWithSpace);
    document.addEventListener('focusout', pin);
    window.addEventListener('scroll', pin);
    return () => {
      stopMeasuring();
      document.removeEventListener('keydown', pressWithSpace);
      document.removeEventListener('focusout', pin);
      window.removeEventListener('scroll', pin);
    };
  }, []);
}
