import { clearConnectionStatusToast } from './connectionToast';
import { noteHttpSuccess } from './endpoints';
import { SOCKET_DIAGNOSTIC_PATH } from './http/apiPaths';
import { handleRequestFailure } from './http/handleRequestFailure';
import {
  apiBaseAddress,
  goesToOwnService,
  httpClient,
  requestPath,
  type ApiRequestOptions,
} from './http/httpClient';
import { applyServerDateOffset } from './http/applyServerDateOffset';
import { prepareRequest } from './http/prepareRequest';

httpClient.interceptors.request.use(prepareRequest);
httpClient.interceptors.response.use((response) => {
  if (requestPath(response.config) !== SOCKET_DIAGNOSTIC_PATH && goesToOwnService(response.config)) {
    noteHttpSuccess(response.config.baseURL ?? apiBaseAddress());
    applyServerDateOffset(response);
    clearConnectionStatusToast();
  }
  return response;
}, handleRequestFailure);

/** The one way to the backend's JSON API. Credentials, refresh, failover and toasts are its business. */
export const api = {
  get: (path: string, options?: ApiRequestOptions) => httpClient.get<unknown>(path, options),
  post: <Body>(path: string, body?: unknown, options?: ApiRequestOptions) =>
    httpClient.post<Body>(path, body, options),
  put: <Body>(path: string, body?: unknown, options?: ApiRequestOptions) =>
    httpClient.put<Body>(path, body, options),
  patch: <Body>(path: string, body?: unknown, options?: ApiRequestOptions) =>
    httpClient.patch<Body>(path, body, options),
  delete: <Body>(path: string, options?: ApiRequestOptions) => httpClient.delete<Body>(path, options),
};

/** An absolute address for a path of the API; addresses that are absolute already stay as they are. */
export function apiUrl(pathOrAddress: string): string {
  if (/^(https?:\/\/|data:|file:)/i.test(pathOrAddress)) return pathOrAddress;
  const path = pathOrAddress.startsWith('/') ? pathOrAddress : `/${pathOrAddress}`;
  return apiBaseAddress().replace(/\/$/, '') + path;
}

/** An id from outside, safe as one segment of a path. Throws for what would lead elsewhere. */
export function apiPathSegment(id: unknown): string {
  const text = id === null || id === undefined ? '' : String(id);
  if (text === '' || text === '.' || text === '..') throw new Error('Invalid id in a request path');
  return encodeURIComponent(text);
}
