import type { ViewStyle } from 'react-native';

/** Where the browser has no dynamic viewport units, this variable holds the height that is really visible. */
const PV_VIEWPORT_HEIGHT_CSS_VAR = '--pv-viewport-height';

export const WEB_APP_SHELL_LAYOUT = {
  flex: 1,
  minHeight: 0,
  overflow: 'hidden',
  width: '100%',
} as const satisfies ViewStyle;

export const WEB_APP_ROOT_SHELL_STYLE: ViewStyle = {};
export const WEB_APP_MAIN_COLUMN_STYLE: ViewStyle = {};

/** Values of `data-pv-web-shell`, by which the style sheet knows the containers. */
export const WEB_APP_SHELL_DATA_ROOT = 'root';
export const WEB_APP_SHELL_DATA_MAIN = 'main';

export const legacyWebViewportHeightCss = (): string => `var(${PV_VIEWPORT_HEIGHT_CSS_VAR}, 100dvh)`;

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
