const mockKept = new Map<string, string>();
jest.mock('../platform/storage', () => ({
  getItem: async (key: string) => mockKept.get(key) ?? null,
  setItem: async (key: string, value: string) => void mockKept.set(key, value),
}));

/** The app begins anew. */
async function start(): Promise<typeof import('./placeHeights')> {
  jest.resetModules();
  const places = jest.requireActual<typeof import('./placeHeights')>('./placeHeights');
  await new Promise(setImmediate);
  return places;
}

test('the next start keeps as much room as was taken last, and none for what stayed away', async () => {
  const place = { name: 'cards', firstHeight: 182 };
  let places = await start();
  expect(places.keptHeight(place)).toBe(182);
  for (const height of [301, 0, 149]) {
    places.rememberHeight('cards', height);
    places = await start();
    expect(places.keptHeight(place)).toBe(height);
  }
});
