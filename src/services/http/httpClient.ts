import axios, { type AxiosInstance, type AxiosRequestConfig, type InternalAxiosRequestConfig } from 'axios';
import {
  CLIENT_CAPABILITIES,
  CLIENT_CAPABILITIES_HEADER,
  CLIENT_LEAGUE_SCHEMA,
  CLIENT_MODES_HEADER,
  CLIENT_SUPPORTED_MODES,
  LEAGUE_SCHEMA_HEADER,
} from '../../utils/clientCapabilities';
import { currentEndpoint, isBuiltInApiAddress } from '../endpoints';

const REQUEST_TIMEOUT_MS = 15_000;

export interface ApiRequestOptions extends AxiosRequestConfig {
  /** Background polls set it: losing the connection then raises no toast. */
  silentTransport?: boolean;
  /** Whoever asks shows a refusal at its place, so no toast repeats it. */
  tellsOwnErrors?: boolean;
}

/** A request on its way, with what the client notes on it. */
export interface ApiRequest extends InternalAxiosRequestConfig {
  silentTransport?: boolean;
  tellsOwnErrors?: boolean;
  _retry?: boolean;
  _endpointFailover?: boolean;
  /** Epoch ms. */
  _sentAt?: number;
  /** The session that was signed in when the token was read. */
  _authGeneration?: number;
}

export const httpClient: AxiosInstance = axios.create({
  baseURL: currentEndpoint().apiBase,
  timeout: REQUEST_TIMEOUT_MS,
  headers: {
    'Content-Type': 'application/json',
    [CLIENT_MODES_HEADER]: CLIENT_SUPPORTED_MODES.join(','),
    [CLIENT_CAPABILITIES_HEADER]: CLIENT_CAPABILITIES.join(','),
    [LEAGUE_SCHEMA_HEADER]: String(CLIENT_LEAGUE_SCHEMA),
  },
});

export const apiBaseAddress = (): string => httpClient.defaults.baseURL ?? '';

export function setApiBaseAddress(address: string): void {
  httpClient.defaults.baseURL = address;
}

export const requestPath = (request: AxiosRequestConfig): string => request.url ?? '';

/** Server records can name addresses on any host; credentials and recovery are for the own service alone. */
export const goesToOwnService = (request: AxiosRequestConfig): boolean =>
  isBuiltInApiAddress(httpClient.getUri(request));

export const isAborted = (request: AxiosRequestConfig): boolean => request.signal?.aborted === true;
