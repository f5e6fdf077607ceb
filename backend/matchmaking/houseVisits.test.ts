/*
 * Checks that a house player shows up only while somebody reads the lobby and the house is
 * present, and that the waiting player is the one met in the match.
 */
import { HOUR_MS } from '../calendar';
import { settings } from '../settings';
import { openLobby } from '../testing/openLobby';

test('a house player waits now and then, and whoever plays there meets that very one', async () => {
  const { service, clock, newPlayer } = await openLobby();
  const { houseVisits, lobbyNews, matches } = service;
  // Nobody reads the lobby yet, so even an hour brings no visitor.
  clock.advance(HOUR_MS);
  expect(houseVisits.searches()).toEqual([]);

  const ana = await newPlayer();
  lobbyNews.tell(ana.id, 'queue');
  // Looks every ten seconds for an hour, which catches changing visitors and the gaps between
  // them.
  const seen = Array.from({ length: 360 }, () => {
    clock.advance(HOUR_MS / 360);
    return houseVisits.searches();
  });
  const visitors = new Set(seen.flat().map(({ playerId }) => playerId));
  expect(visitors.size).toBeGreaterThan(1);
  expect([...visitors].every((id) => matches.isOfTheHouse(id))).toBe(true);
  expect(seen.some((waiting) => waiting.length === 0)).toBe(true);

  while (houseVisits.searches().length === 0) clock.advance(1000);
  const [{ playerId, wish }] = houseVisits.searches();
  // The rule about drawing pieces differs from the visitor's on purpose, since mode and stake
  // alone decide who is met.
  ana.search({ ...wish, allowPieceDraw: true });
  clock.advance(settings.housePauseMs);
  expect(ana.rivals()).toContain(playerId);
  expect(houseVisits.searches()).toEqual([]);
});

test('nobody of the house waits where it was sent away', async () => {
  const { service, clock, newPlayer } = await openLobby();
  service.lobbyNews.tell((await newPlayer()).id, 'queue');
  clock.advance(settings.houseArrivalMs.most);
  expect(service.houseVisits.searches()).toHaveLength(1);
  service.queue.sendHouse(false);
  // While the house is away no new arrival is planned, however long one waits.
  clock.advance(settings.houseAwayMs.most);
  expect(service.houseVisits.searches()).toEqual([]);
  service.queue.sendHouse(true);
  clock.advance(settings.houseArrivalMs.most);
  expect(service.houseVisits.searches()).toHaveLength(1);
});
