import { DESKTOP_MAX_W } from '../../theme/layout';

/** Screens scroll inside the page; the page itself never does. */
export const WEB_SCROLL_SHELL_CSS = `
#root { display: flex; flex-direction: column; overflow: hidden; }
#root > div {
  flex: 1 1 auto;
  min-height: 0;
  height: 100%;
  max-height: 100%;
  display: flex;
  flex-direction: column;
  overflow: hidden;
}
[data-pv-web-shell="root"], [data-pv-web-shell="main"] {
  flex: 1 1 auto;
  display: flex;
  flex-direction: column;
  width: 100%;
  height: 100%;
  min-height: 0;
  overflow: hidden;
}
/* Without weight, so that a view's own minimum height wins. */
:where(body:not([data-route="Game"]) #root div) { min-height: 0; }
@media (min-width: 900px) and (pointer: fine) {
  [data-pv-web-frame="column"],
  body > :not(#root) [role="dialog"][aria-modal="true"] > div:first-child {
    width: 100%;
    max-width: ${DESKTOP_MAX_W}px;
    margin-left: auto;
    margin-right: auto;
  }
}
`;

/** Browsers push the page up to show a focused field. Tells whether there was anything to undo. */
export function pinWebDocumentScroll(browser: Window): boolean {
  const { documentElement, body } = browser.document;
  const offsets = [browser.scrollX, browser.scrollY, documentElement.scrollTop, body.scrollTop];
  if (offsets.every((offset) => offset === 0)) return false;
  browser.scrollTo(0, 0);
  documentElement.scrollTop = 0;
  body.scrollTop = 0;
  return true;
}
