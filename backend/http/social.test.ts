import type { Socket } from 'socket.io-client';
import { settings } from '../settings';
import { REPORT_DESK } from '../social/reports';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { connectedSocket } from '../testing/connectPlayer';
import { manualClock } from '../testing/manualClock';
import { signedInPlayer, signIn, type SignedInPlayer } from '../testing/signedInPlayer';
import { until } from '../testing/until';

interface Message {
  id: string;
  createdAt: string;
  text: string;
  author: { id: string; name: string };
  official: boolean;
  replyTo?: { authorName: string; text: string };
}

type Page = { messages: Message[]; hasMore: boolean; nextBefore: string; cycle: string } & Record<
  'cycleEnd' | 'serverTime',
  string
>;

const clock = manualClock();
let backend: Backend;
let ana: SignedInPlayer;
let bia: SignedInPlayer;
let sent = 0;
const sockets: Socket[] = [];

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock, pauses: 0 });
});
afterAll(() => backend.close());
beforeEach(async () => {
  ana = await signedInPlayer(backend);
  bia = await signedInPlayer(backend, { name: 'Bia S.' });
});
afterEach(() => sockets.splice(0).forEach((socket) => socket.disconnect()));

const call = (player: SignedInPlayer, path: string, body?: object, method?: string) =>
  callApi(backend, `/social${path}`, { token: player.accessToken, body, method });

const say = (player: SignedInPlayer, text: string, more: object = {}) =>
  call(player, '/chat', { text, requestId: `r${(sent += 1)}`, ...more });

const read = async (player: SignedInPlayer, before?: string) =>
  (await call(player, `/chat${before ? `?before=${before}` : ''}`)).body as unknown as Page;

const texts = async (player: SignedInPlayer) => (await read(player)).messages.map(({ text }) => text);

const idOf = async (player: SignedInPlayer, text: string) =>
  (await read(player)).messages.find((message) => message.text === text)!.id;

const noticesOf = async (player: SignedInPlayer) =>
  (await call(player, '/reply-notices')).body.notices as { id: string; actorName: string }[];

async function listen(player: SignedInPlayer) {
  const heard: Message[] = [];
  const news: string[] = [];
  const socket = await connectedSocket(backend, player.accessToken, (opening) => {
    opening.on('social:chat:message', (message: Message) => heard.push(message));
    opening.onAny((event: string) => news.push(event));
  });
  sockets.push(socket);
  socket.emit('social:chat:join');
  await socket.timeout(2000).emitWithAck('conn:ping');
  return { heard, news, socket };
}

test('two players talk: each message once, in one order, and an answer finds its way', async () => {
  const [anas, bias] = [await listen(ana), await listen(bia)];
  await say(ana, 'Boa noite!', { requestId: 'same' });
  await say(ana, 'Boa noite!', { requestId: 'same' });
  const id = await idOf(bia, 'Boa noite!');
  await say(bia, 'Boa! Guardei lugar.', { replyTo: id });
  await until(() => anas.heard.length === 2 && bias.heard.length === 2);
  expect(anas.heard).toEqual((await read(bia)).messages.slice(-2));
  expect(anas.heard).toEqual([
    expect.objectContaining({ text: 'Boa noite!', author: expect.objectContaining({ id: ana.id }) }),
    expect.objectContaining({ replyTo: { authorName: 'Ana', text: 'Boa noite!' } }),
  ]);
  expect(anas.heard[0].createdAt < anas.heard[1].createdAt).toBe(true);

  const [notice, ...others] = await noticesOf(ana);
  expect(notice).toMatchObject({ kind: 'CHAT', actorName: 'Bia S.', excerpt: 'Boa! Guardei lugar.' });
  expect(others).toEqual([]);
  expect(anas.news).toContain('social:reply:notice');
  // Nobody else can put it away.
  await call(bia, `/reply-notices/${notice.id}/seen`, undefined, 'POST');
  expect(await noticesOf(ana)).toHaveLength(1);
  await call(ana, `/reply-notices/${notice.id}/seen`, undefined, 'POST');
  expect(await noticesOf(ana)).toEqual([]);
  // It may stand on another device.
  await until(() => anas.news.includes('social:reply:changed'));

  anas.socket.emit('social:chat:leave');
  await anas.socket.timeout(2000).emitWithAck('conn:ping');
  await say(bia, 'Foi embora?');
  await until(() => bias.heard.length === 3);
  expect(anas.heard).toHaveLength(2);
});

test('an app that comes while somebody writes hears that there may be more than it has read', async () => {
  clock.advance(60_000);
  expect((await listen(bia)).news).not.toContain('social:chat:changed');
  await say(ana, 'Agora');
  const { news } = await listen(bia);
  await until(() => news.includes('social:chat:changed'));
});

test('whoever is blocked is gone from everywhere at once, in the words of others too', async () => {
  const caio = await signedInPlayer(backend, { name: 'Caio' });
  const { heard, news } = await listen(ana);
  await say(ana, 'Quem joga?');
  await say(bia, 'Eu, e ganho.', { replyTo: await idOf(bia, 'Quem joga?') });
  await say(caio, 'Duvido.', { replyTo: await idOf(caio, 'Eu, e ganho.') });
  expect(await noticesOf(ana)).toHaveLength(1);

  expect((await call(ana, `/blocks/${bia.id}`, undefined, 'PUT')).status).toBe(200);
  await until(() => news.includes('social:visibility:changed'));
  expect((await call(ana, '/blocks')).body).toEqual({ users: [{ id: bia.id, name: 'Bia S.' }] });
  const { messages } = await read(ana);
  expect(messages.slice(-2).map(({ text, replyTo }) => [text, replyTo])).toEqual([
    ['Quem joga?', undefined],
    ['Duvido.', undefined],
  ]);
  expect(await noticesOf(ana)).toEqual([]);
  const asked = { ids: [ana.id, bia.id, caio.id, 'nobody'] };
  const { authors } = (await call(ana, '/authors', asked)).body as { authors: { id: string }[] };
  expect(authors.map(({ id }) => id)).toEqual([ana.id, caio.id]);

  const before = heard.length;
  await say(bia, 'Alô?', { replyTo: await idOf(bia, 'Quem joga?') });
  await say(caio, 'Oi!');
  await until(() => heard.length > before);
  expect(heard.at(-1)?.text).toBe('Oi!');
  expect(await noticesOf(ana)).toEqual([]);
  // Bia is not told.
  expect(await texts(bia)).toContain('Quem joga?');

  await call(ana, `/blocks/${bia.id}`, undefined, 'DELETE');
  expect(await texts(ana)).toContain('Alô?');
  expect((await call(ana, `/blocks/${ana.id}`, undefined, 'PUT')).status).toBe(404);
});

test('whoever is blocked keeps the place in the ranking, without a name', async () => {
  const first = async (player: SignedInPlayer) => {
    const { body } = await callApi(backend, '/game/leaderboard', { token: player.accessToken });
    return (body.leaderboard as { userId: string; name: string }[])[0];
  };
  const { userId, name } = await first(ana);
  await call(ana, `/blocks/${userId}`, undefined, 'PUT');
  expect(await first(ana)).toMatchObject({ userId, name: 'Jogador', avatar: '' });
  expect(await first(bia)).toMatchObject({ userId, name });
});

test('whoever answers again and again is told of once in a while', async () => {
  await say(ana, 'Quem me ensina?');
  const replyTo = await idOf(bia, 'Quem me ensina?');
  const answer = () => say(bia, `Eu! ${(sent += 1)}`, { replyTo });
  await answer();
  await answer();
  const [notice, ...others] = await noticesOf(ana);
  expect(others).toEqual([]);
  await call(ana, `/reply-notices/${notice.id}/seen`, undefined, 'POST');
  await answer();
  expect(await noticesOf(ana)).toHaveLength(0);
  clock.advance(settings.social.replyNotices.windowMs);
  await answer();
  expect(await noticesOf(ana)).toHaveLength(1);
});

test('banned and deleted players are gone for everybody', async () => {
  const { news } = await listen(ana);
  await say(bia, 'Pix na mão!');
  backend.service.accounts.change(bia.id, { status: 'BANNED' });
  await until(() => news.includes('social:visibility:changed'));
  expect(await texts(ana)).not.toContain('Pix na mão!');
  expect((await say(bia, 'Voltei')).status).toBe(403);
});

test.each([
  ['markup', '<b>oi</b> <script>alert(1)</script>', '<b>oi</b> <script>alert(1)</script>'],
  ['a direction turned round', 'olá \u202Eadiv\u2066 \u200Fok', 'olá adiv ok'],
  ['letters without width', 'Pedra\u200Bvox\uFEFF\u00AD', 'Pedravox'],
  ['a family and a flag', '👨‍👩‍👧‍👦 🏴󠁧󠁢󠁥󠁮󠁧󠁿', '👨‍👩‍👧‍👦 🏴󠁧󠁢󠁥󠁮󠁧󠁿'],
  ['piled marks', `a${'\u0301'.repeat(80)}b`, `a${'\u0301'.repeat(3)}b`],
  ['marks piled on a sign without width', `e${'\u0301\u0301\u200D'.repeat(80)}`, `e${'\u0301'.repeat(3)}`],
  ['signs of a flag without one', 'Pedra\u{E0020}', 'Pedra'],
  ['a wall of empty lines', `a${'\n \n'.repeat(40)}b`, 'a\n\nb'],
  ['a wall of lines that look empty', `c${'\n\u3164\n\u2800'.repeat(40)}\nd`, 'c\n\nd'],
  ['a tower of letters', 'a\n'.repeat(100), `${'a\n'.repeat(19)}${'a '.repeat(80)}a`],
])('texts of others are texts: %s', async (_, typed, kept) => {
  expect((await say(ana, typed)).status).toBe(200);
  expect((await texts(bia)).at(-1)).toBe(kept);
});

test.each([
  ['TEXT_TOO_LONG', 'x'.repeat(10_000), {}],
  ['TEXT_TOO_LONG', 'x'.repeat(settings.social.messageLength + 1), {}],
  ['TEXT_EMPTY', ' \n ', {}],
  ['TEXT_EMPTY', '\u200D\u3164\u2800', {}],
  ['MESSAGE_GONE', 'oi', { replyTo: 'nobody' }],
  ['INVALID_REQUEST', 'oi', { requestId: '' }],
])('refuses with %s, and nobody reads it', async (code, typed, more) => {
  const before = await texts(bia);
  const reply = await say(ana, typed, more);
  expect(reply).toMatchObject({ body: { code, error: expect.any(String) } });
  expect(await texts(bia)).toEqual(before);
});

test('who is refused a moment that has gone sends the long text alone', async () => {
  const text = 'Olhem só como terminou a última partida da noite, na mesa da praça!';
  const moment = { momentId: 'gone', showEntry: true, showPrize: false };
  expect((await say(ana, text, { moment })).body.code).toBe('MOMENT_GONE');
  expect((await say(ana, text)).status).toBe(200);
});

test('nobody answers what was taken down, writes without a name, or fills the chat alone', async () => {
  const { news } = await listen(bia);
  await say(bia, 'Vendo fichas');
  const id = await idOf(ana, 'Vendo fichas');
  backend.service.social.takeDown(id);
  await until(() => news.includes('social:chat:changed'));
  expect((await say(ana, 'Quanto?', { replyTo: id })).body.code).toBe('MESSAGE_GONE');

  const nameless = await signedInPlayer(backend, { nicknameChangeRequired: true });
  expect((await say(nameless, 'oi')).body.code).toBe('NICKNAME_CHANGE_REQUIRED');

  const { limit, windowMs } = settings.social.chatPace;
  const replies = await Promise.all(Array.from({ length: limit + 1 }, (_, at) => say(ana, `spam ${at}`)));
  expect(replies.filter(({ status }) => status === 429)).toHaveLength(1);
  expect((await say(bia, 'Calma, Ana')).status).toBe(200);
  clock.advance(windowMs);
  expect((await say(ana, 'Desculpa')).status).toBe(200);
  const advert = 'Compre fichas comigo, é só chamar no número que eu passo';
  expect([(await say(ana, advert)).status, (await say(ana, advert)).status]).toEqual([200, 409]);
});

test('a day of 3,000 messages reads page by page without a gap, and ends at midnight', async () => {
  for (let at = 0; at < 3000; at += 1) backend.service.social.chat.say(at % 2 ? ana.id : bia.id, `n${at}`);
  const seen: string[] = [];
  let page = await read(ana);
  const { cycle, cycleEnd } = page;
  for (;;) {
    seen.unshift(...page.messages.map(({ text }) => text));
    if (!page.hasMore) break;
    backend.service.social.chat.say(ana.id, 'meanwhile');
    page = await read(ana, page.nextBefore);
  }
  expect(seen.filter((text) => /^n/.test(text))).toEqual(Array.from({ length: 3000 }, (_, at) => `n${at}`));
  expect(new Set(seen).size).toBe(seen.length);

  clock.advance(Date.parse(cycleEnd) - clock.now());
  ana = { ...ana, ...(await signIn(backend, ana.email)) };
  const next = await read(ana);
  expect(next).toMatchObject({ messages: [], hasMore: false });
  expect(next.cycle).not.toBe(cycle);
  expect(Date.parse(next.cycleEnd)).toBeGreaterThan(Date.parse(next.serverTime));
  expect((await read(ana, page.nextBefore)).messages).toEqual([]);
});

test('a report reaches the desk once, and only about what others wrote', async () => {
  await say(bia, 'Clique aqui e ganhe');
  const contentId = await idOf(ana, 'Clique aqui e ganhe');
  const report = (player: SignedInPlayer, body: object) =>
    call(player, '/reports', { contentId, reason: 'SCAM', ...body });
  await report(ana, {});
  await report(ana, { reason: 'SPAM' });
  expect((await report(ana, { reason: 'BORING' })).status).toBe(400);
  expect((await report(bia, {})).status).toBe(404);
  expect(backend.service.inbox.read(REPORT_DESK).map(({ text }) => text)).toEqual([
    'Tentativa de golpe: "Clique aqui e ganhe", de Bia S.. Denúncia de Ana.',
  ]);
});

test('what a bad line doubles or loses is there once after the next look', async () => {
  const { heard } = await listen(bia);
  backend.service.line(bia.id).double(true);
  await say(ana, 'um');
  await until(() => heard.length === 2);
  expect(new Set(heard.map(({ id }) => id)).size).toBe(1);
  backend.service.line(bia.id).cut(1000);
  await say(ana, 'dois');
  clock.advance(1000);
  expect((await texts(bia)).slice(-2)).toEqual(['um', 'dois']);
});
