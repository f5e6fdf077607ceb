import { WEB_APP_ORIGIN } from '../utils/buildSettings';

/** The parts of a link; a relative one belongs to the web app. Null when it is no address at all. */
export function resolveAppLink(href: string): URL | null {
  try {
    return new URL(href, WEB_APP_ORIGIN);
  } catch {
    return null;
  }
}
