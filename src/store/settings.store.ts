import { create } from 'zustand';
import { getItem, setItem } from '../platform/storage';
import type { StorageKey } from '../platform/storageKeys';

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

const clampVolume = (volume: number) => (Number.isFinite(volume) ? Math.min(Math.max(volume, 0), 1) : 1);

const isOn = (text: string) => text === '1';

/** Where the device keeps each, and what is read there: undefined changes nothing. */
const STORED: {
  [Field in keyof AppSettings]: { key: StorageKey; read: (text: string) => AppSettings[Field] | undefined };
} = {
  notificationsEnabled: { key: 'notifications_enabled', read: isOn },
  soundOn: { key: 'sound_enabled', read: isOn },
  musicOn: { key: 'music_enabled', read: isOn },
  musicVolume: {
    key: 'music_volume',
    read: (text) => (Number.isFinite(Number(text)) ? clampVolume(Number(text)) : undefined),
  },
  showTilePlacementFx: {
    key: 'tile_placement_fx_enabled',
    read: (text) => (['0', '1'].includes(text) ? isOn(text) : undefined),
  },
};

const save = (field: keyof AppSettings, text: string) =>
  setItem(STORED[field].key, text).catch(() => undefined);

async function readStoredSettings(): Promise<Partial<AppSettings>> {
  const settings = await Promise.all(
    Object.entries(STORED).map(async ([field, { key, read }]) => {
      const text = await getItem(key);
      return [field, text === null ? undefined : read(text)] as const;
    }),
  );
  return Object.fromEntries(settings.filter(([, value]) => value !== undefined));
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
