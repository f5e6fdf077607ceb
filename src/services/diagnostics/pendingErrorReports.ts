import { getItem, removeItem, setItem } from '../../platform/storage';
import { currentEndpoint } from '../endpoints';
import type { ClientErrorSource } from './clientErrorReport';
import { isSuccessStatus, postDiagnostic } from './postDiagnostic';

const SOURCES: readonly ClientErrorSource[] = [
  'app-boundary',
  'navigation-boundary',
  'global-js',
  'sfx-status',
];
const MAX_COPY_AGE_MS = 86_400_000;

/** The newest report of each source whose own upload is not settled yet. */
const inFlight = new Map<ClientErrorSource, string>();
let lastTask: Promise<void> = Promise.resolve();

const pendingKey = (source: ClientErrorSource) => `@pedravox/pending-client-error:${source}` as const;

function enqueue(task: () => Promise<void>): void {
  lastTask = lastTask.then(task).catch(() => undefined);
}

async function sendReport(report: string): Promise<boolean> {
  const status = await postDiagnostic(`${currentEndpoint().apiBase}/analytics/client-error`, report);
  // A report that the server finds malformed or too large will not get better.
  return isSuccessStatus(status) || status === 400 || status === 413;
}

async function storeCopy(source: ClientErrorSource, report: string): Promise<boolean> {
  try {
    await setItem(pendingKey(source), report);
    return true;
  } catch {
    return false;
  }
}

/** Sends a report and keeps a copy until it has arrived; settles as soon as the copy is stored. */
export function deliverReport(source: ClientErrorSource, report: string): Promise<unknown> {
  inFlight.set(source, report);
  const storing = storeCopy(source, report);
  const sending = sendReport(report);
  const isNewest = () => inFlight.get(source) === report;
  enqueue(async () => {
    try {
      if (!(await sending) || !(await storing)) return;
      if ((await getItem(pendingKey(source))) === report && isNewest()) await removeItem(pendingKey(source));
    } finally {
      if (isNewest()) inFlight.delete(source);
    }
  });
  return storing;
}

function isStale(report: string): boolean {
  try {
    const { occurredAt } = JSON.parse(report) as { occurredAt?: unknown };
    return !Number.isFinite(occurredAt) || Math.abs(Date.now() - (occurredAt as number)) > MAX_COPY_AGE_MS;
  } catch {
    return true;
  }
}

/** Sends again what earlier launches, or a lost connection, left behind. */
export function flushPendingReports(): void {
  enqueue(async () => {
    for (const source of SOURCES) {
      const report = await getItem(pendingKey(source));
      if (report === null || inFlight.has(source)) continue;
      if (!isStale(report) && !(await sendReport(report))) continue;
      if ((await getItem(pendingKey(source))) === report && !inFlight.has(source))
        await removeItem(pendingKey(source));
    }
  });
}
