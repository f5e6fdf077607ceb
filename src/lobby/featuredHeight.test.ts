const MINUTE_MS = 60_000;

const mockKept = new Map<string, string>();
jest.mock('../platform/storage', () => ({
  getItem: async (key: string) => mockKept.get(key) ?? null,
  setItem: async (key: string, value: string) => void mockKept.set(key, value),
}));

/** The app begins anew, after so long. */
async function startAfter(ms: number): Promise<typeof import('./featuredHeight')> {
  jest.advanceTimersByTime(ms);
  jest.resetModules();
  const start = jest.requireActual<typeof import('./featuredHeight')>('./featuredHeight');
  await jest.advanceTimersByTimeAsync(0);
  return start;
}

beforeEach(() => jest.useFakeTimers());

test('the next start holds as much room as the last tournaments took, for an hour without any', async () => {
  let app = await startAfter(0);
  const usual = app.heldFeaturedHeight();
  expect(usual).toBeGreaterThan(0);
  app.rememberFeaturedHeight(null);
  app = await startAfter(59 * MINUTE_MS);
  expect(app.heldFeaturedHeight()).toBe(usual);
  app.rememberFeaturedHeight(null);
  app = await startAfter(2 * MINUTE_MS);
  expect(app.heldFeaturedHeight()).toBe(0);

  app.rememberFeaturedHeight(301);
  app = await startAfter(MINUTE_MS);
  expect(app.heldFeaturedHeight()).toBe(301);
});
