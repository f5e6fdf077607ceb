import { useSyncExternalStore } from 'react';
import {
  measureBrowserChromeInsets,
  NO_CHROME,
  settleBrowserChromeBottom,
  type ChromeInsets,
} from './browserChrome';

const TYPING_FIELDS = 'input, textarea, [contenteditable="true"]';

let insets = NO_CHROME;
let restingBottom = 0;
const listeners = new Set<() => void>();

function measure(): void {
  const measured = measureBrowserChromeInsets(window.innerHeight, window.visualViewport);
  const settled = settleBrowserChromeBottom({
    measuredBottom: measured.bottom,
    restingBottom,
    keyboardOpen: document.activeElement?.matches(TYPING_FIELDS) ?? false,
  });
  restingBottom = settled.restingBottom;
  if (insets.top === measured.top && insets.bottom === settled.bottom) return;
  insets = { top: measured.top, bottom: settled.bottom };
  listeners.forEach((listener) => listener());
}

let nextFrame = 0;

// One keyboard that opens fires all of these many times within a frame.
function measureSoon(): void {
  cancelAnimationFrame(nextFrame);
  nextFrame = requestAnimationFrame(measure);
}

const SOURCES: readonly [EventTarget | null, string][] = [
  [window.visualViewport, 'resize'],
  [window.visualViewport, 'scroll'],
  [window, 'resize'],
  [window, 'orientationchange'],
  [document, 'focusin'],
  [document, 'focusout'],
];

function subscribe(listener: () => void): () => void {
  if (listeners.size === 0) {
    SOURCES.forEach(([source, event]) => source?.addEventListener(event, measureSoon));
    measureSoon();
  }
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    SOURCES.forEach(([source, event]) => source?.removeEventListener(event, measureSoon));
    cancelAnimationFrame(nextFrame);
  };
}

/** How far the browser's own bars and the keyboard reach over the page. */
export const useBrowserChromeInsets = (): ChromeInsets => useSyncExternalStore(subscribe, () => insets);
