/** A phone's browser throws a page away while its player reads a message elsewhere, and loads it anew. */
export function rememberInPage(name: string, value: object | null): void {
  try {
    if (value) window.sessionStorage.setItem(name, JSON.stringify(value));
    else window.sessionStorage.removeItem(name);
  } catch {
    // Site data are blocked: the page does without.
  }
}

export function recallInPage(name: string): unknown {
  try {
    return JSON.parse(window.sessionStorage.getItem(name) ?? 'null');
  } catch {
    return null;
  }
}
