import { AttemptLimit } from '../accounts/attemptLimit';
import type { Socket } from 'socket.io-client';
import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { connectedSocket } from '../testing/connectPlayer';
import { manualClock } from '../testing/manualClock';
import { signedInPlayer, type SignedInPlayer } from '../testing/signedInPlayer';
import { until } from '../testing/until';

interface Challenge {
  id: string;
  status: string;
  remainingMs: number;
}

interface Lists {
  incoming: Challenge[];
  outgoing: Challenge | null;
}

const FREE = { mode: 'INDIVIDUAL_1V1', betAmount: 0 };

const clock = manualClock();
let backend: Backend;
let ana: SignedInPlayer;
let bia: SignedInPlayer;
const sockets: Socket[] = [];

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterAll(() => backend.close());
beforeEach(async () => {
  ana = await signedInPlayer(backend);
  bia = await signedInPlayer(backend, { name: 'Bia S.' });
});
afterEach(() => sockets.splice(0).forEach((socket) => socket.disconnect()));

const call = (player: SignedInPlayer, path: string, body?: object, method = body ? 'POST' : 'GET') =>
  callApi(backend, `/social${path}`, { token: player.accessToken, body, method });

const challenge = (player: SignedInPlayer, toId: string, more: object = {}) =>
  call(player, '/challenges', { toId, ...FREE, ...more });

const lists = async (player: SignedInPlayer) => (await call(player, '/challenges')).body as unknown as Lists;

const answer = async (player: SignedInPlayer, how: string, body: object = {}) =>
  call(player, `/challenges/${(await lists(player)).incoming[0]?.id ?? 'none'}/${how}`, body);

const statusOf = async (player: SignedInPlayer) => (await lists(player)).outgoing?.status;

async function listen(player: SignedInPlayer) {
  const news: [string, { gameId?: string; socialChallenge?: boolean }][] = [];
  const socket = await connectedSocket(backend, player.accessToken, (opening) =>
    opening.onAny((...heard: (typeof news)[number]) => news.push(heard)),
  );
  sockets.push(socket);
  const heard = async (event: string) => {
    await until(() => news.some(([name]) => name === event));
    return news.find(([name]) => name === event)![1];
  };
  return { socket, heard };
}

test('a challenge leads two players to a match that both confirm', async () => {
  const players = [await listen(ana), await listen(bia)];
  await challenge(ana, bia.id);
  // The answer was lost.
  expect((await challenge(ana, bia.id)).status).toBe(200);
  await players[1].heard('social:challenge:changed');
  const { incoming } = await lists(bia);
  expect(incoming).toEqual([
    expect.objectContaining({
      from: expect.objectContaining({ id: ana.id, name: 'Ana' }),
      ...FREE,
      status: 'PENDING',
      remainingMs: settings.chatChallenges.lifeMs,
    }),
  ]);
  expect((await call(ana, `/challenges/${incoming[0].id}/accept`, {})).status).toBe(404);

  for (let times = 0; times < 2; times += 1)
    expect((await call(bia, `/challenges/${incoming[0].id}/accept`, {})).status).toBe(200);
  expect(await statusOf(ana)).toBe('ACCEPTED');
  for (const { socket, heard } of players) {
    const { gameId, socialChallenge } = await heard('match:proposed');
    expect(socialChallenge).toBe(true);
    socket.emit('match:accept', { gameId });
  }
  await Promise.all(players.map(({ heard }) => heard('game:found')));
  expect(await lists(ana)).toMatchObject({ outgoing: { status: 'STARTED' } });
  expect(await lists(bia)).toEqual({ incoming: [], outgoing: null });
});

test('a house player takes it up within seconds, unless the house is away', async () => {
  const { heard } = await listen(ana);
  const jorge = backend.service.social.chat
    .page(ana.id)
    .messages.find(({ author }) => author?.name === 'Jorge')!;
  backend.service.queue.sendHouse(false);
  await challenge(ana, jorge.author!.id);
  clock.advance(settings.chatChallenges.lifeMs);
  expect(await statusOf(ana)).toBe('EXPIRED');
  backend.service.queue.sendHouse(true);
  await challenge(ana, jorge.author!.id);
  clock.advance(5000);
  await heard('match:proposed');
  expect(await statusOf(ana)).toBe('ACCEPTED');
});

test.each<[string, (ownId: string) => object, string]>([
  ['oneself', (toId) => ({ toId }), 'PLAYER_UNKNOWN'],
  ['nobody', () => ({ toId: 'nobody' }), 'PLAYER_UNKNOWN'],
  ['for money without a verified identity', () => ({ betAmount: 5 }), 'KYC_REQUIRED'],
  ['for a stake that is not offered', () => ({ betAmount: 3 }), 'INVALID_REQUEST'],
  ['to a table for four', () => ({ mode: 'FFA_4P' }), 'INVALID_REQUEST'],
])('nobody challenges %s', async (_, wish, code) => {
  const reply = await challenge(ana, bia.id, wish(ana.id));
  expect(reply.body).toMatchObject({ code, error: expect.any(String) });
  expect((await lists(bia)).incoming).toEqual([]);
});

test('whoever searches for a match leaves the queue first, and every device hears of it, should the answer get lost', async () => {
  const { socket, heard } = await listen(ana);
  socket.emit('queue:join', { ...FREE, background: false });
  await heard('queue:joined');
  expect((await challenge(ana, bia.id)).body.code).toBe('QUEUE_ACTIVE');
  const queue = async () => (await callApi(backend, '/game/queue/me', { token: ana.accessToken })).body.queue;
  expect(await queue()).not.toBeNull();
  jest.spyOn(AttemptLimit.prototype, 'take').mockReturnValueOnce(false);
  expect((await challenge(ana, bia.id, { leaveQueue: true })).body.code).toBe('CHALLENGE_RATE_LIMIT');
  expect(await queue()).not.toBeNull();
  expect((await challenge(ana, bia.id, { leaveQueue: true })).status).toBe(200);
  await heard('queue:sync');
  expect(await queue()).toBeNull();
});

test('a challenge ends by a no, by a block, or when nobody wants any', async () => {
  await challenge(ana, bia.id);
  expect((await challenge(ana, bia.id, { mode: 'DOUBLES_SOLO' })).body.code).toBe('CHALLENGE_OPEN');
  const { id } = (await lists(bia)).incoming[0];
  for (let times = 0; times < 2; times += 1)
    expect((await call(bia, `/challenges/${id}/decline`, {})).status).toBe(200);
  expect(await statusOf(ana)).toBe('DECLINED');
  expect((await call(bia, `/challenges/${id}/accept`, {})).status).toBe(404);

  await challenge(ana, bia.id);
  await call(bia, '/challenges/preferences', { receiving: false }, 'PUT');
  expect(await statusOf(ana)).toBe('DECLINED');
  const refused = await challenge(ana, bia.id);
  expect(refused.body.code).toBe('NOT_RECEIVING');
  await call(bia, '/challenges/preferences', { receiving: true }, 'PUT');

  await challenge(ana, bia.id);
  await call(bia, `/blocks/${ana.id}`, undefined, 'PUT');
  expect((await lists(bia)).incoming).toEqual([]);
  expect(await statusOf(ana)).toBe('DECLINED');
  // In the same words: nobody learns who has blocked them.
  expect((await challenge(ana, bia.id)).body).toEqual(refused.body);
  expect((await challenge(bia, ana.id)).body.code).toBe('PLAYER_UNKNOWN');
});

test('who takes back every challenge opens few dialogs before another player', async () => {
  const { limit } = settings.chatChallenges.takenBack;
  for (let time = 0; time < limit; time += 1) {
    await challenge(ana, bia.id);
    const { outgoing } = await lists(ana);
    await call(ana, `/challenges/${outgoing!.id}/cancel`, {});
  }
  expect((await challenge(ana, bia.id)).body.code).toBe('CHALLENGE_RATE_LIMIT');
  expect((await challenge(bia, ana.id)).status).toBe(200);
});

test('whoever was refused leaves the player in peace for a while, who may ask at once', async () => {
  await challenge(ana, bia.id);
  await answer(bia, 'decline');
  expect((await challenge(ana, bia.id)).body.error).toBe('Esta pessoa não está recebendo desafios agora.');
  expect((await challenge(bia, ana.id)).status).toBe(200);
  clock.advance(settings.chatChallenges.afterRefusal.windowMs);
  expect((await challenge(ana, bia.id)).status).toBe(200);
});

test('whoever has gone to another table in the meantime is not waited for', async () => {
  await challenge(ana, bia.id);
  const { id } = (await lists(bia)).incoming[0];
  backend.service.matches.start({ ...FREE, mode: 'INDIVIDUAL_1V1', players: [ana.id], fill: 'house' });
  expect((await call(bia, `/challenges/${id}/accept`, {})).body.code).toBe('CHALLENGE_GONE');
  expect(await statusOf(ana)).toBe('CANCELLED');
  expect((await lists(bia)).incoming).toEqual([]);
});
