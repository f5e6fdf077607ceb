/*
 * Drives a running backend over HTTP to check how match pictures are saved, listed, shared, served
 * and dropped. Before each test a fresh backend starts, and two players with 1000 cents each enter
 * one match with a bet of 5, so a test may end the match or ban a player without touching the next
 * one. Pictures go up as multipart forms through save, and the JSON calls go through callApi. The
 * manual clock and the request counter outlive the single test.
 */
import sharp from 'sharp';
import type { Match } from '../match/match';
import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { signedInPlayer, signIn, type SignedInPlayer } from '../testing/signedInPlayer';

interface Moment {
  id: string;
  url: string;
  publishable: boolean;
  entryAmount: number | null;
  prizeAmount: number | null;
}

const clock = manualClock();
let backend: Backend;
let ana: SignedInPlayer;
let bia: SignedInPlayer;
let match: Match;
/**
 * Numbers the request ids of save and share, so that no call passes for a repeat of another unless
 * a test hands save an id of its own.
 */
let sent = 0;

beforeEach(async () => {
  backend = await startBackend({ port: 0, clock, pauses: 0 });
  ana = await signedInPlayer(backend, { realCents: 1000 });
  bia = await signedInPlayer(backend, { name: 'Bia', realCents: 1000 });
  match = backend.service.matches.start({ mode: 'INDIVIDUAL_1V1', betAmount: 5, players: [ana.id, bia.id] });
  for (const { id } of [ana, bia]) match.enter(id);
});
afterEach(() => backend.close());

const call = (player: SignedInPlayer, path: string, body?: object, method?: string) =>
  callApi(backend, `/social${path}`, { token: player.accessToken, body, method });

/**
 * The Exif text is there to be lost: the first test checks that the served picture has none. The
 * default height is above the longest side that is kept, so the picture also has to shrink.
 */
const photo = (width = 720, height = 1480) =>
  sharp({ create: { width, height, channels: 3, background: '#124a29' } })
    .withExif({ IFD0: { Copyright: 'home address' } })
    .jpeg()
    .toBuffer();

async function save(player: SignedInPlayer, image: Buffer, given: Record<string, string> = {}) {
  const form = new FormData();
  // The given fields come last and so replace the defaults, which lets a test send a wrong phase
  // or the same request id twice.
  const fields = { gameId: match.id, phase: 'PLAYING', requestId: `m${(sent += 1)}`, ...given };
  for (const [name, value] of Object.entries(fields)) form.append(name, value);
  form.append('image', new Blob([new Uint8Array(image)], { type: 'image/jpeg' }), 'moment.jpg');
  // No content type is set here, because fetch has to write the multipart boundary into it.
  const reply = await fetch(`${backend.url}/api/v1/social/moments`, {
    method: 'POST',
    headers: { authorization: `Bearer ${player.accessToken}` },
    body: form,
  });
  return { status: reply.status, ...((await reply.json()) as { code?: string }) };
}

const listOf = async (player: SignedInPlayer) =>
  (await call(player, '/moments')).body.moments as unknown as Moment[];

const picture = (url: string) => fetch(`${backend.url}/api/v1${url}`);

const share = (player: SignedInPlayer, to: 'chat' | 'wall', momentId: string, shown = {}) =>
  call(player, `/${to}`, {
    text: '',
    moment: { momentId, showEntry: false, showPrize: false, ...shown },
    requestId: `s${(sent += 1)}`,
  });

test('a moment is kept once, as a picture and nothing else, and shown when its match is over', async () => {
  const image = await photo();
  // Both sends are under way at once with one request id, so the second arrives before the first
  // has been answered.
  await Promise.all([1, 2].map(() => save(ana, image, { requestId: 'same' })));
  const [moment, ...others] = await listOf(ana);
  expect(others).toEqual([]);
  // The height of 1480 comes down to 1280, and the width follows: 720 × 1280 / 1480 = 622.7,
  // rounded to 623.
  expect(moment).toMatchObject({ width: 623, height: 1280, publishable: false, entryAmount: 5 });
  const reply = await picture(moment.url);
  expect(reply.headers.get('content-type')).toBe('image/webp');
  const { format, exif } = await sharp(await reply.arrayBuffer()).metadata();
  expect([format, exif]).toEqual(['webp', undefined]);

  expect((await share(ana, 'chat', moment.id)).body.code).toBe('MOMENT_NOT_READY');
  // Bia's leaving ends the match in Ana's favour, which makes the moment publishable and fills in
  // the prize: 9 from two bets of 5.
  match.leave(bia.id);
  expect((await listOf(ana))[0]).toMatchObject({ publishable: true, prizeAmount: 9 });
  // Ana's moment does not exist for Bia, even though both played the match.
  expect((await share(bia, 'chat', moment.id)).body.code).toBe('MOMENT_GONE');

  expect((await share(ana, 'chat', moment.id, { showPrize: true })).status).toBe(200);
  expect((await share(ana, 'wall', moment.id, { showEntry: true })).status).toBe(200);
  const { messages } = (await call(bia, '/chat')).body as { messages: { media: Moment }[] };
  const { posts } = (await call(bia, '/wall')).body as { posts: { id: string; media: Moment }[] };
  const [inChat, post] = [messages.at(-1)!.media, posts.at(-1)!];
  // toEqual also fails on extra fields, so this proves that the entry amount stays out unless it
  // is asked for. The address differs from the moment's own, which is why the shared picture can
  // outlive it.
  expect(inChat).toEqual({
    url: expect.not.stringContaining(moment.url),
    width: 623,
    height: 1280,
    mode: 'INDIVIDUAL_1V1',
    prizeAmount: 9,
  });
  expect(post.media).toMatchObject({ entryAmount: 5 });
  expect(post.media).not.toHaveProperty('prizeAmount');

  // What was sent stays with its readers, until it is taken back or its author is gone.
  await call(ana, `/moments/${moment.id}`, undefined, 'DELETE');
  expect(await listOf(ana)).toEqual([]);
  await call(ana, `/wall/${post.id}`, undefined, 'DELETE');
  const found = async (...urls: string[]) =>
    Promise.all(urls.map(async (url) => (await picture(url)).status));
  // The moment and the wall post were deleted and took their pictures along. The picture in the
  // chat stays until its author is banned.
  expect(await found(moment.url, post.media.url, inChat.url)).toEqual([404, 404, 200]);
  backend.service.accounts.change(ana.id, { status: 'BANNED' });
  expect(await found(inChat.url)).toEqual([404]);
});

test('only pictures, of the own matches, and not too many', async () => {
  const stranger = await signedInPlayer(backend);
  const image = await photo(100, 100);
  expect(await save(stranger, image)).toMatchObject({ status: 404, code: 'GAME_UNKNOWN' });
  // save labels every upload as image/jpeg, so the bytes alone must give this one away.
  expect(await save(ana, Buffer.from('<svg onload="alert(1)"/>'))).toMatchObject({
    code: 'MOMENT_UNREADABLE',
  });
  // A real JPEG, but its 25 million pixels are above the limit of 4 × 1280² = 6,553,600.
  expect(await save(ana, await photo(5000, 5000))).toMatchObject({ code: 'MOMENT_UNREADABLE' });
  expect(await save(ana, Buffer.alloc(settings.moments.largestBytes + 100_000))).toMatchObject({
    status: 413,
  });
  expect(await save(ana, image, { phase: 'BEFORE' })).toMatchObject({ status: 400 });

  const { most, lifeDays } = settings.moments;
  // One more than may be kept, all at once and each under its own id: exactly one has to be
  // refused.
  const replies = await Promise.all(Array.from({ length: most + 1 }, () => save(ana, image)));
  expect(replies.filter(({ code }) => code === 'MOMENTS_FULL')).toHaveLength(1);
  const [{ id, url }] = await listOf(ana);
  // Bia's call must leave Ana's moment alone, so the list is still full afterwards.
  await call(bia, `/moments/${id}`, undefined, 'DELETE');
  expect(await listOf(ana)).toHaveLength(most);
  clock.advance(lifeDays * 24 * 3_600_000);
  // The clock has jumped by days, so Ana goes on with the tokens of a new sign-in.
  ana = { ...ana, ...(await signIn(backend, ana.email)) };
  expect(await listOf(ana)).toEqual([]);
  expect((await picture(url)).status).toBe(404);
});
