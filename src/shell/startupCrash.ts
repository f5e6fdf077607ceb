import { Platform } from 'react-native';
import { callGlobalErrorHandler } from '../platform/globalErrors';

/** A root that crashes this soon after start would crash again: the phone ends the app instead. */
export const DEFAULT_STARTUP_CRASH_PROPAGATION_MS = 12_000;

const scriptStartedAt = Date.now();

export function shouldPropagateStartupCrash(scope: string, windowMs = 0, now = Date.now()): boolean {
  // A page cannot be ended, and would stay empty.
  return Platform.OS !== 'web' && scope === 'app-boundary' && now - scriptStartedAt < windowMs;
}

export function invokeDefaultFatalHandler(error: unknown): void {
  try {
    callGlobalErrorHandler(error);
  } catch {
    // The handler's own failure must not replace the error that it was given.
  }
}
