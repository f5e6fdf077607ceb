import { useSettingsStore } from '../../store/settings.store';
import { attempt } from './attempt';
import { SFX_SOUNDS, TABLE_SFX, type SfxName } from './sfxSounds';
import {
  chooseVoice,
  createVoices,
  discardPendingStart,
  noteSfxSilenceOnce,
  sfxState,
  type SfxVoice,
  type StartMode,
} from './sfxVoices';

/** A sound that comes later than this no longer belongs to what the player sees. */
const SFX_LATE_START_MS = 120;
const SFX_PENDING_TICK_MS = 20;

const lastTakes = new Map<SfxName, number>();

/** Never the same recording twice in a row. */
function pickTake(name: SfxName): number {
  const count = SFX_SOUNDS[name].takes.length;
  if (count === 1) return 0;
  let take = Math.floor(Math.random() * count);
  if (take === lastTakes.get(name)) take = (take + 1 + Math.floor(Math.random() * (count - 1))) % count;
  lastTakes.set(name, take);
  return take;
}

function startVoice(name: SfxName, voice: SfxVoice, mode: StartMode, requestedAt: number): void {
  const { player } = voice;
  if (voice.priming) {
    voice.priming = false;
    attempt(() => player.pause());
    attempt(() => player.setVolume(SFX_SOUNDS[name].volume));
  }
  const { session } = sfxState;
  const wasStopped = () => session !== sfxState.session;
  voice.lastStartedAt = performance.now();

  const start = (lateReason: string) => {
    if (wasStopped()) return;
    voice.rewinding = false;
    if (performance.now() - requestedAt > SFX_LATE_START_MS)
      return noteSfxSilenceOnce(`${lateReason}:${name}`);
    try {
      player.play();
    } catch {
      noteSfxSilenceOnce(`play_error:${name}`);
    }
  };

  const giveUp = (reason: string) => {
    if (wasStopped()) return;
    voice.rewinding = false;
    noteSfxSilenceOnce(`${reason}:${name}`);
  };

  if (mode === 'immediate') return start('ready_timeout');
  voice.rewinding = true;
  try {
    const rewound = player.rewind();
    if (!rewound) return start('late_rewind');
    rewound.then(
      () => start('late_rewind'),
      () => giveUp('seek_reject'),
    );
  } catch {
    giveUp('seek_throw');
  }
}

/** Looks for a free voice until the sound would come too late. */
function armPending(name: SfxName, take: number): void {
  const requestedAt = performance.now();
  const tick = () => {
    const { voice, mode } = chooseVoice(name, take);
    if (voice) return startVoice(name, voice, mode, requestedAt);
    if (performance.now() - requestedAt > SFX_LATE_START_MS)
      return noteSfxSilenceOnce(`${mode === 'none' ? 'no_voice' : 'ready_timeout'}:${name}`);
    sfxState.pendingStart = setTimeout(tick, SFX_PENDING_TICK_MS);
  };
  sfxState.pendingStart = setTimeout(tick, SFX_PENDING_TICK_MS);
}

/** Starts a sound now, a moment later or not at all. Never throws: a sound is no reason for a button to fail. */
export function playSfx(name: SfxName): void {
  if (!useSettingsStore.getState().soundOn) return;
  const { requireReady } = SFX_SOUNDS[name];
  // Of two tiles in a row only the newer one may still wait.
  if (requireReady) discardPendingStart();
  try {
    const requestedAt = performance.now();
    const take = pickTake(name);
    let choice = chooseVoice(name, take);
    if (!choice.voice && !TABLE_SFX.includes(name)) {
      createVoices(name, take);
      choice = chooseVoice(name, take);
    }
    if (choice.voice) startVoice(name, choice.voice, choice.mode, requestedAt);
    else if (requireReady) armPending(name, take);
  } catch {
    noteSfxSilenceOnce(`play_outer:${name}`);
  }
}
