import { apiUrl } from '../../services/api';

/** A picture's path as the server names it, made loadable. Records nest it deep, so it may be anything. */
export function mediaUri(path: unknown): string | null {
  if (typeof path !== 'string' || !path) return null;
  return path.startsWith('/') ? apiUrl(path) : path;
}
