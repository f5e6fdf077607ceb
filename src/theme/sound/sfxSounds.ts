import type { AudioSource } from '../../platform/audio';

export type SfxName = 'tilePlace' | 'tileSelect' | 'deal' | 'buttonClick' | 'score';

export interface SfxSoundDef {
  /** Recordings to choose from; each has players of its own. */
  takes: AudioSource[];
  /** 0 to 1. */
  volume: number;
  /** Players for each take: as many can sound at the same time. */
  voices: number;
  /** Waits a moment for a free player instead of being skipped. */
  requireReady: boolean;
}

const single = { voices: 1, requireReady: false };

export const SFX_SOUNDS: Record<SfxName, SfxSoundDef> = {
  tilePlace: {
    takes: [require('../../../assets/sounds/tile_place_felt.wav')],
    volume: 0.55,
    voices: 2,
    requireReady: true,
  },
  tileSelect: { ...single, takes: [require('../../../assets/sounds/tile_select.wav')], volume: 0.25 },
  deal: { ...single, takes: [require('../../../assets/sounds/deal.wav')], volume: 1 },
  buttonClick: { ...single, takes: [require('../../../assets/sounds/button_click.wav')], volume: 1 },
  score: { ...single, takes: [require('../../../assets/sounds/score.wav')], volume: 1 },
};

/** These must start in step with the picture, so their players are made ready before the first table. */
export const TABLE_SFX: readonly SfxName[] = ['tilePlace', 'tileSelect', 'deal'];
