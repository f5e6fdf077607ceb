/*
 * Checks what readers of the lobby are told about waiting players, and when. Each reader asks for
 * the news once and then forgets what was heard, so that the tests see only what arrives by
 * itself. Moving the clock releases the news.
 */
import { settings } from '../settings';
import { FREE, openLobby, PAID } from '../testing/openLobby';

/** The house stays away, so that only the players of the test wait. */
async function openEmptyLobby() {
  const { service, clock, newPlayer } = await openLobby();
  service.queue.sendHouse(false);
  const newReader = async () => {
    const player = await newPlayer();
    const look = () => {
      service.lobbyNews.tell(player.id, 'queue');
      service.lobbyNews.tell(player.id, 'counts');
      player.heard.length = 0;
    };
    look();
    return { ...player, look, waiting: () => player.payloads['queue:waiting-players'] };
  };
  return { service, clock, newReader };
}

test('the lobby hears who else waits, once a second at most and only when something has changed', async () => {
  const { service, clock, newReader } = await openEmptyLobby();
  const [ana, bia] = await Promise.all([newReader(), newReader()]);
  ana.search(PAID);
  // The search alone sends nothing; the news goes out on a timer, which even an advance of 0 sets
  // off.
  expect(bia.heard).toEqual([]);
  clock.advance(0);
  const [{ id }] = service.queue.searches();
  expect(bia.heard).toEqual(['queue:waiting-players']);
  expect(bia.waiting()).toEqual([{ mode: PAID.mode, betAmount: 5, allowPieceDraw: false, searchId: id }]);
  // Of the player's own search there is no news.
  expect([ana.heard, ana.waiting()]).toEqual([[], []]);

  service.queue.leave(ana.id);
  // One millisecond short of the pause, Ana's leaving has not been told yet.
  clock.advance(settings.lobbyNewsPauseMs - 1);
  expect(bia.heard).toHaveLength(1);
  // Leaving and searching again fall within one pause and make one message, so with the last
  // leaving there are three in all.
  ana.search(PAID);
  clock.advance(settings.lobbyNewsPauseMs);
  service.queue.leave(ana.id);
  clock.advance(settings.lobbyNewsPauseMs);
  expect(bia.heard).toEqual(['queue:waiting-players', 'queue:waiting-players', 'queue:waiting-players']);
  expect(bia.waiting()).toEqual([]);
});

test('a table for four tells how many of its seats are taken', async () => {
  const { clock, newReader } = await openEmptyLobby();
  const [ana, bia, caio] = await Promise.all([newReader(), newReader(), newReader()]);
  for (const player of [ana, bia]) player.search({ ...FREE, mode: 'FFA_4P' });
  clock.advance(0);
  // Two entries, one for each search, and both count the same two of four seats.
  expect(caio.waiting()).toEqual(
    Array(2).fill(expect.objectContaining({ betAmount: 0, waitingCount: 2, requiredCount: 4 })),
  );
  // Those who wait count themselves among the seats.
  expect(ana.payloads['queue:stats']).toEqual({ FFA_4P: { byBet: { 0: 2 } } });
  // Ana's own search is left out of both the list and the count, so only Bia remains.
  expect(ana.waiting()).toEqual([expect.objectContaining({ waitingCount: 1 })]);
});

test('who has gone is told nothing, and hears all when back', async () => {
  const { clock, newReader } = await openEmptyLobby();
  const [ana, bia] = await Promise.all([newReader(), newReader()]);
  bia.drop();
  ana.search(PAID);
  clock.advance(settings.lobbyNewsPauseMs);
  bia.connect();
  // Connecting alone brings no news: this is still the empty list from the first look.
  expect(bia.waiting()).toEqual([]);
  bia.look();
  expect(bia.waiting()).toHaveLength(1);
});
