import { create } from 'zustand';
import { getItem, setItem } from '../platform/storage';

/** The player's switches on this device; they outlive a sign-out. */
export interface AppSettings {
  notificationsEnabled: boolean;
  soundOn: boolean;
  musicOn: boolean;
  /** 0 to 1. */
  musicVolume: number;
  showTilePlacementFx: boolean;
}

interface SettingsState extends AppSettings {
  setNotificationsEnabled: (on: boolean) => Promise<void>;
  setSoundOn: (on: boolean) => Promise<void>;
  setMusicOn: (on: boolean) => Promise<void>;
  setMusicVolume: (volume: number) => Promise<void>;
  setShowTilePlacementFx: (on: boolean) => Promise<void>;
  loadFromStorage: () => Promise<void>;
}

const STORAGE_KEYS = {
  notificationsEnabled: 'notifications_enabled',
  soundOn: 'sound_enabled',
  musicOn: 'music_enabled',
  musicVolume: 'music_volume',
  showTilePlacementFx: 'tile_placement_fx_enabled',
} as const satisfies Record<keyof AppSettings, string>;

const clampVolume = (volume: number) => (Number.isFinite(volume) ? Math.min(Math.max(volume, 0), 1) : 1);

const save = (field: keyof AppSettings, text: string) =>
  setItem(STORAGE_KEYS[field], text).catch(() => undefined);

async function readStoredSettings(): Promise<Partial<AppSettings>> {
  const read = (field: keyof AppSettings) => getItem(STORAGE_KEYS[field]);
  const [notifications, sound, music, volume, placementFx] = await Promise.all([
    read('notificationsEnabled'),
    read('soundOn'),
    read('musicOn'),
    read('musicVolume'),
    read('showTilePlacementFx'),
  ]);
  return {
    ...(notifications !== null && { notificationsEnabled: notifications === '1' }),
    ...(sound !== null && { soundOn: sound === '1' }),
    ...(music !== null && { musicOn: music === '1' }),
    ...(volume !== null && Number.isFinite(Number(volume)) && { musicVolume: clampVolume(Number(volume)) }),
    ...((placementFx === '1' || placementFx === '0') && { showTilePlacementFx: placementFx === '1' }),
  };
}

let loading: Promise<void> | null = null;

export const useSettingsStore = create<SettingsState>((set) => {
  const setSwitch = (field: Exclude<keyof AppSettings, 'musicVolume'>) => (on: boolean) => {
    set({ [field]: on });
    return save(field, on ? '1' : '0');
  };

  return {
    notificationsEnabled: false,
    soundOn: true,
    musicOn: true,
    musicVolume: 1,
    showTilePlacementFx: true,
    setNotificationsEnabled: setSwitch('notificationsEnabled'),
    setSoundOn: setSwitch('soundOn'),
    setMusicOn: setSwitch('musicOn'),
    setShowTilePlacementFx: setSwitch('showTilePlacementFx'),
    setMusicVolume: (volume) => {
      const musicVolume = clampVolume(volume);
      set({ musicVolume });
      return save('musicVolume', String(musicVolume));
    },
    loadFromStorage: () => {
      loading ??= readStoredSettings()
        .then((stored) => {
          if (Object.keys(stored).length > 0) set(stored);
        })
        .catch(() => undefined)
        .finally(() => {
          loading = null;
        });
      return loading;
    },
  };
});
