import type { GlobalErrorHandler, NativeException } from './globalErrors';

// What a page throws outside of a render never ends it, so nothing here counts as fatal.
const logToConsole: GlobalErrorHandler = () => undefined;
let handler = logToConsole;

export function wrapGlobalErrorHandler(wrap: (previous: GlobalErrorHandler) => GlobalErrorHandler): void {
  handler = wrap(handler);
  window.addEventListener('error', (event) => handler(event.error, false));
  window.addEventListener('unhandledrejection', (event) => handler(event.reason, false));
}

export const callGlobalErrorHandler = (error: unknown): void => handler(error, true);

export const subscribeNativeExceptions = (_listener: (exception: NativeException) => void): void => undefined;
