/*
 * Plays whole matches over sockets and checks what each connection hears against the match object
 * inside the backend. Time is a manual clock shared by all tests: turns, waits and cuts move on
 * only when a test advances it, while network traffic still takes real time and is awaited by
 * polling. A ping often follows an event that has no reply of its own; its answer shows that the
 * server has dealt with what was sent before on that socket.
 */
import type { Socket } from 'socket.io-client';
import type { Match } from '../match/match';
import { legalPlays, mayDraw } from '../match/round';
import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { connectedSocket } from '../testing/connectPlayer';
import { manualClock } from '../testing/manualClock';
import { signedInPlayer, type SignedInPlayer } from '../testing/signedInPlayer';
import { until } from '../testing/until';

type Heard = Record<string, unknown>;

const clock = manualClock();
let backend: Backend;
const sockets: Socket[] = [];

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock, pauses: 0 });
});
afterAll(async () => {
  sockets.forEach((socket) => socket.disconnect());
  await backend.close();
});

/**
 * Each call makes a separate connection with its own record, so one player can sit at the table
 * twice, or return with an empty record.
 */
async function comeToTable(player: SignedInPlayer) {
  const heard: [string, Heard][] = [];
  const socket = await connectedSocket(backend, player.accessToken, (early) => {
    early.onAny((event: string, payload: Heard) => heard.push([event, payload]));
  });
  sockets.push(socket);
  const of = (event: string) => heard.filter(([name]) => name === event).map(([, payload]) => payload);
  const ask = (event: string, payload: object): Promise<Heard> =>
    socket.timeout(2000).emitWithAck(event, payload) as Promise<Heard>;
  // Cut off on its way from polling to websocket, a transport keeps the process for half a minute.
  await until(() => socket.io.engine.transport.name === 'websocket');
  // The answer shows that the server's handlers are attached, so events emitted from here on find
  // somebody listening.
  await ask('conn:ping', {});
  return { socket, of, ask };
}

const twoPlayers = () =>
  Promise.all([signedInPlayer(backend, { realCents: 1000 }), signedInPlayer(backend, { realCents: 1000 })]);

/**
 * Builds a move from the first legal play and the match's present round and turn. It has to be
 * built right before sending, since the turn count is outdated after the next move.
 */
const firstMove = ({ id, round, roundNumber }: Match) => ({
  ...legalPlays(round)[0],
  gameId: id,
  clientMoveId: 'first',
  roundNumber,
  turnCount: round.turnCount,
});

test('shows the table to who joins it, and once more in full to who asks', async () => {
  const [ana, bia] = await twoPlayers();
  const [first, second] = [await comeToTable(ana), await comeToTable(ana)];
  const match = backend.service.matches.start({ mode: 'INDIVIDUAL_1V1', players: [ana.id, bia.id] });
  const gameId = match.id;
  // The sequence number equals the count of states sent so far, so the second connection has
  // caught up once it holds that many.
  await until(() => second.of('game:state').length === match.seq);
  first.socket.emit('game:join', { gameId });
  expect(await first.ask('game:sync_request', { gameId })).toEqual({ ok: true });
  // Skips the states sent to everybody. What is left are the replies to the join and to the sync
  // request, and neither raises the sequence number.
  const [joined, synced] = first.of('game:state').slice(match.seq);
  expect(joined).toMatchObject({ gameId, seq: match.seq });
  expect(synced).toEqual({ ...joined, fullSync: true });
  // The other connection of the same player got nothing more: a join and a sync are answered only
  // where they were asked.
  expect(second.of('game:state')).toHaveLength(match.seq);
});

test('tells why there is no table', async () => {
  const [ana, bia] = await twoPlayers();
  const stranger = await signedInPlayer(backend);
  const { id: gameId } = backend.service.matches.start({
    mode: 'FFA_4P',
    players: [ana.id, bia.id],
    fill: 'house',
  });
  const [anaHere, strangerHere] = [await comeToTable(ana), await comeToTable(stranger)];

  strangerHere.socket.emit('game:leave', { gameId });
  strangerHere.socket.emit('game:join', { gameId });
  await until(() => strangerHere.of('game:error').length === 1);
  expect(strangerHere.of('game:error')).toEqual([{ gameId, message: 'Game not found' }]);
  expect(await strangerHere.ask('game:move', { gameId })).toEqual({ ok: false, code: 'GAME_NOT_ACTIVE' });

  anaHere.socket.emit('game:leave', { gameId });
  anaHere.socket.emit('game:join', { gameId });
  await until(() => anaHere.of('game:error').length === 2);
  expect(anaHere.of('game:error')[1]).toMatchObject({ code: 'FFA_FORFEITED' });
  // The match was left by ana, so it no longer counts as her active game.
  expect((await callApi(backend, '/game/active', { token: ana.accessToken })).body).toEqual({ game: null });
});

test('over a line that says everything twice, a move is played and a tile drawn once', async () => {
  const [ana, bia] = await twoPlayers();
  const match = backend.service.matches.start({
    mode: 'INDIVIDUAL_1V1',
    players: [ana.id, bia.id],
    allowPieceDraw: true,
    targetScore: 99,
  });
  const gameId = match.id;
  const here = new Map([
    [ana.id, await comeToTable(ana)],
    [bia.id, await comeToTable(bia)],
  ]);
  backend.service.line(ana.id).double(true);
  backend.service.line(bia.id).double(true);
  // Looked up at each call, because the turn passes on: after a move the same expression gives the
  // other player.
  const onTurn = () => here.get(match.seats[match.round.turn].id);

  expect(await onTurn()?.ask('game:move', firstMove(match))).toEqual({ ok: true });
  await onTurn()?.ask('conn:ping', {});
  // The move was delivered twice; a second tile on the board would mean that the copy was played
  // as well.
  expect(match.round.board).toHaveLength(1);

  // Plays on until somebody may draw. Between rounds there is no move to make, and advancing by 0
  // lets what is already due happen. The target of 99 points leaves room for several rounds, and
  // the numbered id keeps each move distinct from the ones before.
  for (let turn = 1; match.stage !== 'playing' || !mayDraw(match.round); turn += 1) {
    const move = { ...firstMove(match), clientMoveId: `move ${turn}` };
    if (match.stage === 'playing') await onTurn()?.ask('game:move', move);
    else clock.advance(0);
  }
  const left = match.round.boneyard.length;
  // Nothing is awaited between this draw and the ping, so both go out on the same socket, and the
  // ping's answer comes after the draw.
  onTurn()?.socket.emit('game:draw', { gameId });
  await onTurn()?.ask('conn:ping', {});
  expect(match.round.boneyard).toHaveLength(left - 1);
});

test('who loses the line is missed, and welcome again', async () => {
  const [ana, bia] = await twoPlayers();
  const { id: gameId } = backend.service.matches.start({ mode: 'INDIVIDUAL_1V1', players: [ana.id, bia.id] });
  const [anaHere, biaHere] = [await comeToTable(ana), await comeToTable(bia)];
  // The cut has to come after the arrivals were noticed, or the news of the loss could not be told
  // apart from a player who was not there yet.
  await until(() => anaHere.of('game:player_reconnected').length > 0);

  backend.service.line(bia.id).cut(10_000);
  await until(() => !biaHere.socket.connected);
  await until(() => anaHere.of('game:player_disconnected').some(({ userId }) => userId === bia.id));
  // Brings the clock to the end of the 10,000 of the cut, so that the line carries the new
  // connection.
  clock.advance(10_000);
  const back = await comeToTable(bia);
  back.socket.emit('game:join', { gameId });
  await until(() => back.of('game:state').length > 0);
  // An empty list turns into an empty text, whereas a missing field gives undefined and keeps the
  // wait going. Only the latest state counts.
  await until(() => anaHere.of('game:state').at(-1)?.disconnectedUserIds?.toString() === '');
});

test('money has moved when the end is told, and the table is gone', async () => {
  const [ana, bia] = await twoPlayers();
  const { id: gameId } = backend.service.matches.start({
    mode: 'INDIVIDUAL_1V1',
    betAmount: 5,
    players: [ana.id, bia.id],
  });
  const [anaHere, biaHere] = [await comeToTable(ana), await comeToTable(bia)];
  for (const { socket } of [anaHere, biaHere]) socket.emit('game:join', { gameId });
  await until(() => biaHere.of('game:state').length > 0);
  anaHere.socket.emit('game:leave', { gameId });
  await until(() => biaHere.of('game:ended').length === 1);
  // Asked for as soon as the end is heard, without further waiting, so the payment has to come
  // before the news. Of 10, the stake left 5, and the prize of 9 makes 14.
  const { body } = await callApi(backend, '/auth/me', { token: bia.accessToken });
  expect(body.wallet).toMatchObject({ real_balance: 14 });
  expect(biaHere.of('game:ended')[0]).toMatchObject({
    gameId,
    status: 'ABANDONED',
    endReason: 'PLAYER_LEFT',
    betAmount: 5,
    prizePerWinner: 9,
    winnerId: bia.id,
  });

  biaHere.socket.emit('game:join', { gameId });
  await until(() => biaHere.of('game:error').length === 1);
  // Who played in the match hears that it is no longer active; a stranger is told that it was not
  // found.
  expect(biaHere.of('game:error')).toEqual([{ gameId, message: 'Game not active' }]);
  // For who has missed it.
  const [first, again] = biaHere.of('game:ended');
  // Read without another wait: the repeated result has to be there by the time the error is, or
  // `again` is undefined and the comparison fails.
  expect(again).toEqual(first);
});

describe('a paid table', () => {
  const openPaidTable = async () => {
    const [ana, bia] = await twoPlayers();
    const wanted = { mode: 'INDIVIDUAL_1V1', betAmount: 5, players: [ana.id, bia.id] } as const;
    const match = backend.service.matches.start(wanted);
    const gameId = match.id;
    const enter = async (player: SignedInPlayer) => {
      const here = await comeToTable(player);
      here.socket.emit('game:join', { gameId });
      await here.ask('conn:ping', {});
      return here;
    };
    const balance = async ({ accessToken }: SignedInPlayer) => {
      const { body } = await callApi(backend, '/auth/me', { token: accessToken });
      return (body.wallet as Heard).real_balance;
    };
    // The clock stands still between the start of the match and this line, so the deadline can be
    // compared exactly.
    const deadlineAt = new Date(clock.now() + settings.entryWaitMs).toISOString();
    return { ana, bia, gameId, match, enter, balance, waiting: { gameId, deadlineAt } };
  };

  test('begins for both when the second one is there, whoever lost the line meanwhile', async () => {
    const { ana, bia, match, enter, waiting } = await openPaidTable();
    const anaHere = await enter(ana);
    expect(anaHere.of('game:waiting_for_players')).toEqual([waiting]);
    backend.service.line(ana.id).cut(5000);
    await until(() => !anaHere.socket.connected);

    const biaHere = await enter(bia);
    // The same deadline as for ana: a later arrival does not prolong the wait.
    expect(biaHere.of('game:waiting_for_players')).toEqual([waiting]);
    // One millisecond before the deadline the table still waits, because bia is there but ana is
    // not. The step also has to outlast ana's cut of 5000, or she could not come back.
    clock.advance(settings.entryWaitMs - 1);
    expect([...anaHere.of('game:state'), ...biaHere.of('game:state')]).toEqual([]);
    const anaBack = await enter(ana);
    await until(() => biaHere.of('game:state').length > 0 && anaBack.of('game:state').length > 0);

    // The turn is counted from the moment both are present. Had it run during the wait as well, it
    // would be over by now.
    clock.advance(settings.turnMs - 1);
    expect(match.turnClock.phase).toBe('turn');
    expect(match.stage).toBe('playing');
  });

  test('to which one does not come is called off: all have their entry back, once', async () => {
    const { ana, bia, gameId, enter, balance } = await openPaidTable();
    const anaHere = await enter(ana);
    // The entry is taken when the match is started, before anybody has played: 10 less 5.
    expect(await balance(ana)).toBe(5);
    clock.advance(settings.entryWaitMs);
    await until(() => anaHere.of('match:cancelled').length === 1);
    const cancelled = { gameId, reason: 'entry_no_show', refunded: true };
    expect(anaHere.of('match:cancelled')).toEqual([cancelled]);

    // Bia was not connected when the table was called off, and learns of it by joining late.
    const late = await enter(bia);
    expect(late.of('match:cancelled')).toEqual([cancelled]);
    late.socket.emit('game:leave', { gameId });
    await late.ask('conn:ping', {});
    // The late leave must not bring a second refund, nor cost the entry: both are back at 10, not
    // at 15 or 5.
    expect([await balance(ana), await balance(bia)]).toEqual([10, 10]);
    expect([...anaHere.of('game:ended'), ...late.of('game:state')]).toEqual([]);
    expect((await callApi(backend, '/game/active', { token: ana.accessToken })).body).toEqual({ game: null });
  });
});
