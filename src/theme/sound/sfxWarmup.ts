import { preloadAudio } from '../../platform/audio';
import { applyAudioMode } from './applyAudioMode';
import { SFX_SOUNDS, TABLE_SFX } from './sfxSounds';
import { createVoices, findPool, sfxState, voiceReady, type SfxVoice } from './sfxVoices';

const SFX_LOAD_WAIT_MS = 4000;
const SFX_LOAD_POLL_MS = 40;
/** Between two full releases; files that cannot be loaded are not asked for without end. */
const SFX_WARMUP_MAX_ATTEMPTS = 4;
const SFX_PRIME_MAX_MS = 300;

const wait = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

const tableTakes = () =>
  TABLE_SFX.flatMap((name) => SFX_SOUNDS[name].takes.map((source, take) => ({ name, take, source })));

export const tablePoolHealthy = (): boolean =>
  tableTakes().every(({ name, take }) => {
    const pool = findPool(name, take);
    return pool.length >= SFX_SOUNDS[name].voices && pool.every(voiceReady);
  });

async function waitUntilLoaded(voice: SfxVoice, isCurrent: () => boolean): Promise<void> {
  const deadline = performance.now() + SFX_LOAD_WAIT_MS;
  while (isCurrent() && !voiceReady(voice) && performance.now() < deadline) await wait(SFX_LOAD_POLL_MS);
}

/** The first play of a player also starts its decoder, which takes Android longer than a tile takes to land. */
async function primeOneTilePlaceVoice(voice: SfxVoice, isCurrent: () => boolean): Promise<void> {
  const isMine = () => voice.priming && isCurrent();
  const { player } = voice;
  voice.priming = true;
  try {
    player.setVolume(0);
    player.play();
    await wait(SFX_PRIME_MAX_MS);
    if (!isMine()) return;
    await player.rewind();
    if (isMine()) voice.lastStartedAt = performance.now();
  } finally {
    if (isMine()) {
      voice.priming = false;
      player.setVolume(SFX_SOUNDS.tilePlace.volume);
    }
  }
}

const primeAndroidTilePlaceVoices = (isCurrent: () => boolean) =>
  Promise.allSettled(
    SFX_SOUNDS.tilePlace.takes
      .flatMap((_, take) => findPool('tilePlace', take))
      .map((voice) => primeOneTilePlaceVoice(voice, isCurrent)),
  );

async function warmUp(): Promise<void> {
  const { generation } = sfxState;
  const isCurrent = () => generation === sfxState.generation;
  await applyAudioMode();
  if (!isCurrent()) return;
  await Promise.allSettled(tableTakes().map(({ source }) => preloadAudio(source)));
  if (!isCurrent()) return;
  const voices = tableTakes().flatMap(({ name, take }) => createVoices(name, take));
  await Promise.all(voices.map((voice) => waitUntilLoaded(voice, isCurrent)));
  if (!isCurrent()) return;
  // Made at the first press, a player would hold up the press and come too late for it.
  for (const name of ['buttonClick', 'score'] as const) createVoices(name, 0);
  await primeAndroidTilePlaceVoices(isCurrent);
}

/** Makes the players of the table sounds ready. Settles when that is done or has failed; never rejects. */
export function warmupTableAudio(): Promise<void> {
  if (sfxState.warmup) return sfxState.warmup;
  if (sfxState.warmupAttempts >= SFX_WARMUP_MAX_ATTEMPTS || tablePoolHealthy()) return Promise.resolve();
  sfxState.warmupAttempts += 1;
  const warmup = warmUp()
    .catch(() => undefined)
    .finally(() => {
      if (sfxState.warmup === warmup) sfxState.warmup = null;
    });
  sfxState.warmup = warmup;
  return warmup;
}
