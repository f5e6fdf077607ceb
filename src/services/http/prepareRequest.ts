import { AxiosError } from 'axios';
import { isApiRateLimited, isBackgroundPollPath } from '../rateLimit';
import { readStoredAccessToken, readStoredRefreshToken } from '../tokenStorage';
import { isPublicAuthPath, SOCKET_DIAGNOSTIC_PATH } from './apiPaths';
import { authSessionGeneration, tokenWritesSettled } from './authGeneration';
import { getClientDeviceId } from './deviceId';
import { goesToOwnService, isAborted, requestPath, type ApiRequest } from './httpClient';
import { handleSessionFailure } from './sessionFailure';
import { refreshAccessToken } from './tokenRefresh';

export const NO_ACCESS_TOKEN = 'NO_ACCESS_TOKEN';
export const RATE_LIMIT_COOLDOWN = 'RATE_LIMIT_COOLDOWN';
/** Another player signed in, or this one left, before the request could go out. */
export const SESSION_CHANGED = 'SESSION_CHANGED';

const localFailure = (message: string, request: ApiRequest, mark: object) =>
  Object.assign(new AxiosError(message, message, request), { wasNeverSent: true, ...mark });

async function findToken(): Promise<string | null> {
  await tokenWritesSettled();
  const stored = await readStoredAccessToken();
  if (stored || !(await readStoredRefreshToken())) return stored;
  return refreshAccessToken().catch(() => null);
}

/** Gives a request its credentials, or refuses it here when sending it would be of no use. */
export async function prepareRequest(request: ApiRequest): Promise<ApiRequest> {
  request._sentAt = Date.now();
  const path = requestPath(request);
  if (path === SOCKET_DIAGNOSTIC_PATH || isAborted(request)) return request;
  const isOwn = goesToOwnService(request);

  if (isOwn) {
    const deviceId = await getClientDeviceId().catch(() => null);
    if (deviceId) request.headers.set('X-Device-Id', deviceId);
    if (isAborted(request)) return request;
  }

  if (!isOwn || isPublicAuthPath(path)) request.headers.delete('Authorization');
  else {
    // A request that is sent again stays with the session that it was made in.
    request._authGeneration ??= authSessionGeneration();
    const token = await findToken();
    if (isAborted(request)) return request;
    if (request._authGeneration !== authSessionGeneration())
      throw localFailure(SESSION_CHANGED, request, { __sessionSilent: true });
    if (!token) {
      handleSessionFailure();
      throw localFailure(NO_ACCESS_TOKEN, request, { __sessionSilent: true });
    }
    request.headers.set('Authorization', `Bearer ${token}`);
  }

  // The platform writes the multipart type itself, with its boundary.
  if (typeof FormData !== 'undefined' && request.data instanceof FormData)
    request.headers.delete('Content-Type');
  if (request.method?.toLowerCase() === 'get' && isBackgroundPollPath(path) && isApiRateLimited())
    throw localFailure(RATE_LIMIT_COOLDOWN, request, { __rateLimitCooldown: true });
  return request;
}
