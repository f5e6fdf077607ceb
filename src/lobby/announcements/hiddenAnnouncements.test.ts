import AsyncStorage from '@react-native-async-storage/async-storage';
import { getItem, setItem } from '../../platform/storage';
import { hideAnnouncementForever, loadHiddenAnnouncements } from './hiddenAnnouncements';

const KEY = 'announcements_hidden_forever';

test('no choice gets lost by a storage that fails, nor by a quick second one', async () => {
  await setItem(KEY, '["antigo",7]');
  jest.mocked(AsyncStorage.getItem).mockRejectedValueOnce(new Error('Busy'));
  expect([...(await loadHiddenAnnouncements())]).toEqual([]);

  hideAnnouncementForever('festa');
  hideAnnouncementForever('pausa');
  await new Promise(setImmediate);
  expect(JSON.parse((await getItem(KEY)) ?? '').sort()).toEqual(['7', 'antigo', 'festa', 'pausa']);

  await setItem(KEY, '{');
  expect((await loadHiddenAnnouncements()).has('festa')).toBe(true);
});
