import AsyncStorage from '@react-native-async-storage/async-storage';
import { getItem } from '../platform/storage';
import { useSettingsStore } from './settings.store';

const { loadFromStorage, setMusicVolume } = useSettingsStore.getState();
const DEFAULTS = {
  notificationsEnabled: false,
  soundOn: true,
  musicOn: true,
  musicVolume: 1,
  showTilePlacementFx: true,
};

beforeEach(() => AsyncStorage.clear());

test.each([
  ['nothing', {}, {}],
  [
    'switches',
    { notifications_enabled: '1', music_enabled: '0' },
    { notificationsEnabled: true, musicOn: false },
  ],
  ['words for switches', { sound_enabled: 'sim', tile_placement_fx_enabled: 'não' }, { soundOn: false }],
  ['a volume above the loudest', { music_volume: '7' }, { musicVolume: 1 }],
  ['a volume below silence', { music_volume: '-1' }, { musicVolume: 0 }],
  ['a word for the volume', { music_volume: 'alto' }, {}],
])('reads %s from the device', async (_, stored, settings) => {
  useSettingsStore.setState(DEFAULTS);
  await Promise.all(Object.entries(stored).map(([key, text]) => AsyncStorage.setItem(key, text)));
  await loadFromStorage();
  expect(useSettingsStore.getState()).toMatchObject({ ...DEFAULTS, ...settings });
});

test('keeps a volume that is none as the loudest', async () => {
  await setMusicVolume(NaN);
  expect(await getItem('music_volume')).toBe('1');
});
