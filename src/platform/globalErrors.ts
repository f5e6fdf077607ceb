export type GlobalErrorHandler = (error: unknown, isFatal?: boolean) => void;

interface ErrorUtils {
  getGlobalHandler?: () => GlobalErrorHandler | undefined;
  setGlobalHandler?: (handler: GlobalErrorHandler) => void;
}

export interface NativeException {
  name?: string | null;
  isFatal?: boolean;
  stack?: unknown;
  componentStack?: string | null;
}

interface ErrorHooks {
  ErrorUtils?: ErrorUtils;
  RN$registerExceptionListener?: (listener: (exception: NativeException) => void) => void;
}

const hooks = globalThis as unknown as ErrorHooks;

/** Puts a handler in front of the platform's own; does nothing where none is set. */
export function wrapGlobalErrorHandler(wrap: (previous: GlobalErrorHandler) => GlobalErrorHandler): void {
  const previous = hooks.ErrorUtils?.getGlobalHandler?.();
  if (previous) hooks.ErrorUtils?.setGlobalHandler?.(wrap(previous));
}

export function callGlobalErrorHandler(error: unknown): void {
  hooks.ErrorUtils?.getGlobalHandler?.()?.(error, true);
}

export function subscribeNativeExceptions(listener: (exception: NativeException) => void): void {
  hooks.RN$registerExceptionListener?.(listener);
}
