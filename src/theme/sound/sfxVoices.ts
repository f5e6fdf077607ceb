import { createAudioPlayer, type AudioPlayer } from '../../platform/audio';
import { reportClientError } from '../../services/diagnostics/clientErrorReporting';
import { attempt } from './attempt';
import { SFX_SOUNDS, type SfxName } from './sfxSounds';

/** Seconds; a player reports a little more than 0 before it ever played. */
const AT_START_TOLERANCE = 0.02;

export interface SfxVoice {
  player: AudioPlayer;
  /** Milliseconds of the monotonic clock; 0 means never. */
  lastStartedAt: number;
  rewinding: boolean;
  /** Plays silently to warm up; a real start may take the voice at any time. */
  priming: boolean;
}

export type StartMode = 'immediate' | 'rewind';

type VoiceChoice = { voice: SfxVoice; mode: StartMode } | { voice: null; mode: 'loading' | 'none' };

export const sfxState = {
  /** Raised by every stop; a start that was still rewinding then stays silent. */
  session: 0,
  /** Raised when all players are released; a warmup that began before ends there. */
  generation: 0,
  pools: new Map<string, SfxVoice[]>(),
  pendingStart: undefined as ReturnType<typeof setTimeout> | undefined,
  warmup: null as Promise<void> | null,
  warmupAttempts: 0,
};

const loggedSilences = new Set<string>();

const logSfxSilence = (key: string) => console.warn(`[Sfx] silence ${key}`);

export function noteSfxSilenceOnce(key: string): void {
  if (loggedSilences.has(key)) return;
  loggedSilences.add(key);
  logSfxSilence(key);
}

const poolId = (name: SfxName, take: number) => `${name}:${take}`;

export const findPool = (name: SfxName, take: number): SfxVoice[] =>
  sfxState.pools.get(poolId(name, take)) ?? [];

function readVoice({ player }: SfxVoice): { isReady: boolean; isAtStart: boolean } {
  try {
    const { isLoaded, position } = player.readStatus();
    return { isReady: isLoaded, isAtStart: !(position > AT_START_TOLERANCE) };
  } catch (error) {
    void reportClientError('sfx-status', error);
    return { isReady: false, isAtStart: false };
  }
}

export const voiceReady = (voice: SfxVoice): boolean => readVoice(voice).isReady;

/** A voice that was never used starts at once; else the one that started longest ago is taken back to its beginning. */
export function chooseVoice(name: SfxName, take: number): VoiceChoice {
  const pool = findPool(name, take);
  let oldest: SfxVoice | null = null;
  for (const voice of pool) {
    if (voice.rewinding) continue;
    const { isReady, isAtStart } = readVoice(voice);
    if (!isReady) continue;
    if (voice.lastStartedAt === 0 && isAtStart) return { voice, mode: 'immediate' };
    if (!oldest || voice.lastStartedAt < oldest.lastStartedAt) oldest = voice;
  }
  if (oldest) return { voice: oldest, mode: 'rewind' };
  return { voice: null, mode: pool.length > 0 ? 'loading' : 'none' };
}

/** Fills the pool of one take up to its size, as far as the platform gives players. */
export function createVoices(name: SfxName, take: number): SfxVoice[] {
  const { takes, volume, voices } = SFX_SOUNDS[name];
  const id = poolId(name, take);
  const pool = [...findPool(name, take)];
  for (let missing = voices - pool.length; missing > 0; missing--) {
    try {
      const player = createAudioPlayer(takes[take], { volume });
      pool.push({ player, lastStartedAt: 0, rewinding: false, priming: false });
    } catch {
      // Fewer voices still sound.
    }
  }
  if (pool.length < voices) noteSfxSilenceOnce(`${pool.length > 0 ? 'pool_partial' : 'pool_empty'}:${id}`);
  if (pool.length > 0) sfxState.pools.set(id, pool);
  return pool;
}

const allVoices = () => [...sfxState.pools.values()].flat();

export function discardPendingStart(): void {
  clearTimeout(sfxState.pendingStart);
  sfxState.pendingStart = undefined;
}

/** What was asked for but has not begun to sound is dropped; what sounds may end. */
export function invalidateTableContacts(): void {
  sfxState.session += 1;
  discardPendingStart();
  for (const voice of allVoices()) voice.rewinding = false;
}

export function stopAll(): void {
  invalidateTableContacts();
  for (const { player } of allVoices()) attempt(() => player.pause());
}

export function freeAll(): void {
  invalidateTableContacts();
  for (const { player } of allVoices()) attempt(() => player.release());
  sfxState.pools.clear();
  sfxState.generation += 1;
  sfxState.warmup = null;
  sfxState.warmupAttempts = 0;
}
