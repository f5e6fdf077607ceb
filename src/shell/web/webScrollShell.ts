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
