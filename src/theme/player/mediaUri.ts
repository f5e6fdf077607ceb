import { apiUrl } from '../../services/api';

/** A picture's path as the server names it, made loadable. */
export function mediaUri(path: string | null | undefined): string | null {
  if (!path) return null;
  return path.startsWith('/') ? apiUrl(path) : path;
}
