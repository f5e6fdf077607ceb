import { createAudioPlayer as createPlayer, preload, setAudioModeAsync, type AudioMode } from 'expo-audio';

export type { AudioMode };

/** A packaged sound file, as `require` gives it: an id on the phone, an address on the web. */
export type AudioSource = number | string;

export interface AudioPlayerOptions {
  /** 0 to 1. */
  volume?: number;
  loop?: boolean;
}

/** Every call may throw once the platform has dropped the player. */
export interface AudioPlayer {
  /** Waits for the phone's UI thread, so one reading tells everything; `position` is in seconds. */
  readStatus(): { isLoaded: boolean; position: number };
  setVolume(volume: number): void;
  play(): void;
  pause(): void;
  /** Pauses at the beginning; settles when the player stands there. */
  rewind(): Promise<void> | void;
  release(): void;
}

/** Nobody listens to what a player tells of itself twice a second. */
const REPORTS_EVERY_MS = 60_000;

export function createAudioPlayer(
  source: AudioSource,
  { volume = 1, loop = false }: AudioPlayerOptions = {},
): AudioPlayer {
  const player = createPlayer(source, { updateInterval: REPORTS_EVERY_MS });
  player.loop = loop;
  player.volume = volume;
  return {
    readStatus: () => {
      const { isLoaded, currentTime } = player.currentStatus;
      return { isLoaded, position: currentTime };
    },
    setVolume: (next) => {
      player.volume = next;
    },
    play: () => player.play(),
    pause: () => player.pause(),
    rewind: () => {
      // A sound that ran to its end still counts as playing: without the pause, Android starts it on the way back.
      player.pause();
      return player.seekTo(0);
    },
    release: () => {
      // `remove` only takes it off the module's list; the player itself would sound on until the next clean-up.
      player.remove();
      player.release();
    },
  };
}

export const preloadAudio = (source: AudioSource): Promise<void> => preload(source);

export const setAudioMode = (mode: AudioMode): Promise<void> => setAudioModeAsync(mode);
