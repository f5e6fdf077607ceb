/*
 * Lets players agree to end a match early, over sockets to one backend that is started before all
 * tests, and checks what each side is told and paid. The usual path is a quote, a proposal that
 * carries the quote's id, then an answer that carries the offer's id. Incoming events are gathered
 * per connection, and the tests poll that record, because news arrives at no fixed moment. The
 * backend and the list of sockets are shared; players and matches are made anew in each test.
 */
import type { Socket } from 'socket.io-client';
import type { AgreementQuote, AgreementView } from '../../src/table/session/agreement/agreement';
import type { GameMode } from '../../src/utils/gameModes';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { connectedSocket } from '../testing/connectPlayer';
import { signedInPlayer, type SignedInPlayer } from '../testing/signedInPlayer';
import { until } from '../testing/until';

/**
 * One shape serves the replies to all agreement events, so which fields matter depends on what was
 * asked: `quote` after a quote, `view` and `canPropose` after a sync.
 */
interface Reply {
  ok: boolean;
  code?: string;
  view: AgreementView;
  quote: AgreementQuote;
  canPropose: boolean;
}

let backend: Backend;
const sockets: Socket[] = [];

beforeAll(async () => {
  backend = await startBackend({ port: 0, pauses: 0 });
});
afterAll(async () => {
  sockets.forEach((socket) => socket.disconnect());
  await backend.close();
});

/**
 * Opens one connection and records what it hears. The record belongs to the connection, not to the
 * player: who comes back through a second call starts with an empty one.
 */
async function comeToTable(player: SignedInPlayer) {
  const { id, accessToken } = player;
  const heard: [string, Record<string, unknown>][] = [];
  // The listener is attached in this callback, before the connected socket is handed back, so that
  // news sent right on arrival is recorded too.
  const socket = await connectedSocket(backend, accessToken, (early) => {
    early.onAny((event: string, payload) => heard.push([event, payload]));
  });
  sockets.push(socket);
  // Cut off on its way from polling to websocket, a transport keeps the process for half a minute.
  await until(() => socket.io.engine.transport.name === 'websocket');
  // Filters the record anew at each call, so a polling `until` sees what has come in since.
  const of = (event: string) => heard.filter(([name]) => name === event).map(([, payload]) => payload);
  // Without an acknowledgement within two seconds the promise rejects, and the test fails here
  // instead of hanging.
  const ask = (event: string, payload: object): Promise<Reply> =>
    socket.timeout(2000).emitWithAck(`agreement:${event}`, payload) as Promise<Reply>;
  const cents = async () => {
    const { body } = await callApi(backend, '/auth/me', { token: accessToken });
    // Rounded because decimal amounts are not exact in binary: 1.1 * 100 gives 110.00000000000001,
    // which would fail a comparison with 110.
    return Math.round((body.wallet as { real_balance: number }).real_balance * 100);
  };
  return { id, socket, of, ask, cents };
}

type Seated = Awaited<ReturnType<typeof comeToTable>>;

/**
 * Each player starts with 1000 cents and stakes 500. The score is set by hand before anyone joins,
 * so that the shares differ and a mix-up of the two sides shows.
 */
async function openMatch(mode: GameMode = 'INDIVIDUAL_1V1') {
  const newPlayer = () => signedInPlayer(backend, { realCents: 1000 });
  const players = [await newPlayer(), await newPlayer()];
  const [ana, bia] = await Promise.all(players.map(comeToTable));
  const match = backend.service.matches.start({ mode, betAmount: 5, players: [ana.id, bia.id] });
  const gameId = match.id;
  match.scores[2] = 3;
  for (const { socket } of [ana, bia]) socket.emit('game:join', { gameId });
  // A match with a stake begins only when both have joined; a quote asked earlier would not meet a
  // running match.
  await until(() => match.stage === 'playing');
  const propose = async ({ ask }: Seated) => {
    const { quote } = await ask('quote', { gameId });
    return ask('propose', { gameId, quoteId: quote.quoteId });
  };
  // Signs the second player in on a new connection with the same account, as an app does after
  // losing its line.
  return { ana, bia, gameId, match, propose, comeBack: () => comeToTable(players[1]) };
}

/** The shares for 0 to 3 points, once, and told as they were paid. */
async function expectOneEnd(ana: Seated, bia: Seated): Promise<void> {
  // The shares add up to 900 of the 1000 cents staked; bia, whose team has the 3 points, gets
  // twice what ana gets.
  const shares = { [ana.id]: 300, [bia.id]: 600 };
  for (const player of [ana, bia]) {
    await until(() => player.of('game:ended').length > 0);
    // An array matches only at equal length, so a second `game:ended` heard by now fails here as
    // well.
    expect(player.of('game:ended')).toMatchObject([
      { status: 'FINISHED', endReason: 'MUTUAL_AGREEMENT', agreementNets: shares, winnerTeam: null },
    ]);
    // 500 is what the stake left of 1000: ana ends with 800, bia with 1100. A share paid twice
    // would show.
    expect(await player.cents()).toBe(500 + shares[player.id]);
  }
}

test.each(['INDIVIDUAL_1V1', 'DOUBLES_SOLO'] as const)(
  'in %s both receive what the quote, the offer and the result say',
  async (mode) => {
    const { ana, bia, gameId } = await openMatch(mode);
    const { quote } = await ana.ask('quote', { gameId });
    expect(quote).toMatchObject({ gameId, paid: true, youNetCents: 300, opponentNetCents: 600 });
    await ana.ask('propose', { gameId, quoteId: quote.quoteId });
    await until(() => bia.of('agreement:offer').length > 0);
    // The same offer is told from the reader's side: the 300 and 600 of ana's quote change places
    // for bia.
    const [{ offerId, ...offer }] = bia.of('agreement:offer');
    expect(offer).toMatchObject({ role: 'recipient', youNetCents: 600, opponentNetCents: 300 });
    expect(await bia.ask('accept', { gameId, offerId })).toMatchObject({
      ok: true,
      view: { status: 'ACCEPTED' },
    });
    await expectOneEnd(ana, bia);

    // For who has missed it.
    ana.socket.emit('game:join', { gameId });
    await until(() => ana.of('game:ended').length === 2);
    expect(ana.of('game:ended')[1]).toEqual(ana.of('game:ended')[0]);
  },
);

test('two proposals that cross are an agreement', async () => {
  const { ana, bia, propose } = await openMatch();
  // Either proposal may reach the server first. The earlier one stays pending and the later one
  // counts as acceptance, hence the sorted statuses.
  const replies = await Promise.all([propose(ana), propose(bia)]);
  expect(replies.map(({ ok }) => ok)).toEqual([true, true]);
  expect(replies.map(({ view }) => view.status).sort()).toEqual(['ACCEPTED', 'PENDING']);
  await expectOneEnd(ana, bia);
});

test('over lines that say everything twice, a match is proposed, ended and paid once', async () => {
  const { ana, bia, gameId, propose } = await openMatch();
  [ana, bia].forEach(({ id }) => backend.service.line(id).double(true));
  const { offerId } = (await propose(ana)).view;
  // Two accepts on a doubled line: a repetition has to be answered like the first one, not refused
  // because the match is over.
  const replies = await Promise.all([1, 2].map(() => bia.ask('accept', { gameId, offerId })));
  expect(replies.map(({ ok }) => ok)).toEqual([true, true]);
  [ana, bia].forEach(({ id }) => backend.service.line(id).double(false));
  // Copies of the same result are equal as JSON and fall together in the set, so size 1 means that
  // one end was told, however often.
  const ended = (player: Seated) => new Set(player.of('game:ended').map((result) => JSON.stringify(result)));
  await until(() => ana.of('game:ended').length === 2);
  expect([ended(ana).size, ended(bia).size]).toEqual([1, 1]);
  expect([await ana.cents(), await bia.cents()]).toEqual([800, 1100]);
});

test('a match that has been left is not ended again by an agreement', async () => {
  const { ana, bia, gameId, propose } = await openMatch();
  const { offerId } = (await propose(ana)).view;
  ana.socket.emit('game:leave', { gameId });
  await until(() => bia.of('game:ended').length > 0);
  expect(await bia.ask('accept', { gameId, offerId })).toMatchObject({ ok: false });
  expect(bia.of('game:ended')).toMatchObject([{ endReason: 'PLAYER_LEFT', winnerId: bia.id }]);
  // Ana has lost her stake of 500; bia has her remaining 500 and the whole prize of 900. An
  // accepted offer would have given 800 and 1100.
  expect([await ana.cents(), await bia.cents()]).toEqual([500, 1400]);
});

test('who was cut off finds the offer, and may repeat an answer that got lost', async () => {
  const { ana, bia, gameId, match, propose, comeBack } = await openMatch();
  // Waits until the client itself has noticed the cut; the server's side alone would not show that
  // the player is gone.
  const cutOff = async (player: Seated) => {
    backend.service.line(player.id).cut(60_000);
    await until(() => !player.socket.connected);
  };
  await cutOff(bia);
  await propose(ana);
  backend.service.line(bia.id).cut(0);
  const back = await comeBack();
  const { view, canPropose } = await back.ask('sync', { gameId });
  expect([view.status, view.role, canPropose]).toEqual(['PENDING', 'recipient', false]);

  const { offerId } = view;
  // Sent without asking for a reply: the server's own state tells when the accept has worked, and
  // the cut that follows stands for the lost answer.
  back.socket.emit('agreement:accept', { gameId, offerId });
  await until(() => match.stage === 'over');
  await cutOff(back);
  backend.service.line(bia.id).cut(0);
  const again = await comeBack();
  expect(await again.ask('accept', { gameId, offerId })).toMatchObject({
    ok: true,
    view: { status: 'ACCEPTED' },
  });
  // This connection is newer than the end of the match, so it hears the result only by joining
  // again.
  again.socket.emit('game:join', { gameId });
  await expectOneEnd(ana, again);
});

test.each([
  [0, 'ACCEPTED'],
  [2, 'DECLINED'],
])('a house player who is %d points ahead answers %s', async (lead, answer) => {
  const player = await signedInPlayer(backend);
  const ana = await comeToTable(player);
  const match = backend.service.matches.start({
    mode: 'INDIVIDUAL_1V1',
    targetScore: 99,
    players: [ana.id],
    fill: 'house',
  });
  const gameId = match.id;
  // Teams are numbered 1 and 2, so 3 minus ana's team is the other one: the lead goes to the house
  // player.
  match.scores[3 - match.teamOf(ana.id)] = lead;
  const { quote } = await ana.ask('quote', { gameId });
  expect(quote).toMatchObject({ paid: false, youNetCents: 0 });
  await ana.ask('propose', { gameId, quoteId: quote.quoteId });
  // The two answers show in different places: an acceptance in the shares kept by the match, a
  // refusal in another `agreement:offer` with a new status.
  if (answer === 'ACCEPTED') await until(() => match.agreedShares !== null);
  else await until(() => ana.of('agreement:offer').some(({ status }) => status === 'DECLINED'));
  expect(match.stage === 'over').toBe(answer === 'ACCEPTED');
  ana.socket.emit('game:leave', { gameId });
});
