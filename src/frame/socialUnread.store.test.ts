import { newestSocialCursor, socialNavBadgeVisible } from './model/socialUnreadRules';
import { useSocialUnreadStore } from './socialUnread.store';

const item = (id: string, minute: number) => ({
  id,
  createdAt: `2027-03-01T12:${String(minute).padStart(2, '0')}:00Z`,
});
const store = useSocialUnreadStore.getState();
const state = () => useSocialUnreadStore.getState();

beforeEach(() => {
  store.bindUser(null);
  store.bindUser('ana');
});

test('the first list counts as seen, a newer message does not until the chat is opened', () => {
  store.noteChat([item('a', 1)], false);
  expect(state().unseenChat).toBe(false);
  store.noteChat([item('b', 2)], false);
  expect(state()).toMatchObject({ unseenChat: true, unseenWall: false });

  store.setViewingChat(true);
  expect(state().unseenChat).toBe(false);
  store.noteChat([item('c', 3)], false);
  store.setViewingChat(false);
  expect(state().unseenChat).toBe(false);
});

test('the first item after an empty list is news', () => {
  store.noteWall([], false);
  store.noteWall([item('a', 1)], false);
  expect(state().unseenWall).toBe(true);
});

test('a list noted by the open wall is seen, though the flag of the wall comes later', () => {
  store.noteWall([item('a', 1)], false);
  store.noteWall([item('b', 2)], true);
  expect(state()).toMatchObject({ unseenWall: false, seenWall: item('b', 2) });
});

test('neither an older item nor one of the same moment takes the place of the latest', () => {
  store.noteChat([item('b', 2)], false);
  store.noteChat([item('a', 1)], false);
  store.noteChat([item('c', 2)], false);
  expect(state()).toMatchObject({ unseenChat: false, latestChat: item('b', 2) });
});

test('what is open before its player is known stays open', () => {
  store.bindUser(null);
  store.setViewingChat(true);
  store.bindUser('ana');
  store.noteChat([item('a', 1)], false);
  store.noteChat([item('b', 2)], false);
  store.setViewingChat(false);
  expect(state().unseenChat).toBe(false);
});

test('another player starts with nothing unseen', () => {
  store.noteChat([item('a', 1)], false);
  store.noteChat([item('b', 2)], false);
  store.bindUser('ana');
  expect(state().unseenChat).toBe(true);
  store.bindUser('bia');
  store.noteChat([item('c', 3)], false);
  expect(state()).toMatchObject({ userId: 'bia', unseenChat: false });
});

test('the newest of a list in any order; what lacks an id or a time is passed over', () => {
  expect(newestSocialCursor([item('a', 1), item('c', 3), item('b', 2), { id: 'd' }])).toEqual(item('c', 3));
  expect(newestSocialCursor([{ createdAt: '2027-03-01T12:00:00Z' }])).toBeNull();
});

test('the tab that is open carries no dot', () => {
  expect(socialNavBadgeVisible('inicio', false, true)).toBe(true);
  expect(socialNavBadgeVisible('social', true, true)).toBe(false);
});
