import { subscribeAppState } from '../../platform/appState';
import { subscribeNativeExceptions, wrapGlobalErrorHandler } from '../../platform/globalErrors';
import { buildClientErrorReport, type ClientErrorSource } from './clientErrorReport';
import { deliverReport, flushPendingReports } from './pendingErrorReports';
import { waitAtMost } from './waitAtMost';

const REPORT_SPACING_MS = 60_000;
const FATAL_WAIT_MS = 200;

interface ClientErrorOptions {
  fatal?: boolean;
  componentStack?: string | null;
}

const lastReportAt = new Map<ClientErrorSource, number>();
let lastFatalAt: number | undefined;
let socketId: string | undefined;
let isInstalled = false;

export function setClientErrorSocketId(id: string | null | undefined): void {
  socketId = id ?? undefined;
}

/**
 * Tells the server of an error, at most once a minute for each source, and never throws. A fatal error gives a
 * promise to wait for before the app ends: it settles when the report is safe on the device, or soon after.
 */
export function reportClientError(
  source: ClientErrorSource,
  error: unknown,
  options: ClientErrorOptions = {},
): Promise<void> | undefined {
  try {
    const now = Date.now();
    const fatal = options.fatal === true;
    const last = fatal ? lastFatalAt : lastReportAt.get(source);
    // A clock that was set back must not silence the reports.
    if (last !== undefined && now >= last && now - last < REPORT_SPACING_MS) return undefined;

    const { componentStack } = options;
    const report = buildClientErrorReport(source, error, {
      fatal,
      occurredAt: now,
      componentStack,
      socketId,
    });
    const text = JSON.stringify(report);
    lastReportAt.set(source, now);
    if (fatal) lastFatalAt = now;
    const stored = deliverReport(source, text);
    return fatal ? waitAtMost(stored, FATAL_WAIT_MS) : undefined;
  } catch {
    return undefined;
  }
}

function attempt(step: () => void): void {
  try {
    step();
  } catch {
    // A platform without this hook still has the others.
  }
}

/** To be called before the app's own modules load, so that their errors are heard too. */
export function installClientErrorReporting(): void {
  if (isInstalled) return;
  isInstalled = true;
  attempt(() =>
    wrapGlobalErrorHandler((previous) => (error, isFatal) => {
      const stored = reportClientError('global-js', error, { fatal: isFatal });
      if (isFatal && stored) void stored.then(() => previous(error, isFatal));
      else previous(error, isFatal);
    }),
  );
  attempt(() =>
    subscribeNativeExceptions((exception) => {
      if (exception.isFatal) void reportClientError('global-js', exception, { fatal: true });
    }),
  );
  flushPendingReports();
  attempt(() =>
    subscribeAppState((state) => {
      if (state === 'active') flushPendingReports();
    }),
  );
}
