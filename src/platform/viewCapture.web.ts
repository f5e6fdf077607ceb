import type { ViewCapture } from './viewCapture';

/** No page may see itself as it is drawn. */
export const viewCapture = null as ViewCapture | null;
