import { isAxiosError, isCancel, type AxiosError, type AxiosResponse } from 'axios';
import { NICKNAME_CHANGE_REQUIRED_CODE } from '../../navigation/accountRestrictions';
import { openNicknameChangeScreen } from '../../navigation/openNicknameChangeScreen';
import { toast } from '../../store/toast.store';
import { httpStatus, readApiError, userFacingApiError } from '../apiErrors';
import { notifyTransportFailure } from '../connectionToast';
import { considerHttpFailover } from '../endpoints';
import { requestProfileIncompletePrompt } from '../profilePrompt';
import {
  HTTP_429_TOAST_ID,
  HTTP_429_TOAST_MESSAGE,
  isGeneralApiRateLimitResponse,
  noteApiRateLimited,
  parseRateLimitRetryAfterMs,
  type ResponseHeaders,
} from '../rateLimit';
import { readStoredAccessToken, removeStoredTokens } from '../tokenStorage';
import { isInlineHandledApiError, mayRetryWithFreshToken, SOCKET_DIAGNOSTIC_PATH } from './apiPaths';
import { authSessionGeneration, enqueueTokenWrite } from './authGeneration';
import {
  apiBaseAddress,
  goesToOwnService,
  httpClient,
  isAborted,
  requestPath,
  setApiBaseAddress,
  type ApiRequest,
} from './httpClient';
import { NO_ACCESS_TOKEN, RATE_LIMIT_COOLDOWN, SESSION_CHANGED } from './prepareRequest';
import { handleSessionFailure } from './sessionFailure';
import { tellRefusal } from './refusals';
import { refreshAccessToken } from './tokenRefresh';

/** Refused on the device; whoever refused them has done what there was to do. */
const LOCAL_REFUSALS: readonly unknown[] = [NO_ACCESS_TOKEN, RATE_LIMIT_COOLDOWN, SESSION_CHANGED];

/** A hiccup fails many requests at once. */
const SERVER_ERROR_TOAST_ID = 'http-5xx';
const SERVER_ERROR_MESSAGE = 'Erro interno do servidor. Tente novamente em instantes.';

let dropIdleSocket: () => void = () => undefined;

/** What must follow the client to the other deployment: the socket, when it is not connected. */
export function registerHttpFailoverAction(action: () => void): void {
  dropIdleSocket = action;
}

const belongsToOlderSession = (request: ApiRequest) =>
  request._authGeneration !== undefined && request._authGeneration !== authSessionGeneration();

/** On the phone the error itself says "Network Error" only; the reason stands where an answer would. */
function transportMessage(failure: AxiosError): string {
  const request = failure.request as Partial<XMLHttpRequest> | undefined;
  // Reading the text of a request for bytes throws.
  const isText = !request?.responseType || request.responseType === 'text';
  return (isText && request?.responseText) || failure.message;
}

function sendToOtherDeployment(failure: AxiosError, request: ApiRequest): Promise<AxiosResponse> | null {
  const endpoint = considerHttpFailover({
    method: request.method,
    hasResponse: false,
    alreadyRetried: request._endpointFailover === true,
    sentTo: request.baseURL ?? apiBaseAddress(),
    code: failure.code,
    message: transportMessage(failure),
  });
  if (!endpoint) return null;
  if (apiBaseAddress() !== endpoint.apiBase) {
    setApiBaseAddress(endpoint.apiBase);
    dropIdleSocket();
  }
  return httpClient.request({ ...request, _endpointFailover: true, baseURL: endpoint.apiBase } as ApiRequest);
}

async function sendWithFreshToken(failure: AxiosError, request: ApiRequest): Promise<AxiosResponse> {
  // Requests that were refused together do not fail together: the first may have renewed the token by now.
  const stored = await readStoredAccessToken();
  const isRenewed = stored !== null && request.headers.get('Authorization') !== `Bearer ${stored}`;
  try {
    if (!isRenewed) await refreshAccessToken();
  } catch (refreshFailure) {
    if (isAborted(request) || belongsToOlderSession(request)) throw failure;
    const status = httpStatus(refreshFailure);
    const isOver =
      status === 401 || status === 403 || (refreshFailure as Error).message === 'No refresh token';
    if (!isOver) throw failure;
    await enqueueTokenWrite(removeStoredTokens).catch(() => undefined);
    if (!belongsToOlderSession(request)) handleSessionFailure();
    throw failure;
  }
  if (isAborted(request) || belongsToOlderSession(request)) throw failure;
  return httpClient.request({ ...request, _retry: !isRenewed } as ApiRequest);
}

function reactToRefusal(failure: AxiosError, request: ApiRequest, isOwn: boolean): void {
  const path = requestPath(request);
  const status = httpStatus(failure);
  const { code, error } = readApiError(failure.response?.data);
  if (code === 'PROFILE_INCOMPLETE' && !path.includes('/auth/profile'))
    return requestProfileIncompletePrompt();
  if (code === NICKNAME_CHANGE_REQUIRED_CODE) return openNicknameChangeScreen();
  if (code === 'EMAIL_VERIFICATION_REQUIRED' || code === 'CREDENTIALS_REQUIRED') return;
  if (isInlineHandledApiError(path)) return;

  const { data, headers } = failure.response ?? {};
  if (status === 401) {
    if (isOwn && !path.includes('/token/refresh')) handleSessionFailure();
  } else if (status && isGeneralApiRateLimitResponse(status, data, headers as ResponseHeaders)) {
    noteApiRateLimited(parseRateLimitRetryAfterMs(headers as ResponseHeaders));
    toast.showKeyed(HTTP_429_TOAST_ID, HTTP_429_TOAST_MESSAGE, 'warning', 5000);
  } else if (request.tellsOwnErrors) return;
  else if (status === undefined) {
    if (!failure.response && !request.silentTransport) notifyTransportFailure();
  } else if (status >= 500) toast.showKeyed(SERVER_ERROR_TOAST_ID, SERVER_ERROR_MESSAGE);
  else if (status === 403) {
    if (code !== 'SELF_EXCLUSION_RESTRICTED') toast.error(userFacingApiError(error, status));
  } else if (status >= 400 && error) toast.error(userFacingApiError(error, status));
}

/** Tries what can still save a failed request; what is left of the failure becomes the app's reaction to it. */
export async function handleRequestFailure(failure: unknown): Promise<AxiosResponse> {
  if (!isAxiosError(failure) || !failure.config || isCancel(failure)) throw failure;
  const request = failure.config as ApiRequest;
  const path = requestPath(request);
  if (isAborted(request) || path === SOCKET_DIAGNOSTIC_PATH) throw failure;
  if (LOCAL_REFUSALS.includes(failure.message) || belongsToOlderSession(request)) throw failure;

  const isOwn = goesToOwnService(request);
  if (isOwn && !failure.response) {
    const second = sendToOtherDeployment(failure, request);
    if (second) return second;
  }
  const isRefusedToken = isOwn && failure.response?.status === 401;
  if (isRefusedToken && !request._retry && mayRetryWithFreshToken(path, request.method))
    return sendWithFreshToken(failure, request);
  reactToRefusal(failure, request, isOwn);
  if (isOwn) tellRefusal(failure, request);
  throw failure;
}
