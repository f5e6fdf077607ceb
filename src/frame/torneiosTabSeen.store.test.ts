import AsyncStorage from '@react-native-async-storage/async-storage';
import { useTorneiosTabSeenStore } from './torneiosTabSeen.store';

const KEY = 'torneios_tab_seen_v1:';
const MARCH = { created_at: '2027-03-01T00:00:00Z' };
const APRIL = { created_at: '2027-04-01T00:00:00Z' };
const marker = ({ created_at }: typeof MARCH) => Date.parse(created_at);
const stored = async (userId: string) => JSON.parse((await AsyncStorage.getItem(KEY + userId)) ?? 'null');

const { bindUser, noteCatalogSnapshot, markTorneiosTabOpened } = useTorneiosTabSeenStore.getState();
const state = () => useTorneiosTabSeenStore.getState();

beforeEach(async () => {
  await bindUser(null);
  await AsyncStorage.clear();
});

test('the first list a player gets holds no news, a later one does until the tab is opened', async () => {
  await bindUser('ana');
  expect(state().hydrated).toBe(false);
  await noteCatalogSnapshot([MARCH]);
  await noteCatalogSnapshot([MARCH, APRIL]);
  expect(state()).toMatchObject({ hydrated: true, lastSeenCreatedAtMs: marker(MARCH) });

  await markTorneiosTabOpened([MARCH, APRIL]);
  expect(state().lastSeenCreatedAtMs).toBe(marker(APRIL));
  expect(await stored('ana')).toEqual({ lastSeenCreatedAtMs: marker(APRIL) });

  await markTorneiosTabOpened([MARCH]);
  expect(state().lastSeenCreatedAtMs).toBe(marker(APRIL));
});

test('every player has a marker of their own', async () => {
  await bindUser('ana');
  await markTorneiosTabOpened([APRIL]);
  await bindUser('bia');
  expect(state()).toMatchObject({ userId: 'bia', hydrated: false, lastSeenCreatedAtMs: 0 });
  await bindUser('ana');
  expect(state()).toMatchObject({ userId: 'ana', hydrated: true, lastSeenCreatedAtMs: marker(APRIL) });
});

test('what is noted during a change of player belongs to the next one', async () => {
  await bindUser('ana');
  void bindUser('bia');
  await noteCatalogSnapshot([MARCH]);
  expect(await stored('ana')).toBeNull();
  expect(await stored('bia')).toEqual({ lastSeenCreatedAtMs: marker(MARCH) });
});

test.each(['no JSON', 'null', '{}', '{"lastSeenCreatedAtMs":"soon"}'])(
  'an unreadable marker counts as none: %s',
  async (text) => {
    await AsyncStorage.setItem(`${KEY}ana`, text);
    await bindUser('ana');
    expect(state()).toMatchObject({ hydrated: false, lastSeenCreatedAtMs: 0 });
  },
);

test('without a player nothing is kept', async () => {
  await noteCatalogSnapshot([MARCH]);
  await markTorneiosTabOpened([APRIL]);
  expect(state()).toMatchObject({ hydrated: true, lastSeenCreatedAtMs: 0 });
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
});
