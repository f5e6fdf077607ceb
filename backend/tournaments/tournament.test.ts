import { exampleCpf } from '../accounts/exampleCpf';
import { MINUTE_MS } from '../calendar';
import { historyEntry } from '../records/history';
import { settings } from '../settings';
import { openLobby, VERIFIED } from '../testing/openLobby';
import { playOut } from '../testing/playOut';
import { playTournament } from '../testing/tournamentWorld';
import { myResult } from './myResult';
import type { TournamentPlan } from './plan';

async function openCup(people: number, more: Partial<TournamentPlan> = {}) {
  const lobby = await openLobby(0);
  const { clock, service } = lobby;
  const { accounts, tournaments } = service;
  const cup = tournaments.add({
    name: 'Copa da Praça',
    mode: 'INDIVIDUAL_1V1',
    startsAt: clock.now() + 20 * MINUTE_MS,
    maxPlayers: 8,
    feeCents: 500,
    ...more,
  });
  const join = (id: string) => tournaments.join(accounts.find(id)!, cup, {});
  const players = await Promise.all(Array.from({ length: people }, () => lobby.newPlayer()));
  for (const { id } of players) join(id);
  return { ...lobby, cup, join, players };
}

test.each([true, false])(
  'one person alone plays to the end among house players: wins is %s',
  async (wins) => {
    const { clock, cup, players, service } = await openCup(1, {
      championItem: 'titulo-pe-quente',
      championVipDays: 7,
    });
    const [ana] = players;
    expect(ana.balance()).toBe(500);
    clock.advance(20 * MINUTE_MS);
    expect(cup).toMatchObject({ stage: 'running', totalRounds: 3, entrants: { size: 8 } });
    while (cup.isIn(ana.id)) {
      const game = service.gameOf(ana.id);
      if (game) {
        expect(game).toMatchObject({ status: 'WAITING', tournamentId: cup.id, round: cup.round });
        expect(ana.payloads['tournament:match_ready']).toMatchObject({ gameId: game.id, round: cup.round });
        const match = ana.match()!;
        match.enter(ana.id);
        const [rivalId] = ana.rivals()!;
        match.leave(wins ? rivalId : ana.id);
        expect(ana.payloads['game:ended']).toMatchObject({ gameId: game.id, tournamentId: cup.id });
      }
      clock.advance(MINUTE_MS);
    }
    if (!wins) {
      clock.advance(10 * MINUTE_MS);
      expect(cup.round).toBeGreaterThan(1);
      expect(myResult(cup, ana.id)).toMatchObject({
        eliminated: true,
        champion: false,
        finalPosition: 5,
        match: { endReason: 'TOURNAMENT_WITHDRAW_WO' },
      });
      expect(ana.payloads['tournament:eliminated']).toMatchObject({ finalPosition: 5, totalPlayers: 8 });
      return;
    }
    expect(myResult(cup, ana.id)).toMatchObject({ status: 'FINISHED', champion: true, prizeWon: 36 });
    expect(ana.balance()).toBe(500 + 3600);
    expect(service.tournaments.notices.of(ana.id).map(({ kind }) => kind)).toEqual([
      'TOURNAMENT_PRIZE',
      'TOURNAMENT_COSMETIC_AWARD',
      'TOURNAMENT_VIP_AWARD',
    ]);
    expect(service.vip.periodsOf(ana.id)).toMatchObject([{ source: 'TOURNAMENT_PRIZE', days: 7 }]);
    expect(service.clubCoins.find(ana.id, `tournament:${cup.id}`)).toBeDefined();
    const [played] = service.records.matchesOf(ana.id);
    expect(historyEntry(played, ana.id, () => false)).toMatchObject({
      history_label: 'Copa da Praça',
      is_free: false,
      bet_amount: 5,
      entry_paid: null,
    });
  },
);

test('a prize that has to be played first is called a bonus wherever the champion reads of it', async () => {
  const { clock, cup, players, service } = await openCup(1, { prizeCents: 1000, bonusTimesToPlay: 2 });
  const [ana] = players;
  clock.advance(20 * MINUTE_MS);
  while (cup.isIn(ana.id)) {
    ana.match()?.leave(ana.rivals()![0]);
    clock.advance(MINUTE_MS);
  }
  expect(myResult(cup, ana.id)).toMatchObject({ prizeWon: 10, prizeType: 'BONUS' });
  expect(ana.payloads['tournament:champion']).toMatchObject({ prize: 10, prizeType: 'BONUS' });
  expect(service.tournaments.notices.of(ana.id)[0].message).toContain('10,00 em bônus');
});

test('a winning pair reads that it shares the prize before the app stops listening', async () => {
  const { clock, cup, players } = await openCup(4, { mode: 'DOUBLES_2V2', maxPlayers: 4 });
  clock.advance(20 * MINUTE_MS);
  const [{ match, sides }] = cup.tables;
  for (const id of sides.flat()) match.enter(id);
  match.leave(sides[1][0]);
  clock.advance(1);
  const winner = players.find(({ id }) => sides[0].includes(id))!;
  expect(Object.keys(winner.payloads).filter((event) => /split|champion/.test(event))).toEqual([
    'tournament:prize_split',
    'tournament:champion',
  ]);
});

test('with an event in person its tickets are off, and their owners read so', async () => {
  const { clock, newPlayer, service } = await openLobby(0);
  const { accounts, inbox, tournaments } = service;
  const event = tournaments.add({
    name: 'Encontro na Praça',
    mode: 'INDIVIDUAL_1V1',
    startsAt: clock.now() + 20 * MINUTE_MS,
    maxPlayers: 8,
    feeCents: 500,
    venue: { address: 'Praça', checkinAt: clock.now(), mapsUrl: '' },
  });
  const mailed = await newPlayer({ ...VERIFIED, email: 'ana@jogo.example', emailVerified: true });
  const other = await newPlayer();
  for (const { id } of [mailed, other])
    tournaments.join(accounts.find(id)!, event, {
      participantName: 'Ana Lima',
      participantCpf: exampleCpf(),
    });
  const [{ registrationCode }] = tournaments.tickets.of(mailed.id);
  event.cancel('Chuva');
  for (const { id, balance } of [mailed, other]) {
    expect(tournaments.tickets.of(id)).toEqual([]);
    expect(balance()).toBe(1000);
    expect(tournaments.notices.of(id)).toMatchObject([{ kind: 'TICKET_CANCELLED' }]);
  }
  expect(inbox.read('ana@jogo.example')[0].text).toMatch(
    new RegExp(`Encontro na Praça foi cancelado.*5,00 voltaram.*${registrationCode} não vale mais`),
  );
});

test.each([0, 500])(
  'a match of a tournament with a fee of %d cents brings daily coins: only a paid one',
  async (feeCents) => {
    const { clock, players, service } = await openCup(1, { feeCents });
    clock.advance(20 * MINUTE_MS);
    playOut(players[0].match()!, clock);
    expect(service.records.grantedToday(players[0].id) > 0).toBe(feeCents > 0);
  },
);

test('who is enrolled is called before the start and to the table, and the house hears nothing', async () => {
  const { clock, cup, players, service } = await openCup(1);
  players[0].drop();
  clock.advance(20 * MINUTE_MS);
  const calls = service.inbox.read().filter(({ page }) => page === `/torneio/${cup.id}`);
  expect(calls.map(({ text }) => text.split(':')[0])).toEqual([
    'Sua mesa do torneio está pronta',
    'Seu torneio começa em 2 minutos',
    'Seu torneio começa em 5 minutos',
    'Seu torneio começa em 15 minutos',
  ]);
});

test('the wall announces a champion to whom somebody has lost, and no one of the house alone', async () => {
  const { clock, cup, players, service } = await openCup(2, { mode: 'DOUBLES_2V2', maxPlayers: 4 });
  const cards = () =>
    service.social.wall.page(players[0].id, {}).posts.flatMap((post) => ('card' in post ? [post.card] : []));
  const amongThemselves = service.tournaments.add({ ...cup.plan, feeCents: 0 });
  clock.advance(20 * MINUTE_MS);
  for (const { entrants, tables } of [cup, amongThemselves]) {
    const [{ match, sides }] = tables;
    for (const id of entrants.keys()) match.enter(id);
    for (const id of sides[1]) match.leave(id);
  }
  expect(amongThemselves.stage).toBe('finished');
  const [winners] = cup.tables[0].sides;
  expect(cards()).toEqual([
    expect.objectContaining({
      tournamentId: cup.id,
      champions: expect.arrayContaining(winners.map((userId) => expect.objectContaining({ userId }))),
      prize: 18,
      players: 4,
      rounds: 1,
    }),
  ]);
  // Nobody has played the final to its end.
  expect(cards()[0]).not.toHaveProperty('finalScore');
});

test('with too few the start waits, and in the end everybody has the fee back', async () => {
  const { clock, cup, players, service } = await openCup(2);
  service.queue.sendHouse(false);
  clock.advance(20 * MINUTE_MS);
  expect(players[0].payloads['tournament:extended']).toMatchObject({ missing: 2 });
  clock.advance(settings.tournaments.extensionMs * settings.tournaments.mostExtensions);
  expect(cup.stage).toBe('cancelled');
  expect(players.map((player) => player.balance())).toEqual([1000, 1000]);
  expect(myResult(cup, players[0].id)).toMatchObject({ status: 'CANCELLED', refundAmount: 5 });
  expect(service.tournaments.activeOf(players[0].id)).toBeUndefined();
});

test('who comes to the table goes on, and where nobody comes the lot finds a champion', async () => {
  const { clock, cup, players, service } = await openCup(4);
  service.queue.sendHouse(false);
  clock.advance(20 * MINUTE_MS);
  const [first, second] = cup.tablesOf(1);
  const [come, absent] = first.match.people();
  first.match.enter(come.id);
  clock.advance(settings.tournaments.callMs);
  expect(myResult(cup, come.id)).toMatchObject({ champion: true, match: { endReason: 'NO_SHOW' } });
  expect(myResult(cup, absent.id)).toMatchObject({ eliminated: true, finalPosition: 3 });
  expect(second.match.winnerTeam).toBeNull();

  const other = await openCup(4);
  other.service.queue.sendHouse(false);
  other.clock.advance(20 * MINUTE_MS + settings.tournaments.callMs);
  expect([...other.cup.entrants.values()].filter(({ place }) => place === 1)).toHaveLength(1);
  expect(players).toHaveLength(4);
});

test('a table of four begins without those who have missed the call, and leads none of them there', async () => {
  const { clock, cup, players } = await openCup(4, { mode: 'FFA_4P', maxPlayers: 4 });
  clock.advance(20 * MINUTE_MS);
  const [absent, ...present] = players;
  for (const player of present) player.match()!.enter(player.id);
  clock.advance(settings.tournaments.callMs);
  expect(players.map(({ payloads }) => 'tournament:match_begin' in payloads)).toEqual([
    false,
    true,
    true,
    true,
  ]);
  expect(absent.payloads).toHaveProperty('tournament:wo');
  expect(myResult(cup, absent.id)).toMatchObject({ eliminated: true, match: { endReason: 'NO_SHOW' } });
});

test('who came to the table without the partner is told so, and not to have stayed away', async () => {
  const { clock, cup } = await openCup(4, { mode: 'DOUBLES_2V2', maxPlayers: 4 });
  clock.advance(20 * MINUTE_MS);
  const [{ match, sides }] = cup.tables;
  const [[absent, partner], winners] = sides;
  for (const id of [partner, ...winners]) match.enter(id);
  clock.advance(settings.tournaments.callMs);
  expect([absent, partner, winners[0]].map((id) => myResult(cup, id))).toMatchObject(
    ['NO_SHOW', 'PARTNER_NO_SHOW', 'NO_SHOW'].map((endReason) => ({ match: { endReason } })),
  );
});

test('the lot passes over those who have withdrawn', async () => {
  const { clock, cup, players, service } = await openCup(4, { mode: 'FFA_4P' });
  service.queue.sendHouse(false);
  clock.advance(20 * MINUTE_MS);
  // The one who would have been the first.
  const [[firstId]] = cup.tablesOf(1)[0].sides;
  service.tournaments.withdraw(firstId, cup);
  clock.advance(settings.tournaments.callMs);
  expect(cup.entrants.get(firstId)).toMatchObject({ place: 2, prizeCents: 0 });
  expect(players.filter(({ payloads }) => payloads['tournament:champion'])).toHaveLength(1);
});

test('nobody is left over in a tournament of pairs', async () => {
  const { clock, cup, players, service } = await openCup(5, { mode: 'DOUBLES_2V2' });
  service.queue.sendHouse(false);
  clock.advance(20 * MINUTE_MS);
  const last = players[4];
  expect(cup.entrants.size).toBe(4);
  expect(last.payloads['tournament:unseated']).toMatchObject({ refundAmount: 5 });
  expect(myResult(cup, last.id)).toMatchObject({ unseated: true, refundAmount: 5 });
  expect(last.balance()).toBe(1000);
  const [{ match, sides }] = cup.tablesOf(1);
  for (const [one, partner] of sides) expect(match.teamOf(one)).toBe(match.teamOf(partner));
});

test('a withdrawal before the start brings the fee back, and later it makes the opponent win', async () => {
  const { clock, cup, join, players, service } = await openCup(4);
  const { tournaments } = service;
  service.queue.sendHouse(false);
  const [ana] = players;
  tournaments.withdraw(ana.id, cup);
  // The answer was lost.
  tournaments.leave(ana.id, cup);
  expect(ana.balance()).toBe(1000);
  join(ana.id);
  clock.advance(20 * MINUTE_MS);
  expect(() => tournaments.leave(ana.id, cup)).toThrow(/sem reembolso/);
  const { sides } = cup.lastTableOf(ana.id)!;
  tournaments.withdraw(ana.id, cup);
  tournaments.withdraw(ana.id, cup);
  const rivalId = sides.flat().find((id) => id !== ana.id)!;
  expect(cup.isThrough(rivalId)).toBe(true);
  expect(ana.balance()).toBe(500);
  expect(tournaments.activeOf(ana.id)).toBeUndefined();
});

test('a banned player is out, and the others play on', async () => {
  const { clock, cup, players, service } = await openCup(4);
  service.queue.sendHouse(false);
  clock.advance(20 * MINUTE_MS);
  service.accounts.change(players[0].id, { status: 'BANNED' });
  expect(cup.isIn(players[0].id)).toBe(false);
  expect(cup.stage).toBe('running');
});

test.each([2, 5, 6, 12, 32, 349])('whatever people do, tournament %i ends as it should', async (seed) => {
  expect((await playTournament(seed)).faults).toEqual([]);
});
