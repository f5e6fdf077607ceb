/** The page's style takes its height from here where the browser has no dynamic viewport units. */
const PV_VIEWPORT_HEIGHT_CSS_VAR = '--pv-viewport-height';

const cssSupportsDvh = (css = globalThis.CSS) => css?.supports?.('height', '100dvh') === true;

/** Keeps the variable at the window's height. Returns what ends it. */
export function applyWebViewportHeight(
  page: Window,
  { documentElement }: Document,
  hasDynamicUnits = cssSupportsDvh(),
): () => void {
  if (hasDynamicUnits) return () => undefined;
  const apply = () =>
    documentElement.style.setProperty(PV_VIEWPORT_HEIGHT_CSS_VAR, `${Math.round(page.innerHeight)}px`);
  apply();
  page.addEventListener('resize', apply);
  page.addEventListener('orientationchange', apply);
  return () => {
    page.removeEventListener('resize', apply);
    page.removeEventListener('orientationchange', apply);
  };
}
