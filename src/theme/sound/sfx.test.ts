/*
 * Drives the short sounds through fake players, fake timers and a captured app state listener. The
 * tests ask for sounds through `sfx` and then count the audible starts of each player, so silent
 * warmup plays do not count. Each test loads the modules anew, as the pools, holders and logged
 * silences live in module state. How fast players load and rewind is set by shared variables that
 * a test may change midway.
 */
import type { AudioPlayer } from '../../platform/audio';
import type { SfxName } from './sfxSounds';

/**
 * Read when a fake player is constructed; later changes go through the player's own `isLoaded`.
 */
let loadsAtOnce: boolean;
/**
 * Looked up at each rewind, so a new value also applies to players that already exist.
 */
let rewind: () => Promise<void>;
let players: FakePlayer[];
let onAppState: (state: string) => void;
let leaveTable: () => void;
let sfx: typeof import('./sfx').sfx;
let settings: typeof import('../../store/settings.store').useSettingsStore;
const setAudioMode = jest.fn<Promise<void>, []>();
const warn = jest.spyOn(console, 'warn');

class FakePlayer implements AudioPlayer {
  isLoaded = loadsAtOnce;
  isSounding = false;
  isReleased = false;
  position = 0;
  heardStarts = 0;

  constructor(
    readonly sound: string,
    public volume: number,
  ) {}

  readStatus = () => ({ isLoaded: this.isLoaded, position: this.position });
  setVolume = (volume: number) => void (this.volume = volume);
  play = () => {
    this.isSounding = true;
    // Beyond the 0.02 s that still count as the beginning, so a played voice has to be rewound.
    this.position = 0.1;
    // A play at volume 0 is a warmup and must not look like a heard sound.
    if (this.volume > 0) this.heardStarts += 1;
  };
  pause = () => void (this.isSounding = false);
  rewind = async () => {
    this.isSounding = false;
    await rewind();
    this.position = 0;
  };
  release = () => void (this.isReleased = true);
}

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const takes = (ms: number) => () => new Promise<void>((resolve) => setTimeout(resolve, ms));
const playersOf = (sound: SfxName) =>
  players.filter((player) => player.sound === sound && !player.isReleased);
const heard = (sound: SfxName) => playersOf(sound).map((player) => player.heardStarts);

/** Long enough for the silent first play. */
const WARMUP_MS = 400;

beforeEach(() => {
  jest.useFakeTimers();
  // Moves the clock away from 0, because a voice with a start time of 0 counts as never started.
  jest.advanceTimersByTime(1000);
  jest.resetModules();
  loadsAtOnce = true;
  rewind = takes(5);
  players = [];
  setAudioMode.mockResolvedValue();
  warn.mockImplementation(() => undefined);
  jest.doMock('../../platform/audio', () => ({
    setAudioMode,
    preloadAudio: async () => undefined,
    createAudioPlayer: (sound: string, { volume }: { volume: number }) => {
      const player = new FakePlayer(sound, volume);
      players.push(player);
      return player;
    },
  }));
  jest.doMock('../../platform/appState', () => ({
    currentAppState: () => 'active',
    subscribeAppState: (listener: typeof onAppState) => (onAppState = listener),
  }));
  sfx = require('./sfx').sfx;
  settings = require('../../store/settings.store').useSettingsStore;
  const { SFX_SOUNDS }: typeof import('./sfxSounds') = require('./sfxSounds');
  // A name in place of the recording lets `playersOf` find players by sound. It works after
  // loading because the takes are read only when players are created.
  for (const [name, sound] of Object.entries(SFX_SOUNDS)) sound.takes = [name];
});

afterEach(() => jest.useRealTimers());

test('plays nothing and loads nothing for a request while the sound is off', async () => {
  settings.setState({ soundOn: false });
  sfx.buttonClick();
  sfx.tilePlace();
  await pass(200);
  expect(players).toEqual([]);
});

test('lets two tiles sound together and restarts the older one for the third', async () => {
  sfx.acquire();
  await pass(WARMUP_MS);
  // The pool of two exists and has made no audible start.
  expect(heard('tilePlace')).toEqual([0, 0]);

  const counts = [];
  // The 30 ms between tiles leave room for the 5 ms rewind. The third tile finds both voices used
  // and takes the one that started longest ago.
  for (let tile = 1; tile <= 3; tile++) {
    sfx.tilePlace();
    await pass(30);
    counts.push(heard('tilePlace'));
  }
  expect(counts).toEqual([
    [1, 0],
    [1, 1],
    [2, 1],
  ]);
  expect(playersOf('tilePlace').map((player) => player.volume)).toEqual([0.55, 0.55]);
});

test('holds the newest tile back until a player is loaded, but for 120 ms at most', async () => {
  loadsAtOnce = false;
  sfx.acquire();
  await pass(0);
  const [player] = playersOf('tilePlace');

  // The second request discards the first one's timer, so a single start is heard.
  sfx.tilePlace();
  sfx.tilePlace();
  // The pending tile looks every 20 ms. Loaded at 90 ms, the player is found by the look at 100
  // ms, within the limit of 120.
  await pass(90);
  player.isLoaded = true;
  await pass(20);
  expect(player.heardStarts).toBe(1);

  player.isLoaded = false;
  // Nothing is ready at any look. The one at 120 ms still waits, the one at 140 ms gives up, so
  // loading after 150 ms brings no sound.
  for (let tile = 1; tile <= 2; tile++) {
    sfx.tilePlace();
    await pass(150);
  }
  player.isLoaded = true;
  await pass(100);
  expect(player.heardStarts).toBe(1);
  // Two tiles were lost, but the same silence is logged once.
  expect(warn.mock.calls).toEqual([['[Sfx] silence ready_timeout:tilePlace']]);
});

test('drops a sound whose player comes back to its beginning too late', async () => {
  sfx.buttonClick();
  // One millisecond over the limit. The first click needed no rewind; the second reuses the only
  // voice and does.
  rewind = takes(121);
  sfx.buttonClick();
  await pass(200);
  expect(heard('buttonClick')).toEqual([1]);
  expect(warn.mock.calls).toEqual([['[Sfx] silence late_rewind:buttonClick']]);
});

test.each([
  ['the app goes to the background', () => onAppState('background')],
  ['the sound is switched off', () => settings.setState({ soundOn: false })],
  ['the table is left', () => leaveTable()],
])('keeps a start silent that was still on its way when %s', async (_, stop) => {
  sfx.acquire();
  leaveTable = sfx.acquire('table');
  await pass(WARMUP_MS);
  rewind = takes(50);

  // The start waits for a rewind of 50 ms and is stopped after 10. The rewind still completes, but
  // the session has changed by then, so it must not play.
  sfx.tilePlace();
  await pass(10);
  stop();
  await pass(200);
  expect(heard('tilePlace')).toEqual([0, 0]);

  // A stop also clears the rewinding marks; otherwise the voices would stay blocked for this new
  // tile.
  settings.setState({ soundOn: true });
  sfx.tilePlace();
  await pass(60);
  expect(heard('tilePlace')).toContain(1);
});

test('pauses what sounds when the sound is switched off', () => {
  sfx.buttonClick();
  expect(playersOf('buttonClick')[0].isSounding).toBe(true);
  settings.setState({ soundOn: false });
  expect(playersOf('buttonClick')[0].isSounding).toBe(false);
});

test('plays a click from the moment its player is loaded', () => {
  loadsAtOnce = false;
  // The click creates its player but finds it unloaded. Unlike a tile it does not wait, so loading
  // the player afterwards plays nothing.
  sfx.buttonClick();
  playersOf('buttonClick')[0].isLoaded = true;
  expect(heard('buttonClick')).toEqual([0]);
  sfx.buttonClick();
  expect(heard('buttonClick')).toEqual([1]);
});

test('frees the players with the last holder, however often one lets go', async () => {
  const leaveApp = sfx.acquire();
  const leave = sfx.acquire('table');
  await pass(WARMUP_MS);
  leave();
  // The second call must not count: it would bring the holders to 0 and free the players while the
  // app still holds them.
  leave();
  expect(players.some((player) => player.isReleased)).toBe(false);
  leaveApp();
  expect(players.every((player) => player.isReleased)).toBe(true);

  // Freeing empties the pools, so a new holder gets two new players.
  sfx.acquire();
  await pass(WARMUP_MS);
  expect(playersOf('tilePlace')).toHaveLength(2);
});

test('gives up warming after four tries, until everything was freed', async () => {
  const leave = sfx.acquire();
  setAudioMode.mockRejectedValue(new Error('audio service is gone'));
  const returnOften = async () => {
    for (let visit = 1; visit <= 6; visit++) {
      onAppState('background');
      onAppState('active');
      await pass(WARMUP_MS);
    }
  };
  await pass(WARMUP_MS);
  expect(setAudioMode).toHaveBeenCalledTimes(1);
  // Returning to the foreground warms up again only while the pool is not healthy, so the players
  // are made to look unloaded.
  players.forEach((player) => (player.isLoaded = false));
  await returnOften();
  // The first warmup and three of the six returns; after that the limit holds.
  expect(setAudioMode).toHaveBeenCalledTimes(4);

  leave();
  setAudioMode.mockResolvedValue();
  sfx.acquire();
  await returnOften();
  // Freeing reset the count of tries. The new players load at once, so one warmup is enough and
  // the six returns add none.
  expect(setAudioMode).toHaveBeenCalledTimes(5);
});

test('a real tile takes a player out of its silent first play', async () => {
  sfx.acquire();
  await pass(100);
  const [player] = playersOf('tilePlace');
  expect(player).toMatchObject({ isSounding: true, volume: 0 });

  // The tile arrives during the silent play. It ends the priming and restores the volume before it
  // starts, and the rest of the warmup must neither pause nor mute the voice.
  sfx.tilePlace();
  await pass(WARMUP_MS);
  expect(player).toMatchObject({ isSounding: true, volume: 0.55, heardStarts: 1 });
});

test('a silent first play that fails leaves no silent player behind', async () => {
  rewind = () => Promise.reject(new Error('no position'));
  sfx.acquire();
  await pass(WARMUP_MS);
  // Back at the volume of the sound: left at 0, the voices would play later tiles without being
  // heard.
  expect(playersOf('tilePlace').map((player) => player.volume)).toEqual([0.55, 0.55]);
});
