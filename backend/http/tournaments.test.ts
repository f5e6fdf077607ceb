import { exampleCpf } from '../accounts/exampleCpf';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { connectedSocket } from '../testing/connectPlayer';
import { manualClock } from '../testing/manualClock';
import { VERIFIED } from '../testing/openLobby';
import { signedInPlayer } from '../testing/signedInPlayer';
import { until } from '../testing/until';
import type { TournamentPlan } from '../tournaments/plan';

const clock = manualClock();
let backend: Backend;

beforeAll(async () => void (backend = await startBackend({ port: 0, clock, pauses: 0 })));
afterAll(() => backend.close());

const newPlayer = () => signedInPlayer(backend, { ...VERIFIED, realCents: 2000 });

const addCup = (more: Partial<TournamentPlan> = {}) =>
  backend.service.tournaments.add({
    name: 'Copa',
    mode: 'INDIVIDUAL_1V1',
    startsAt: clock.now() + 3_600_000,
    maxPlayers: 8,
    feeCents: 500,
    ...more,
  });

test('who has joined is on the bracket at once, and finds the way back after a restart', async () => {
  const cup = addCup();
  const { id, accessToken: token } = await newPlayer();
  const join = () =>
    callApi(backend, `/game/tournaments/${cup.id}/join`, { token, method: 'POST' }).then(({ body }) => body);
  expect(await join()).toMatchObject({ tournament: { am_enrolled: true, current_players: 1 } });
  // The answer was lost.
  await join();
  const { body: me } = await callApi(backend, '/auth/me', { token });
  expect(me).toMatchObject({ wallet: { real_balance: 15 } });
  const { body: bracket } = await callApi(backend, `/game/tournaments/${cup.id}/bracket`, { token });
  expect(bracket).toMatchObject({
    tournament: { total_rounds: 3, bracket_size: 8, prize_pool: 4.5, prize_pool_accumulated: 5 },
    players: [{ userId: id, final_position: null }],
  });
  const { body: active } = await callApi(backend, '/game/tournaments/my-active', { token });
  expect(active).toEqual({
    enrollment: {
      tournamentId: cup.id,
      tournamentName: 'Copa',
      startsAt: new Date(cup.startsAt).toISOString(),
      entryFee: 5,
    },
  });
  const second = await callApi(backend, `/game/tournaments/${addCup().id}/join`, { token, method: 'POST' });
  expect(second).toMatchObject({
    status: 409,
    body: { code: 'ACTIVE_TOURNAMENT_ENROLLMENT', activeTournament: { id: cup.id, isInPerson: false } },
  });
});

test.each<[code: string, more: () => Partial<TournamentPlan>]>([
  ['TOURNAMENT_REGISTRATION_LOCKED', () => ({ opensAt: clock.now() + 1000 })],
  ['TOURNAMENT_REFERRAL_VIP_REQUIRED', () => ({ activeFriends: 1 })],
  ['TOURNAMENT_VIP_REQUIRED', () => ({ isForVips: true })],
  ['TOURNAMENT_FULL', () => ({ maxPlayers: 0 })],
  ['INSUFFICIENT_BALANCE', () => ({ feeCents: 2001 })],
  ['PARTICIPANT_CPF_INVALID', () => ({ venue: { address: '', checkinAt: 0, mapsUrl: '' } })],
])('%s keeps a player out, and costs nothing', async (code, more) => {
  const { accessToken: token } = await newPlayer();
  const cup = addCup(more());
  const refused = await callApi(backend, `/game/tournaments/${cup.id}/join`, {
    token,
    body: { participantName: 'Ana Lima', participantCpf: '11111111111' },
  });
  expect(refused.body.code).toBe(code);
  expect(cup.entrants.size).toBe(0);
  expect((await callApi(backend, '/auth/me', { token })).body).toMatchObject({
    wallet: { real_balance: 20 },
  });
});

test('a code opens the door as it is written, and cannot be guessed for long', async () => {
  const cup = addCup({ accessCode: 'Praça 7' });
  const join = async (token: string, accessCode: string) =>
    (await callApi(backend, `/game/tournaments/${cup.id}/join`, { token, body: { accessCode } })).body.code;
  const [ana, bia] = await Promise.all([newPlayer(), newPlayer()]);
  expect(await join(ana.accessToken, 'praça 7')).toBe('TOURNAMENT_ACCESS_CODE_INVALID');
  expect(await join(ana.accessToken, 'Praça 7')).toBeUndefined();
  for (let tries = 0; tries < 5; tries += 1) await join(bia.accessToken, 'x');
  expect(await join(bia.accessToken, 'Praça 7')).toBe('TOURNAMENT_ACCESS_CODE_RATE_LIMIT');
});

test('a ticket goes to one person, by mail', async () => {
  const venue = { address: 'Praça da Sé', checkinAt: clock.now(), mapsUrl: 'geo:1,2' };
  const cup = addCup({ venue });
  const [ana, bia, caio] = await Promise.all([newPlayer(), newPlayer(), newPlayer()]);
  const buy = async ({ accessToken: token }: typeof ana, participantCpf: string) => {
    const body = { participantName: 'Ana Lima', participantCpf };
    return (await callApi(backend, `/game/tournaments/${cup.id}/join`, { token, body })).body;
  };
  const cpf = exampleCpf();
  expect(await buy(ana, cpf)).toMatchObject({ emailSent: true });
  expect(await buy(bia, cpf)).toMatchObject({ code: 'CPF_ALREADY_ENROLLED' });
  // It was Caio's all along.
  backend.service.accounts.change(caio.id, { cpf });
  expect(await buy(caio, cpf)).toMatchObject({ emailSent: true });
  expect(await buy(bia, cpf)).toMatchObject({ code: 'CPF_ALREADY_REGISTERED' });
  const { body: own } = await callApi(backend, '/game/tournaments/my-tickets', { token: ana.accessToken });
  const [ticket] = own.tickets as { registrationCode: string }[];
  expect(ticket).toMatchObject({ participantName: 'Ana Lima', tournament: { mapsUrl: 'geo:1,2' } });
  expect(backend.service.inbox.read(ana.email)[0].text).toContain(ticket.registrationCode);

  // The address may be that of somebody who has nothing to do with it.
  const eva = await newPlayer();
  backend.service.accounts.change(eva.id, { emailVerified: false });
  const reply = await buy(eva, exampleCpf());
  expect([reply.emailSent, reply.emailSkippedReason]).toEqual([false, undefined]);
  expect(backend.service.inbox.read(eva.email)).toEqual([]);
});

test('a call is answered once or twice, and who watches sees no hand', async () => {
  const cup = addCup();
  const player = await newPlayer();
  const { accessToken: token } = player;
  await callApi(backend, `/game/tournaments/${cup.id}/join`, { token, method: 'POST' });
  cup.start();
  const { game } = (await callApi(backend, '/game/active', { token })).body as { game: { id: string } };
  expect(game).toMatchObject({ status: 'WAITING', tournamentId: cup.id, round: 1 });
  expect(game).toHaveProperty('acceptDeadlineAt');
  const accept = () =>
    callApi(backend, `/game/${game.id}/tournament-accept`, { token, method: 'POST' }).then((it) => it.body);
  expect([await accept(), await accept()]).toEqual([{ status: 'PLAYING' }, { status: 'PLAYING' }]);

  const { accessToken: watcher } = await newPlayer();
  const path = `/game/tournaments/${cup.id}`;
  const { body: live } = await callApi(backend, `${path}/live`, { token: watcher });
  expect(live.tables).toHaveLength(4);
  const { body: table } = await callApi(backend, `${path}/games/${game.id}/spectate`, { token: watcher });
  expect(table).toMatchObject({ status: 'PLAYING', board: [], seats: [{ handCount: 6 }, { handCount: 6 }] });
  expect(JSON.stringify(table)).not.toMatch(/hands?"/);
  expect((await callApi(backend, `${path}/games/x/spectate`, { token: watcher })).status).toBe(404);
  expect((await callApi(backend, `${path}/my-result`, { token: watcher })).body).toEqual({
    status: 'NOT_ENROLLED',
  });
});

test('who enters the table has answered the call, and sees the match end before the tournament', async () => {
  const cup = addCup();
  const { id, accessToken: token } = await newPlayer();
  await callApi(backend, `/game/tournaments/${cup.id}/join`, { token, method: 'POST' });
  const heard: string[] = [];
  const socket = await connectedSocket(backend, token, (it) =>
    it.onAny((event: string) => void (heard.includes(event) || heard.push(event))),
  );
  cup.start();
  await until(() => heard.includes('tournament:match_ready'));
  const { match } = cup.lastTableOf(id)!;
  socket.emit('game:join', { gameId: match.id });
  await until(() => heard.includes('tournament:match_begin') && heard.includes('game:state'));
  socket.emit('game:leave', { gameId: match.id });
  await until(() => match.stage === 'over');
  clock.advance(0);
  await until(() => heard.includes('tournament:eliminated'));
  expect(heard.indexOf('game:ended')).toBeGreaterThan(0);
  expect(heard.indexOf('game:ended')).toBeLessThan(heard.indexOf('tournament:eliminated'));
  socket.disconnect();
});
