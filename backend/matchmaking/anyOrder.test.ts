/*
 * Plays random moves of six simulated clients against one service and checks after each step that
 * no player is in two places and that no money has appeared or vanished. Every client keeps its
 * own belief about showing a search and corrects it from the events it hears, and the checks
 * compare that belief with the queue, the proposals and the matches. The seed drives the draws, so
 * a failing row can be run again by its number. At the end an hour passes, after which nothing may
 * be left open.
 */
import { HOUR_MS } from '../calendar';
import type { Match } from '../match/match';
import { HOUSE_ID } from '../money/stakes';
import { seededRandom } from '../seededRandom';
import { settings } from '../settings';
import { FREE, openLobby, PAID } from '../testing/openLobby';
import type { SearchManner } from './queue';
import type { Wish } from './wish';

type Player = Awaited<ReturnType<Awaited<ReturnType<typeof openLobby>>['newPlayer']>>;

const WISHES: readonly Wish[] = [
  FREE,
  { ...PAID, betAmount: 2 },
  { ...PAID, betAmount: 2, mode: 'FFA_4P', hasPosition: true },
];
const MANNERS: readonly SearchManner[] = [{}, { isAtTable: true }, { background: true }];

/** What a client does besides pressing buttons: it knows whether it shows a search. */
function openClient(player: Player) {
  let search: { wish: Wish; manner: SearchManner } | null = null;
  const client = {
    ...player,
    isOnline: true,
    showsSearch: () => search !== null,
    start: (wish: Wish, manner: SearchManner) => {
      // A truthy answer is the code of a refusal, so a refused search is not remembered as shown.
      search = player.search(wish, manner) ? null : { wish, manner };
    },
    stop: () => (search = null),
    /** A table repeats its request on every connection, unless it finds a game. */
    resume: () => {
      if (player.match() || player.proposal()) search = null;
      else if (search?.manner.isAtTable) client.start(search.wish, search.manner);
    },
    read: (isInQueue: boolean) => {
      // Taking the events out of the list lets each one count once, however often the check runs.
      for (const event of player.heard.splice(0)) {
        // A proposal ends the search that is shown, except at a table, which goes on showing it
        // until the game is found.
        const isProposal = event === 'match:proposed' && !search?.manner.isAtTable;
        if (isProposal || /^(queue:(expired|error)|game:found)$/.test(event)) search = null;
        if (event === 'queue:sync' && !isInQueue && !search?.manner.isAtTable) search = null;
      }
    },
  };
  return client;
}

test.each(Array.from({ length: 12 }, (_, seed) => seed))(
  'in whatever order things happen, each player is in one place, knows it, and no cent is lost (%d)',
  async (seed) => {
    const { service, clock, newPlayer } = await openLobby();
    const { accounts, ledger, queue } = service;
    const clients = (await Promise.all(Array.from({ length: 6 }, () => newPlayer()))).map(openClient);
    type Client = (typeof clients)[0];
    const random = seededRandom(seed);
    const oneOf = <Item>(items: readonly Item[]) => items[Math.floor(random() * items.length)];
    const matches = new Set<Match>();
    const purses = [HOUSE_ID, ...accounts.all().map(({ id }) => id)];
    // Adds up the house and all accounts. The six players exist by now, so the sum taken next is
    // the whole money of the test.
    const held = () => purses.reduce((sum, id) => sum + ledger.balanceCents(id, 'real'), 0);
    const allMoney = held();

    // Repeated entries are weights: accepting fills 3 of the 12 places, so a quarter of these
    // draws accept and enough proposals become matches.
    const byPlayer: readonly ((client: Client) => void)[] = [
      (client) => client.start(oneOf(WISHES), oneOf(MANNERS)),
      (client) => client.start(oneOf(WISHES), oneOf(MANNERS)),
      (client) => {
        client.stop();
        queue.leave(client.id);
      },
      (client) => client.accept(),
      (client) => client.accept(),
      (client) => client.accept(),
      (client) => client.decline(),
      (client) => client.match()?.enter(client.id),
      (client) => client.match()?.leave(client.id),
      (client) => client.match()?.leave(client.id),
      // Two who propose the same have agreed.
      (client) => {
        const match = client.match();
        const quoteId = match?.agreement.quote(client.id).quote?.quoteId;
        match?.people().forEach(({ id }) => match.agreement.propose(id, quoteId));
      },
      ({ id }) => void queue.find(id),
    ];
    const byItself: readonly ((client: Client) => void)[] = [
      (client) => {
        client.isOnline = !client.isOnline;
        if (!client.isOnline) return client.drop();
        // Connecting comes before resuming, because the table repeats its request over the new
        // connection.
        client.connect();
        client.resume();
      },
      () => queue.sendHouse(random() < 0.5),
      () => clock.advance(random() * 5000),
      () => clock.advance(random() * settings.proposalMs * 1.5),
    ];

    const check = () => {
      for (const client of clients) {
        const match = client.match();
        if (match) matches.add(match);
        // Looked up before the events are read, since a "queue:sync" ends the shown search only if
        // the player is not queued.
        const isInQueue = queue['entries'].has(client.id);
        client.read(isInQueue);
        const places = [isInQueue, client.proposal(), match].filter(Boolean).length;
        expect(places).toBeLessThanOrEqual(1);
        // A client that is offline misses events and may still show a search that is long over, so
        // only those online are held to this.
        if (client.isOnline && client.showsSearch()) expect(places).toBe(1);
      }
      // Stakes are out of the purses while a match runs. With betCents at 200 and four seats, 800
      // cents are counted here until the stage is "over".
      const staked = [...matches]
        .filter(({ stage }) => stage !== 'over')
        .reduce((sum, { rules, seats }) => sum + rules.betCents * seats.length, 0);
      expect(held() + staked).toBe(allMoney);
    };

    for (let step = 0; step < 500; step += 1) {
      const client = oneOf(clients);
      // Someone online presses a button in about four of five steps. Someone offline can only be
      // drawn for the other list, which also brings them back.
      oneOf(client.isOnline && random() < 0.8 ? byPlayer : byItself)(client);
      check();
    }
    // Without enough matches the checks above would pass while proving little.
    expect(matches.size).toBeGreaterThan(3);

    clock.advance(HOUR_MS);
    check();
    expect(held()).toBe(allMoney);
    expect(clients.filter((client) => client.proposal() ?? client.match() ?? queue.find(client.id))).toEqual(
      [],
    );
    expect(clock.waiting()).toBe(0);
  },
);
