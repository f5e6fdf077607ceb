let touch: (() => void) | undefined;
let audio: typeof import('./audio.web');
const fetchMock = jest.fn();
const start = jest.fn();
const resume = jest.fn(async () => undefined);

class FakeContext {
  static current: FakeContext;
  state = 'running';
  currentTime = 0;
  destination = {};
  resume = resume;
  decodeAudioData = async () => ({ duration: 10 });
  constructor() {
    FakeContext.current = this;
  }
}

class FakeNode {
  gain = { value: 1 };
  stop = jest.fn();
  connect = (next: unknown) => next;
  start = (_when: number, from: number) => start(from);
}

const settle = () => jest.advanceTimersByTimeAsync(0);

beforeEach(() => {
  jest.useFakeTimers();
  jest.resetModules();
  touch = undefined;
  fetchMock.mockResolvedValue({ ok: true, arrayBuffer: async () => new ArrayBuffer(8) });
  Object.assign(globalThis, {
    AudioContext: FakeContext,
    AudioBufferSourceNode: FakeNode,
    GainNode: FakeNode,
    addEventListener: (_type: string, listener: () => void) => (touch = listener),
    fetch: fetchMock,
  });
  audio = require('./audio.web');
});

afterEach(() => jest.useRealTimers());

test('loads nothing before the first touch, which starts the music that was asked for', async () => {
  const music = audio.createAudioPlayer('/music.mp3', { loop: true });
  const effect = audio.createAudioPlayer('/tile.wav');
  music.play();
  await settle();
  expect(fetchMock).not.toHaveBeenCalled();
  expect(effect.readStatus().isLoaded).toBe(false);

  touch?.();
  await settle();
  expect(start.mock.calls).toEqual([[0]]);
  expect(effect.readStatus()).toEqual({ isLoaded: true, position: 0 });
});

test('decodes a file once, also for several players and after a lost connection', async () => {
  fetchMock.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  const players = [audio.createAudioPlayer('/tile.wav'), audio.createAudioPlayer('/tile.wav')];
  touch?.();
  await jest.advanceTimersByTimeAsync(1000);
  players.forEach((player) => player.play());
  await settle();
  expect(fetchMock).toHaveBeenCalledTimes(2);
  expect(start).toHaveBeenCalledTimes(2);
});

test('goes on with the music where it was paused, within its loop', async () => {
  const music = audio.createAudioPlayer('/music.mp3', { loop: true });
  touch?.();
  music.play();
  await settle();
  FakeContext.current.currentTime = 23;
  music.pause();
  FakeContext.current.currentTime = 60;
  music.play();
  music.play();
  await settle();
  expect(start.mock.calls).toEqual([[0], [3]]);
});

test('is not ready while the browser holds the sound back, until the next touch wakes it', async () => {
  const effect = audio.createAudioPlayer('/tile.wav');
  touch?.();
  await settle();
  FakeContext.current.state = 'interrupted';
  expect(effect.readStatus().isLoaded).toBe(false);
  touch?.();
  expect(resume).toHaveBeenCalledTimes(1);
});
