/*
 * Plays one looping track whose volume depends on the settings, the app state and whether a table
 * is on screen. `initAmbientMusic` loads the settings, then subscribes to both sources, and a
 * relevant change runs `syncPlayback`, which jumps to the right state at once. Only
 * `setAmbientGameplay` moves the volume gradually. Both paths share the module's `volume` and
 * `fade`, so each cancels a running fade before it acts.
 */
import { currentAppState, subscribeAppState } from '../../platform/appState';
import { createAudioPlayer, type AudioPlayer } from '../../platform/audio';
import { useSettingsStore } from '../../store/settings.store';
import { applyAudioMode } from './applyAudioMode';
import { attempt } from './attempt';

const AMBIENT_MENU_RATIO = 0.18;
const AMBIENT_GAME_RATIO = 0.12;
const AMBIENT_FADE_STEPS = 7;
const AMBIENT_FADE_STEP_MS = 40;
const EQUAL_VOLUME_TOLERANCE = 0.001;

let player: AudioPlayer | null = null;
let isStarted = false;
let isInForeground = true;
let isInGame = false;
/**
 * The volume last asked for, kept even without a player; a fade starts from it.
 */
let volume = 0;
let fade: ReturnType<typeof setInterval> | undefined;

/**
 * At a music volume of 0.5 the menu gets 0.09 and a table 0.06.
 */
export const computeAmbientVolume = (musicVolume: number, inGame: boolean): number =>
  Math.min(Math.max(musicVolume * (inGame ? AMBIENT_GAME_RATIO : AMBIENT_MENU_RATIO), 0), 1);

const shouldPlay = () => useSettingsStore.getState().musicOn && isInForeground;

const targetVolume = () =>
  shouldPlay() ? computeAmbientVolume(useSettingsStore.getState().musicVolume, isInGame) : 0;

function setVolume(next: number): void {
  volume = next;
  attempt(() => player?.setVolume(next));
}

function syncPlayback(): void {
  const isWanted = shouldPlay();
  // A fade still running would overwrite the volume set below at its next step.
  clearInterval(fade);
  if (isWanted)
    attempt(() => {
      // Created when first wanted, so a player with music off never loads it. If creation throws,
      // `player` stays null and the next sync tries again.
      player ??= createAudioPlayer(require('../../../assets/sounds/a-jazz-lounge.mp3'), {
        volume: 0,
        loop: true,
      });
    });
  setVolume(targetVolume());
  attempt(() => (isWanted ? player?.play() : player?.pause()));
}

/** Tells whether a table is on screen, where the music steps back a little. */
export function setAmbientGameplay(inGame: boolean): void {
  if (inGame === isInGame) return;
  isInGame = inGame;
  clearInterval(fade);
  // A fade interrupted halfway continues from the volume it had reached, without a jump.
  const from = volume;
  const target = targetVolume();
  if (Math.abs(target - from) < EQUAL_VOLUME_TOLERANCE) return setVolume(target);
  let step = 0;
  fade = setInterval(() => {
    step += 1;
    // Computed from the start value instead of added up, so the seventh step lands on the target
    // without gathered rounding errors.
    setVolume(from + ((target - from) * step) / AMBIENT_FADE_STEPS);
    if (step === AMBIENT_FADE_STEPS) clearInterval(fade);
  }, AMBIENT_FADE_STEP_MS);
}

/** Starts the music for the life of the app; later calls do nothing. */
export async function initAmbientMusic(): Promise<void> {
  if (isStarted) return;
  // Set before the first await, so that a call made during loading returns too.
  isStarted = true;
  // Waits for both but ignores failures: the music starts even if the settings or the audio mode
  // could not be applied.
  await Promise.allSettled([useSettingsStore.getState().loadFromStorage(), applyAudioMode()]);
  isInForeground = currentAppState() !== 'background';
  useSettingsStore.subscribe((settings, before) => {
    if (settings.musicOn !== before.musicOn || settings.musicVolume !== before.musicVolume) syncPlayback();
  });
  subscribeAppState((state) => {
    isInForeground = state === 'active';
    syncPlayback();
  });
  syncPlayback();
}
