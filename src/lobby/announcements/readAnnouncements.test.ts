import { readAnnouncements } from './readAnnouncements';

const read = (item: unknown) => readAnnouncements({ announcements: [item] })[0];

test.each([
  ['#fff', true],
  ['#131A1C', true],
  ['#131a1cCC', true],
  [' rgb(19, 26, 28) ', true],
  ['rgba(19,26,28,0.5)', true],
  ['#13', false],
  ['red;background-image:url(https://jogo.example)', false],
  ['rgb(0,0,0);color:red', false],
  ['url(https://jogo.example)', false],
  ['', false],
  [7, false],
])('takes %p as a colour: %p', (color, isTaken) => {
  expect(read({ id: 'a', background_color: color }).backgroundColor).toBe(
    isTaken ? String(color).trim() : undefined,
  );
});

test('a record full of wrong types still gives an announcement, and one without an id none', () => {
  expect(
    read({ id: 'a', title: 1, body: null, html: '<p>a</p>', countdown_end: 'amanhã', persistent: 1 }),
  ).toEqual({
    id: 'a',
    title: '',
    body: '',
    html: '',
    bannerUrl: '',
    countdown: null,
    canHideForever: true,
    isPersistent: false,
    invitesToPush: false,
  });
  expect(readAnnouncements({ announcements: [{ title: 'a' }, null, 'b', { id: 7 }] })).toEqual([]);
  expect(readAnnouncements('')).toEqual([]);
});
