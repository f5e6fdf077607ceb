import { getAllKeys, getItem, removeItem } from '../../platform/storage';
import type { StorageKey } from '../../platform/storageKeys';
import { apiBaseAddress } from '../http/httpClient';
import { isSuccessStatus, postDiagnostic } from './postDiagnostic';
import { TABLE_TRACE_KEY_PREFIX, tableTraceKey } from './tableTelemetry';

const MAX_TRACES = 8;
const MAX_TRACE_AGE_MS = 86_400_000;

let running: Promise<void> | null = null;

async function upload(trace: string): Promise<boolean> {
  const base = apiBaseAddress().replace(/\/+$/, '');
  return Boolean(base) && isSuccessStatus(await postDiagnostic(`${base}/analytics/table-connection`, trace));
}

async function flush(): Promise<void> {
  const keys = await getAllKeys();
  // The keys hold the launch times, so the newest comes first.
  const earlier = keys
    .filter((key): key is StorageKey => key.startsWith(TABLE_TRACE_KEY_PREFIX) && key !== tableTraceKey)
    .sort()
    .reverse();
  for (const [position, key] of earlier.entries()) {
    const startedAt = Number.parseInt(key.slice(TABLE_TRACE_KEY_PREFIX.length), 10);
    // A key without a readable time would come first for ever.
    const isRecent = Math.abs(Date.now() - startedAt) <= MAX_TRACE_AGE_MS;
    if (position >= MAX_TRACES || !isRecent) {
      await removeItem(key);
      continue;
    }
    const trace = await getItem(key);
    // In a browser, another tab may still be writing its own.
    if (trace && (await upload(trace)) && (await getItem(key)) === trace) await removeItem(key);
  }
}

/** Sends what earlier launches recorded: one that crashed could not do it itself. */
export function flushPreviousTableSessions(): Promise<void> {
  running ??= flush()
    .catch(() => undefined)
    .finally(() => {
      running = null;
    });
  return running;
}
