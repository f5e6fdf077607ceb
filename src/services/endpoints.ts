import { LEGACY_API_URL, LEGACY_SOCKET_URL, RAVELO_API_URL, RAVELO_SOCKET_URL } from '../utils/buildSettings';

/** One deployment of the backend. */
export interface BackendEndpoint {
  id: 'ravelo' | 'legacy';
  /** Absolute address that ends in "/api/v1". */
  apiBase: string;
  socketOrigin: string;
}

interface TransportFailure {
  method?: string;
  hasResponse: boolean;
  alreadyRetried: boolean;
  /** The API base that the request was sent to. */
  sentTo: string;
  code?: string;
  message?: string;
}

const withoutTrailingSlash = (address: string) => address.replace(/\/$/, '');

/** In the order in which the client moves on. */
export const TRUSTED_ENDPOINTS: readonly BackendEndpoint[] = [
  {
    id: 'ravelo',
    apiBase: withoutTrailingSlash(RAVELO_API_URL),
    socketOrigin: withoutTrailingSlash(RAVELO_SOCKET_URL),
  },
  {
    id: 'legacy',
    apiBase: withoutTrailingSlash(LEGACY_API_URL),
    socketOrigin: withoutTrailingSlash(LEGACY_SOCKET_URL),
  },
];

let current = TRUSTED_ENDPOINTS[0];
let matchLocked = false;

export const currentEndpoint = (): BackendEndpoint => current;

/** An open table stays with the deployment that serves it. */
export function setMatchTransportLocked(locked: boolean): void {
  matchLocked = locked;
}

export function selectEndpoint(endpoint: Pick<BackendEndpoint, 'id'>): boolean {
  const known = TRUSTED_ENDPOINTS.find(({ id }) => id === endpoint.id);
  if (!known || (matchLocked && known !== current)) return false;
  current = known;
  return true;
}

export function fallbackEndpoint(): BackendEndpoint | null {
  if (matchLocked) return null;
  return TRUSTED_ENDPOINTS[TRUSTED_ENDPOINTS.indexOf(current) + 1] ?? null;
}

export function noteHttpSuccess(baseAddress: string): void {
  const base = withoutTrailingSlash(baseAddress);
  current = TRUSTED_ENDPOINTS.find(({ apiBase }) => apiBase === base) ?? current;
}

/** A name that did not resolve, in the words of Node and of Android. */
const DNS_FAILURE = /ENOTFOUND|EAI_AGAIN|getaddrinfo|unable to resolve host/i;

export const isDnsResolutionFailure = (error: { code?: string; message?: string }): boolean =>
  DNS_FAILURE.test(error.code ?? '') || DNS_FAILURE.test(error.message ?? '');

export function shouldFailoverHttp(
  failure: Omit<TransportFailure, 'sentTo'> & { matchLocked: boolean },
): boolean {
  if (failure.matchLocked || failure.alreadyRetried || failure.hasResponse) return false;
  // A name that did not resolve means that nothing was sent: any method may be tried elsewhere.
  if (isDnsResolutionFailure(failure)) return true;
  return ['get', 'head', 'options'].includes((failure.method ?? 'get').toLowerCase());
}

/** Requests that were under way together fail together: the first moves the client on, the others follow. */
export function considerHttpFailover(failure: TransportFailure): BackendEndpoint | null {
  if (!shouldFailoverHttp({ ...failure, matchLocked })) return null;
  const hasMovedOn = withoutTrailingSlash(failure.sentTo) !== current.apiBase;
  const next = hasMovedOn ? current : fallbackEndpoint();
  if (next) current = next;
  return next;
}

/** Whether an absolute address belongs to one of the two deployments: only those ever see a credential. */
export function isBuiltInApiAddress(address: string): boolean {
  try {
    const { protocol, host, pathname } = new URL(address);
    return TRUSTED_ENDPOINTS.some(({ apiBase }) => {
      const base = new URL(apiBase);
      const sameServer = base.protocol === protocol && base.host === host;
      return sameServer && (pathname === base.pathname || pathname.startsWith(`${base.pathname}/`));
    });
  } catch {
    return false;
  }
}

/** The socket's origin; a page from this machine talks to the local backend beside it. */
export function resolveSocketUrl(pageHost?: string): string {
  const loopback = pageHost && ['localhost', '127.0.0.1', '[::1]'].includes(pageHost);
  return loopback ? `http://${pageHost}:3001` : current.socketOrigin;
}
