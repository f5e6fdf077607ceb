/**
 * Drives the ambient music through a fake player, fake timers and a captured app state listener.
 * Each test gets fresh modules, starts the music with `start`, then changes the settings, the app
 * state or the table flag and looks at the player's volume and whether it sounds. The music,
 * settings and storage modules come from the same registry, so they share one store.
 */
const player = {
  volume: 0,
  isSounding: false,
  setVolume: (volume: number) => void (player.volume = volume),
  play: () => void (player.isSounding = true),
  pause: () => void (player.isSounding = false),
};
const createAudioPlayer = jest.fn();
let onAppState: (state: string) => void;
let music: typeof import('./ambientMusic');
let settings: typeof import('../../store/settings.store').useSettingsStore;
let storage: typeof import('../../platform/storage');

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

beforeEach(async () => {
  jest.useFakeTimers();
  // The music keeps its player and its started flag in module variables, which would otherwise
  // carry over into the next test.
  jest.resetModules();
  Object.assign(player, { volume: 0, isSounding: false });
  createAudioPlayer.mockReturnValue(player);
  jest.doMock('../../platform/audio', () => ({ createAudioPlayer, setAudioMode: async () => undefined }));
  jest.doMock('../../platform/appState', () => ({
    currentAppState: () => 'active',
    subscribeAppState: (listener: typeof onAppState) => (onAppState = listener),
  }));
  // Required only after the mocks are registered, because the module binds its platform imports
  // while loading.
  music = require('./ambientMusic');
  settings = require('../../store/settings.store').useSettingsStore;
  storage = require('../../platform/storage');
});

afterEach(() => jest.useRealTimers());

async function start() {
  // The second call comes while the first still waits for storage and audio mode; it must not
  // create a second player.
  void music.initAmbientMusic();
  void music.initAmbientMusic();
  await pass(0);
}

test('steps back at a table, and only there with a fade', async () => {
  await start();
  expect(player).toMatchObject({ isSounding: true, volume: 0.18 });
  expect(createAudioPlayer).toHaveBeenCalledTimes(1);

  music.setAmbientGameplay(true);
  await pass(40);
  // One of seven steps is done: 0.18 - 0.06 / 7 is about 0.171. The other six need 240 ms more.
  expect(player.volume).toBeCloseTo(0.18 - 0.06 / 7);
  await pass(240);
  expect(player.volume).toBeCloseTo(0.12);

  music.setAmbientGameplay(false);
  // Two steps into the fade back the volume setting changes. That cancels the fade and sets 0.5 *
  // 0.18 = 0.09 at once; a timer left running would move the volume again in the next 280 ms.
  await pass(80);
  settings.setState({ musicVolume: 0.5 });
  expect(player.volume).toBeCloseTo(0.09);
  await pass(280);
  expect(player.volume).toBeCloseTo(0.09);
});

test('follows the music switch at once', async () => {
  await start();
  settings.setState({ musicOn: false });
  expect(player).toMatchObject({ isSounding: false, volume: 0 });
  // Coming to the foreground must not override the switch.
  onAppState('active');
  expect(player.isSounding).toBe(false);
  settings.setState({ musicOn: true });
  expect(player).toMatchObject({ isSounding: true, volume: 0.18 });
});

test('is silent in the background and comes back with the volume of now', async () => {
  await start();
  onAppState('background');
  // In the background the target stays 0, so the new setting is first heard on return.
  settings.setState({ musicVolume: 0.5 });
  expect(player.isSounding).toBe(false);
  onAppState('active');
  expect(player).toMatchObject({ isSounding: true, volume: 0.09 });
});

test('never loads the track for a player who has switched the music off', async () => {
  // Stored before the start, since the music reads the settings once before its first sync.
  await storage.setItem('music_enabled', '0');
  await start();
  // With the music off, old and new target are both 0, so no fade begins.
  music.setAmbientGameplay(true);
  await pass(300);
  expect(createAudioPlayer).not.toHaveBeenCalled();
});

test('tries again after the platform has refused a player', async () => {
  // The error is swallowed and no player is kept, so the next sync asks for one again.
  createAudioPlayer.mockImplementationOnce(() => {
    throw new Error('no audio service');
  });
  await start();
  expect(player.isSounding).toBe(false);
  onAppState('active');
  expect(player).toMatchObject({ isSounding: true, volume: 0.18 });
});
