import { subscribeAppState } from '../../platform/appState';
import { useSettingsStore } from '../../store/settings.store';
import { playSfx } from './playSfx';
import type { SfxName } from './sfxSounds';
import { freeAll, invalidateTableContacts, stopAll } from './sfxVoices';
import { tablePoolHealthy, warmupTableAudio } from './sfxWarmup';

let holders = 0;
let isSubscribed = false;

function ensureSubscriptions(): void {
  if (isSubscribed) return;
  isSubscribed = true;
  useSettingsStore.subscribe((settings, before) => {
    if (before.soundOn && !settings.soundOn) stopAll();
  });
  subscribeAppState((state) => {
    if (state !== 'active') stopAll();
    else if (holders > 0 && !tablePoolHealthy()) void warmupTableAudio();
  });
}

function play(name: SfxName): void {
  ensureSubscriptions();
  playSfx(name);
}

/** The short sounds. Asking for one returns at once; it sounds within a moment or not at all. */
export const sfx = {
  tilePlace: () => play('tilePlace'),
  tileSelect: () => play('tileSelect'),
  deal: () => play('deal'),
  buttonClick: () => play('buttonClick'),
  score: () => play('score'),

  warmup(): Promise<void> {
    ensureSubscriptions();
    return warmupTableAudio();
  },

  /** Keeps the players loaded until the returned function is called; a table also drops its late sounds then. */
  acquire(kind: 'app' | 'table' = 'app'): () => void {
    let isHeld = true;
    holders += 1;
    ensureSubscriptions();
    void warmupTableAudio();
    return () => {
      if (!isHeld) return;
      isHeld = false;
      holders -= 1;
      if (kind === 'table') invalidateTableContacts();
      if (holders === 0) freeAll();
    };
  },
};
