/*
 * Fills the mocked storage with traces of chosen ages, runs the upload and checks what was sent
 * and which keys remain. The age of a trace lies in its key alone, so the texts can be arbitrary.
 * A trace may leave the storage only when it is too old, over the limit, or has arrived unchanged.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { setApiBaseAddress } from '../http/httpClient';
import { TABLE_TRACE_KEY_PREFIX, tableTraceKey } from './tableTelemetry';
import { flushPreviousTableSessions } from './tableTraceUpload';

const HOUR_MS = 3_600_000;
const fetchMock = jest.fn<Promise<{ status: number }>, [string, RequestInit]>();

const traceKey = (ageMs: number) => `${TABLE_TRACE_KEY_PREFIX}${Date.now() - ageMs}/launch`;
const sentTraces = () => fetchMock.mock.calls.map(([, request]) => request.body);

beforeEach(async () => {
  await AsyncStorage.clear();
  globalThis.fetch = fetchMock as unknown as typeof fetch;
  fetchMock.mockResolvedValue({ status: 204 });
  setApiBaseAddress('https://legacy.example/api/v1/');
});

test('uploads the 8 newest traces of the day and drops the others unsent', async () => {
  // Stored from oldest to newest, so the expected order can only come from sorting the keys.
  // Minutes 9 and 10 lie beyond the limit of 8 and are removed without being sent.
  for (let minute = 10; minute >= 1; minute -= 1)
    await AsyncStorage.setItem(traceKey(minute * 60_000), `trace ${minute}`);
  await AsyncStorage.setItem(tableTraceKey, 'this launch');
  await AsyncStorage.setItem('settings', 'kept');
  // Two calls at once must share one run, or traces could be sent twice.
  await Promise.all([flushPreviousTableSessions(), flushPreviousTableSessions()]);

  expect(sentTraces()).toEqual([1, 2, 3, 4, 5, 6, 7, 8].map((minute) => `trace ${minute}`));
  expect([...(await AsyncStorage.getAllKeys())].sort()).toEqual([tableTraceKey, 'settings']);
  const [address, request] = fetchMock.mock.calls[0];
  // The base address ends in a slash, yet only one stands before the path.
  expect(address).toBe('https://legacy.example/api/v1/analytics/table-connection');
  expect(request).toMatchObject({ credentials: 'omit', headers: { 'Content-Type': 'application/json' } });
});

test('drops a trace of more than a day or of no known time, and keeps for later what did not arrive', async () => {
  const recent = traceKey(23 * HOUR_MS);
  // No number can be read from this key, so its age is not a number, fails the comparison and
  // counts as too old.
  await AsyncStorage.setItem(`${TABLE_TRACE_KEY_PREFIX}launch`, 'timeless');
  await AsyncStorage.setItem(traceKey(25 * HOUR_MS), 'old');
  await AsyncStorage.setItem(recent, 'recent');
  fetchMock.mockResolvedValueOnce({ status: 500 });
  await flushPreviousTableSessions();
  expect(await AsyncStorage.getAllKeys()).toEqual([recent]);

  // A lost connection is treated like the status 500 before it: the trace stays. The third run
  // succeeds and removes it, which makes three sends.
  fetchMock.mockRejectedValueOnce(new Error('offline'));
  await flushPreviousTableSessions();
  await flushPreviousTableSessions();
  expect(sentTraces()).toEqual(['recent', 'recent', 'recent']);
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
});

test('a trace that grew during its upload stays', async () => {
  const key = traceKey(HOUR_MS);
  await AsyncStorage.setItem(key, 'one event');
  fetchMock.mockImplementationOnce(async () => {
    // Changes the stored text between the upload and the comparison that follows; removing the key
    // then would lose the second event.
    await AsyncStorage.setItem(key, 'two events');
    return { status: 204 };
  });
  await flushPreviousTableSessions();
  expect(await AsyncStorage.getItem(key)).toBe('two events');
});
