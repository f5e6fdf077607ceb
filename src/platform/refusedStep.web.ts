const LIMIT_MS = 200;

/** The browser is led forth again, which takes it a moment: another move meanwhile would leave it with a wrong address. */
export const refusedStepIsUndone = (): Promise<void> =>
  new Promise((resolve) => {
    // Others have yet to hear of it, too.
    window.addEventListener('popstate', () => setTimeout(resolve), { once: true });
    // A page that was loaded anew has no way forth.
    setTimeout(resolve, LIMIT_MS);
  });
