type Handler = (error: unknown, isFatal?: boolean) => void;

const KEY = '@pedravox/pending-client-error:global-js';
const START = Date.parse('2027-01-01T12:00:00Z');
const fetchMock = jest.fn<Promise<{ status: number }>, [string, RequestInit]>();
const platformHandler = jest.fn();

const platform = globalThis as unknown as {
  fetch: typeof fetchMock;
  ErrorUtils: { getGlobalHandler: () => Handler | undefined; setGlobalHandler: (next: Handler) => void };
  RN$registerExceptionListener: (listener: (exception: object) => void) => void;
};

let handler: Handler | undefined;
let onException: (exception: object) => void;
let onAppState: (state: string) => void;
let reporting: typeof import('./clientErrorReporting');
let storage: typeof import('../../platform/storage');

const settle = () => jest.advanceTimersByTimeAsync(0);
const sentReports = () => fetchMock.mock.calls.map(([, request]) => JSON.parse(String(request.body)));
const answer = (status: number) => fetchMock.mockResolvedValue({ status });

/** A server that never answers; the request ends only when the client gives up. */
const hang = () =>
  fetchMock.mockImplementation(
    (_, { signal }) => new Promise((_resolve, reject) => signal?.addEventListener('abort', reject)),
  );

beforeEach(() => {
  jest.useFakeTimers({ now: START });
  jest.resetModules();
  handler = platformHandler;
  platform.ErrorUtils = { getGlobalHandler: () => handler, setGlobalHandler: (next) => (handler = next) };
  platform.RN$registerExceptionListener = (listener) => (onException = listener);
  jest.doMock('../../platform/appState', () => ({
    currentAppState: () => 'active',
    subscribeAppState: (listener: typeof onAppState) => (onAppState = listener),
  }));
  reporting = require('./clientErrorReporting');
  storage = require('../../platform/storage');
  // Loading the platform puts its own in place.
  platform.fetch = fetchMock;
  answer(204);
});

afterEach(() => jest.useRealTimers());

test('sends a report without credentials and forgets it once it has arrived', async () => {
  reporting.setClientErrorSocketId('socket-1');
  expect(reporting.reportClientError('global-js', new TypeError('x'))).toBeUndefined();
  expect(await storage.getItem(KEY)).toBe(fetchMock.mock.calls[0][1].body);
  await settle();

  const [address, request] = fetchMock.mock.calls[0];
  expect(address).toMatch(/\/api\/v1\/analytics\/client-error$/);
  expect(request).toMatchObject({ method: 'POST', credentials: 'omit' });
  expect(request.headers).toEqual({ 'Content-Type': 'application/json' });
  expect(sentReports()).toMatchObject([{ errorName: 'TypeError', fatal: false, socketId: 'socket-1' }]);
  expect(await storage.getItem(KEY)).toBeNull();
});

test.each([
  [
    'a second one within the minute',
    [
      ['global-js', false, 0],
      ['global-js', false, 59_999],
    ],
    1,
  ],
  [
    'a second one after the minute',
    [
      ['global-js', false, 0],
      ['global-js', false, 60_000],
    ],
    2,
  ],
  [
    'two sources at once',
    [
      ['global-js', false, 0],
      ['sfx-status', false, 0],
    ],
    2,
  ],
  [
    'a fatal one after another',
    [
      ['global-js', false, 0],
      ['global-js', true, 10_000],
    ],
    2,
  ],
  [
    'another after a fatal one',
    [
      ['global-js', true, 0],
      ['global-js', false, 10_000],
    ],
    1,
  ],
  [
    'two fatal ones of different sources',
    [
      ['global-js', true, 0],
      ['app-boundary', true, 30_000],
    ],
    1,
  ],
  [
    'one after the clock was set back',
    [
      ['global-js', false, 0],
      ['global-js', false, -3_600_000],
    ],
    2,
  ],
] as const)('limits the reports: %s', (_, reports, sent) => {
  for (const [source, fatal, at] of reports) {
    jest.setSystemTime(START + at);
    void reporting.reportClientError(source, new Error(), { fatal });
  }
  expect(fetchMock).toHaveBeenCalledTimes(sent);
});

test.each([
  [413, false],
  [400, false],
  [500, true],
  [429, true],
])('after the answer %i a copy stays: %s', async (status, stays) => {
  answer(status);
  void reporting.reportClientError('global-js', new Error());
  await settle();
  expect((await storage.getItem(KEY)) !== null).toBe(stays);
});

test('gives up after 3 s and sends the same report when the player returns', async () => {
  reporting.installClientErrorReporting();
  hang();
  void reporting.reportClientError('global-js', new Error());
  await jest.advanceTimersByTimeAsync(2999);
  answer(204);
  onAppState('active');
  await settle();
  expect(fetchMock).toHaveBeenCalledTimes(1);

  await jest.advanceTimersByTimeAsync(1);
  expect(fetchMock).toHaveBeenCalledTimes(2);
  expect(sentReports()[1]).toEqual(sentReports()[0]);
  expect(await storage.getItem(KEY)).toBeNull();
});

test('a late answer to an older report leaves the copy of the newer one', async () => {
  let answerFirst = (_: { status: number }) => {};
  fetchMock.mockReturnValueOnce(new Promise((resolve) => (answerFirst = resolve)));
  void reporting.reportClientError('global-js', new Error());
  hang();
  void reporting.reportClientError('global-js', new RangeError(), { fatal: true });
  answerFirst({ status: 204 });
  await settle();
  expect(JSON.parse((await storage.getItem(KEY)) ?? '')).toMatchObject({ errorName: 'RangeError' });
});

test('delivers what an earlier launch left, and drops what is too old or unreadable', async () => {
  const copy = (occurredAt: number) => JSON.stringify({ occurredAt });
  const key = (source: string) => `@pedravox/pending-client-error:${source}` as const;
  await storage.setItem(key('app-boundary'), copy(START - 86_400_001));
  await storage.setItem(key('navigation-boundary'), '{"occurredAt":');
  await storage.setItem(key('global-js'), copy(START - 86_400_000));
  await storage.setItem(key('sfx-status'), copy(START + 86_400_001));
  reporting.installClientErrorReporting();
  await settle();
  expect(sentReports()).toEqual([{ occurredAt: START - 86_400_000 }]);
  expect(await storage.getAllKeys()).toEqual([]);
});

test('a fatal error is reported once and reaches the platform when its copy is stored', async () => {
  reporting.installClientErrorReporting();
  const installed = handler;
  reporting.installClientErrorReporting();
  expect(handler).toBe(installed);

  const error = new Error();
  handler?.(error, true);
  onException({ isFatal: true, name: 'Error', stack: [] });
  expect(platformHandler).not.toHaveBeenCalled();
  await settle();
  expect(platformHandler.mock.calls).toEqual([[error, true]]);
  expect(sentReports()).toMatchObject([{ source: 'global-js', fatal: true }]);
});

test('a storage that hangs holds a fatal error up for 200 ms, another error not at all', async () => {
  reporting.installClientErrorReporting();
  await settle();
  require('@react-native-async-storage/async-storage').setItem.mockReturnValue(new Promise(() => {}));
  handler?.(new Error(), false);
  expect(platformHandler).toHaveBeenCalledTimes(1);
  handler?.(new Error(), true);
  await jest.advanceTimersByTimeAsync(199);
  expect(platformHandler).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(1);
  expect(platformHandler).toHaveBeenCalledTimes(2);
});

test('hears native exceptions where the platform has no handler to wrap', () => {
  handler = undefined;
  reporting.installClientErrorReporting();
  expect(handler).toBeUndefined();
  onException({ isFatal: false, name: 'Error' });
  onException({ isFatal: true, name: 'TypeError' });
  expect(sentReports()).toMatchObject([{ errorName: 'TypeError', fatal: true }]);
});
