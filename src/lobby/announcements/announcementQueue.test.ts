import { createAnnouncementQueue } from './announcementQueue';
import { readAnnouncements } from './readAnnouncements';

const NOTHING = new Set<string>();
const announce = (...items: { id: string; persistent?: boolean }[]) =>
  readAnnouncements({ announcements: items });

/** Reads all that waits, as a player would. */
function readAll({ getState }: ReturnType<typeof createAnnouncementQueue>): string[] {
  const read: string[] = [];
  for (let first = getState().waiting[0]; first; first = getState().waiting[0]) {
    getState().noteShown(first.id);
    read.push(first.id);
    getState().closeFirst();
  }
  return read;
}

test('a new lobby shows again what is neither persistent nor hidden', () => {
  const fetched = announce({ id: 'a' }, { id: 'b', persistent: true }, { id: 'c' }, { id: 'a' });
  const lobby = createAnnouncementQueue();
  lobby.getState().add(fetched, NOTHING);
  lobby.getState().add(fetched, NOTHING);
  expect(readAll(lobby)).toEqual(['a', 'b', 'c']);
  lobby.getState().add(fetched, NOTHING);
  expect(readAll(lobby)).toEqual([]);

  const next = createAnnouncementQueue();
  next.getState().add(fetched, new Set(['c']));
  expect(readAll(next)).toEqual(['a']);
});

test('a persistent one that a lobby did not come to show waits for the next', () => {
  const fetched = announce({ id: 'd' }, { id: 'e', persistent: true });
  createAnnouncementQueue().getState().add(fetched, NOTHING);
  const next = createAnnouncementQueue();
  next.getState().add(fetched, NOTHING);
  expect(readAll(next)).toEqual(['d', 'e']);
});
