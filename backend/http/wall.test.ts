import type { Socket } from 'socket.io-client';
import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { connectedSocket } from '../testing/connectPlayer';
import { manualClock } from '../testing/manualClock';
import { signedInPlayer, signIn, type SignedInPlayer } from '../testing/signedInPlayer';
import { until } from '../testing/until';

interface Post {
  id: string;
  text: string;
  pinned: boolean;
  liked: boolean;
  likes: number;
  replies: number;
  poll?: { options: { id: string; votes: number | null }[]; myVote: string | null; closed: boolean };
}

interface Page {
  posts: Post[];
  hasMore: boolean;
  nextBefore: string;
  cycle: string;
  cycleEnd: string;
  anchored?: boolean;
}

interface Reply {
  id: string;
  text: string;
  replyTo?: object;
}

const { postsPerDay, wallPage, repliesPage, pollLifeMs } = settings.social;

const clock = manualClock(Date.parse('2026-03-02T12:00:00Z'));
let backend: Backend;
let ana: SignedInPlayer;
let bia: SignedInPlayer;
let sent = 0;
const sockets: Socket[] = [];

beforeEach(async () => {
  backend = await startBackend({ port: 0, clock, pauses: 0 });
  ana = await signedInPlayer(backend);
  bia = await signedInPlayer(backend, { name: 'Bia' });
});
afterEach(async () => {
  sockets.splice(0).forEach((socket) => socket.disconnect());
  await backend.close();
});

const call = (player: SignedInPlayer, path = '', body?: object, method?: string) =>
  callApi(backend, `/social/wall${path}`, { token: player.accessToken, body, method });

const post = (player: SignedInPlayer, text: string, more: object = {}) =>
  call(player, '', { text, requestId: `p${(sent += 1)}`, ...more });

const read = async (player: SignedInPlayer, query = '') =>
  (await call(player, query)).body as unknown as Page;

const find = async (player: SignedInPlayer, text: string) =>
  (await read(player)).posts.find((found) => found.text === text);

const answer = (player: SignedInPlayer, postId: string, text: string, more: object = {}) =>
  call(player, `/${postId}/replies`, { text, requestId: `r${(sent += 1)}`, ...more });

const repliesTo = async (player: SignedInPlayer, postId: string, query = '') =>
  (await call(player, `/${postId}/replies${query}`)).body as unknown as {
    replies: Reply[];
    hasMore: boolean;
    nextBefore: string;
  };

const noticesOf = async (player: SignedInPlayer) =>
  (await callApi(backend, '/social/reply-notices', { token: player.accessToken })).body.notices;

async function listen(player: SignedInPlayer) {
  const news: [string, Record<string, unknown>][] = [];
  const socket = await connectedSocket(backend, player.accessToken, (opening) =>
    opening.onAny((event: string, payload: Record<string, unknown>) => news.push([event, payload])),
  );
  sockets.push(socket);
  socket.emit('social:wall:join');
  await socket.timeout(2000).emitWithAck('conn:ping');
  return news;
}

test('a post counts once against the day, also when it is deleted', async () => {
  const quota = async () => (await call(ana, '/quota')).body;
  const end = '2026-03-03T03:00:00.000Z';
  expect(await quota()).toEqual({
    remaining: postsPerDay,
    limit: postsPerDay,
    vip: false,
    nextAt: null,
    period: { end },
  });
  const news = await listen(bia);
  await post(ana, 'Sábado tem café', { requestId: 'same' });
  await post(ana, 'Sábado tem café', { requestId: 'same' });
  await until(() => news.some(([event]) => event === 'social:wall:changed'));
  const { id } = (await find(bia, 'Sábado tem café'))!;
  expect((await call(bia, `/${id}`, undefined, 'DELETE')).status).toBe(404);
  for (let times = 0; times < 2; times += 1)
    expect((await call(ana, `/${id}`, undefined, 'DELETE')).status).toBe(200);
  expect(await find(bia, 'Sábado tem café')).toBeUndefined();
  expect((await call(bia, `/${id}/like`, { liked: true }, 'PUT')).status).toBe(404);
  expect((await answer(bia, id, 'Eu vou')).status).toBe(404);

  const replies = await Promise.all(Array.from({ length: postsPerDay }, (_, at) => post(ana, `n${at}`)));
  expect(replies.filter(({ status }) => status !== 200)).toEqual([
    expect.objectContaining({ status: 409, body: expect.objectContaining({ code: 'WALL_QUOTA_SPENT' }) }),
  ]);
  expect(await quota()).toMatchObject({ remaining: 0, nextAt: end });
  clock.advance(Date.parse(end) - clock.now());
  ana = { ...ana, ...(await signIn(backend, ana.email)) };
  expect(await quota()).toMatchObject({ remaining: postsPerDay });
});

test('likes and replies reach everybody who looks at the wall, and the one who was answered', async () => {
  await post(ana, 'Perdi três seguidas');
  const { id } = (await find(bia, 'Perdi três seguidas'))!;
  const news = await listen(ana);
  const like = (liked: boolean) => call(bia, `/${id}/like`, { liked }, 'PUT');
  await like(true);
  expect((await like(true)).body).toEqual({ likes: 1, replies: 0 });
  expect(await find(bia, 'Perdi três seguidas')).toMatchObject({ liked: true, likes: 1 });
  expect(await find(ana, 'Perdi três seguidas')).toMatchObject({ liked: false, likes: 1 });

  const request = { requestId: 'one answer' };
  await answer(bia, id, 'E riu em todas', request);
  expect((await answer(bia, id, 'E riu em todas', request)).body).toEqual({ likes: 1, replies: 1 });
  const [first] = (await repliesTo(ana, id)).replies;
  await answer(ana, id, 'Ri mesmo', { replyTo: first.id });
  expect((await repliesTo(bia, id)).replies).toEqual([
    expect.objectContaining({ text: 'E riu em todas' }),
    expect.objectContaining({ text: 'Ri mesmo', replyTo: { authorName: 'Bia' } }),
  ]);
  await until(() => news.some(([, { replies }]) => replies === 2));
  expect(news.filter(([event]) => event === 'social:wall:engagement').at(-1)?.[1]).toEqual({
    postId: id,
    likes: 1,
    replies: 2,
  });
  expect(await noticesOf(ana)).toEqual([
    expect.objectContaining({ kind: 'WALL', actorName: 'Bia', excerpt: 'E riu em todas' }),
  ]);
  expect(await noticesOf(bia)).toEqual([expect.objectContaining({ actorName: 'Ana', excerpt: 'Ri mesmo' })]);

  const fromAna = (await repliesTo(ana, id)).replies[1];
  const biasNews = await listen(bia);
  backend.service.social.takeDown(fromAna.id);
  await until(() => biasNews.some(([event]) => event === 'social:reply:changed'));
  expect(await noticesOf(bia)).toEqual([]);
  await answer(ana, id, 'Ri mesmo', { replyTo: first.id });

  // Blocked: the post stays, and what the other said is gone and not counted.
  await callApi(backend, `/social/blocks/${bia.id}`, { token: ana.accessToken, method: 'PUT' });
  expect(await find(ana, 'Perdi três seguidas')).toMatchObject({ replies: 1 });
  const left = (await repliesTo(ana, id)).replies.map(({ text, replyTo }) => [text, replyTo]);
  expect(left).toEqual([['Ri mesmo', undefined]]);
  expect((await answer(ana, id, 'Hein?', { replyTo: first.id })).body.code).toBe('REPLY_GONE');
  expect(await noticesOf(ana)).toEqual([]);
});

test('a reader pages down, and keeps what was read when the wall is read again', async () => {
  const { wall } = backend.service.social;
  const pinned = wall.post(null, 'Regras da praça', { isPinned: true });
  for (let at = 0; at < 50; at += 1) wall.post(ana.id, `n${at}`);
  const first = await read(bia);
  const unpinned = ({ posts }: Page) => posts.filter((found) => !found.pinned);
  expect(first.posts).toContainEqual(
    expect.objectContaining({ text: 'Regras da praça', pinned: true, official: true }),
  );
  expect(unpinned(first)).toHaveLength(wallPage);
  const second = await read(bia, `?before=${first.nextBefore}`);
  expect(second.posts.map(({ id }) => id)).not.toContain(pinned.id);
  const last = second.posts[0];
  wall.post(bia.id, 'new');
  wall.delete(ana.id, last.id);
  const again = await read(bia, `?through=${last.id}`);
  expect(again).toMatchObject({ anchored: true, hasMore: true });
  expect(unpinned(again)).toHaveLength(2 * wallPage);
  const rest = await read(bia, `?before=${again.nextBefore}`);
  expect(rest.posts.map(({ text }) => text)).toContain('n0');
  expect(await read(bia, '?through=nobody')).toMatchObject({ anchored: false });

  for (let at = 0; at <= repliesPage; at += 1) wall.reply(ana.id, pinned, `r${at}`);
  const newest = await repliesTo(bia, pinned.id);
  expect(newest.replies.map(({ text }) => text)).toEqual(
    Array.from({ length: repliesPage }, (_, at) => `r${at + 1}`),
  );
  const older = await repliesTo(bia, pinned.id, `?before=${newest.nextBefore}`);
  expect(older).toMatchObject({ replies: [{ text: 'r0' }], hasMore: false });

  clock.advance(Date.parse(first.cycleEnd) - clock.now());
  bia = { ...bia, ...(await signIn(backend, bia.email)) };
  expect((await read(bia)).posts).toEqual([]);
});

test('a poll shows its counts to those who have voted, and to all when it is over', async () => {
  const options = ['Café', 'Pão de queijo'];
  expect((await post(ana, 'O que levo?', { options })).body.code).toBe('VIP_REQUIRED');
  backend.service.vip.isOpen = true;
  backend.service.vip.grant(ana.id, 30, 'ADMIN');
  const refused = [['Café', ' '], ['Café', 'Café'], ['Café', 'x'.repeat(101)], ['Café'], Array.from('abcde')];
  for (const wrong of refused) expect((await post(ana, 'O que levo?', { options: wrong })).status).toBe(400);
  expect((await post(ana, 'O que levo?', { options })).status).toBe(200);

  const { id, poll } = (await find(bia, 'O que levo?'))!;
  expect(poll).toMatchObject({ myVote: null, closed: false, options: [{ votes: null }, { votes: null }] });
  const vote = (optionId: string) => call(bia, `/${id}/vote`, { optionId }, 'PUT');
  await vote('1');
  expect((await vote('2')).body).toMatchObject({ myVote: '2', options: [{ votes: 0 }, { votes: 1 }] });
  expect((await vote('3')).status).toBe(404);
  expect((await find(ana, 'O que levo?'))?.poll?.options[1].votes).toBeNull();

  clock.advance(pollLifeMs);
  [ana, bia] = await Promise.all(
    [ana, bia].map(async (one) => ({ ...one, ...(await signIn(backend, one.email)) })),
  );
  expect((await find(ana, 'O que levo?'))?.poll).toMatchObject({ closed: true, options: [{}, { votes: 1 }] });
  expect((await vote('1')).body.code).toBe('POLL_CLOSED');
});

test('whom an author has blocked says nothing below the own posts that others could read', async () => {
  const caio = await signedInPlayer(backend, { name: 'Caio' });
  await post(ana, 'Ganhei!');
  const { id } = (await find(bia, 'Ganhei!'))!;
  await callApi(backend, `/social/blocks/${bia.id}`, { token: ana.accessToken, method: 'PUT' });
  await answer(bia, id, 'Foi sorte');
  const seen = async (player: SignedInPlayer) => [
    (await repliesTo(player, id)).replies.length,
    (await find(player, 'Ganhei!'))?.replies,
  ];
  expect([await seen(ana), await seen(caio), await seen(bia)]).toEqual([
    [0, 0],
    [0, 0],
    [1, 1],
  ]);

  // Each hears their own count, as it changes.
  const dani = await signedInPlayer(backend, { name: 'Dani' });
  await callApi(backend, `/social/blocks/${caio.id}`, { token: dani.accessToken, method: 'PUT' });
  const readers = [ana, caio, bia, dani];
  const news = await Promise.all(readers.map(listen));
  await answer(caio, id, 'Jogou bem');
  const counts = () =>
    news.map((heard) => heard.findLast(([event]) => event === 'social:wall:engagement')?.[1].replies);
  await until(() => counts().every((count) => count !== undefined));
  expect(counts()).toEqual([1, 1, 2, 0]);
});
