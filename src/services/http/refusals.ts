import type { AxiosError } from 'axios';
import { requestPath, type ApiRequest } from './httpClient';

type Listener = (path: string) => void;

const listeners = new Set<Listener>();

/** Hears where the service has refused to do what it was asked for. */
export function subscribeRefusals(listener: Listener): () => void {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
}

/** Nothing that only asks is refused for what the player has or may. */
export function tellRefusal({ response }: AxiosError, request: ApiRequest): void {
  const isRefusal = response && response.status >= 400 && response.status < 500;
  if (isRefusal && request.method?.toLowerCase() !== 'get')
    listeners.forEach((listener) => listener(requestPath(request)));
}
