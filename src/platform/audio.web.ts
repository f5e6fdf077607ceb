import { loadOnce } from '../utils/loadOnce';
import type { AudioMode, AudioPlayer, AudioPlayerOptions, AudioSource } from './audio';

interface Recording {
  load: () => Promise<AudioBuffer>;
  isLoaded: boolean;
}

const recordings = new Map<AudioSource, Recording>();
let context: AudioContext | null = null;
let firstTouch: Promise<AudioContext> | null = null;

/** No page may sound before its first touch, so nothing is fetched before it either. */
function waitForTouch(): Promise<AudioContext> {
  firstTouch ??= new Promise((resolve) => {
    // Later touches count too: a phone call can leave the page's sound suspended.
    const wake = () => {
      context ??= new AudioContext();
      if (context.state !== 'running') context.resume().catch(() => undefined);
      resolve(context);
    };
    for (const touch of ['touchend', 'click', 'keydown'])
      window.addEventListener(touch, wake, { capture: true, passive: true });
  });
  return firstTouch;
}

function findRecording(source: AudioSource): Recording {
  const known = recordings.get(source);
  if (known) return known;
  const recording: Recording = {
    isLoaded: false,
    load: loadOnce(async () => {
      const audio = await waitForTouch();
      const reply = await fetch(String(source), { priority: 'low' });
      if (!reply.ok) throw new Error(`The sound file answered ${reply.status}`);
      const buffer = await audio.decodeAudioData(await reply.arrayBuffer());
      recording.isLoaded = true;
      return buffer;
    }),
  };
  recordings.set(source, recording);
  return recording;
}

/** Plays decoded sound: an audio element would stop other apps' music and has no volume on an iPhone. */
export function createAudioPlayer(
  source: AudioSource,
  { volume = 1, loop = false }: AudioPlayerOptions = {},
): AudioPlayer {
  const recording = findRecording(source);
  let level = volume;
  let shouldPlay = false;
  let running: { node: AudioBufferSourceNode; gain: GainNode; startedAt: number } | null = null;
  let pausedAt = 0;

  const readPosition = () => (running && context ? context.currentTime - running.startedAt : pausedAt);

  function start(audio: AudioContext, buffer: AudioBuffer): void {
    const node = new AudioBufferSourceNode(audio, { buffer, loop });
    const gain = new GainNode(audio, { gain: level });
    node.connect(gain).connect(audio.destination);
    node.onended = () => {
      if (running?.node === node) stopAt(0);
    };
    const from = pausedAt % buffer.duration;
    node.start(0, from);
    running = { node, gain, startedAt: audio.currentTime - from };
  }

  function stopAt(position: number): void {
    shouldPlay = false;
    pausedAt = position;
    running?.node.stop();
    running = null;
  }

  function play(): void {
    shouldPlay = true;
    recording.load().then(
      (buffer) => {
        if (shouldPlay && !running && context) start(context, buffer);
      },
      () => undefined,
    );
  }

  preloadAudio(source).catch(() => undefined);
  return {
    readStatus: () => ({
      isLoaded: recording.isLoaded && context?.state === 'running',
      position: readPosition(),
    }),
    setVolume: (next) => {
      level = next;
      if (running) running.gain.gain.value = next;
    },
    play,
    pause: () => stopAt(readPosition()),
    rewind: () => stopAt(0),
    release: () => stopAt(0),
  };
}

export const preloadAudio = async (source: AudioSource): Promise<void> => {
  await findRecording(source).load();
};

/** A page leaves the choice of loudspeaker and of what sounds together to the browser. */
export const setAudioMode = (_mode: Partial<AudioMode>): Promise<void> => Promise.resolve();
