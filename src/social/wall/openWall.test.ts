import { openWire } from '../../../tests/helpers/openWire';
import { useSocialUnreadStore } from '../../frame/socialUnread.store';
import { api } from '../../services/api';
import { assignSocket } from '../../services/realtime/socketState';
import { disconnectSocket } from '../../services/socket';
import { openWall, type Wall } from './openWall';

jest.mock('../../services/api', () => ({
  ...jest.requireActual<object>('../../services/api'),
  api: { get: jest.fn(), post: jest.fn(), put: jest.fn(), delete: jest.fn() },
}));
jest.mock('../../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

const PAGE = 20;
const WEEK_MS = 7 * 86_400_000;
const NO_LINE = { isAxiosError: true, request: {} };

interface Asked {
  through?: string;
  before?: string;
}

let posts: { id: string; createdAt: string; likes: number; replies: number; liked: boolean }[];
let replies: { id: string; text: string; author: { id: string } }[];
let hasEarlierReplies: boolean;
let cycle: string;
let timeLeftMs: number;
/** What the next questions meet instead of an answer. */
let refusal: object | null;
let lagMs: number;
let questions: string[];
let wire: ReturnType<typeof openWire>;
let wall: Wall;
let leave: () => void;

const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
const numberOf = ({ id }: { id: string }) => Number(id.slice(1));
const FRESH = { likes: 0, replies: 0, liked: false };

function post(count = 1): void {
  for (let left = count; left > 0; left -= 1) {
    const number = posts.length + 1;
    posts.push({
      ...FRESH,
      id: `p${number}`,
      createdAt: new Date(Date.UTC(2027, 0, 1) + number).toISOString(),
    });
  }
}

function readPage({ through, before }: Asked) {
  const below = posts.filter((entry) => !before || numberOf(entry) < Number(before));
  const anchor = posts.findIndex(({ id }) => id === through);
  const shown = anchor >= 0 ? posts.slice(anchor) : below.slice(-PAGE);
  return {
    posts: shown,
    hasMore: shown[0] !== posts[0],
    nextBefore: shown[0] ? String(numberOf(shown[0])) : '',
    ...(through && { anchored: anchor >= 0 }),
    cycle,
    serverTime: new Date(0).toISOString(),
    cycleEnd: new Date(timeLeftMs).toISOString(),
  };
}

function answer(path: string, asked: Asked): unknown {
  if (path.endsWith('/quota')) return { remaining: 3, limit: 5, vip: false, nextAt: null, period: {} };
  if (path.endsWith('/replies'))
    return { replies: [...replies], hasMore: hasEarlierReplies, nextBefore: hasEarlierReplies ? 'r1' : '' };
  return readPage(asked);
}

/** The numbers of the posts on the wall; a gap, a repetition or a wrong order shows. */
function shown(): string {
  const numbers = wall.store.getState().posts.map(numberOf);
  const isWhole = numbers.every((number, index) => index === 0 || number === (numbers[index - 1] ?? 0) - 1);
  return isWhole ? `${numbers[0]}-${numbers.at(-1)}` : numbers.join(' ');
}

const newest = () => wall.store.getState().posts[0];

const idsOf = (items: readonly { id: string }[] = []) => items.map(({ id }) => id).join(' ');

beforeEach(async () => {
  jest.useFakeTimers();
  posts = [];
  replies = [{ id: 'r1', text: 'Eu levo o bolo.', author: { id: 'bia' } }];
  hasEarlierReplies = false;
  cycle = 'this week';
  timeLeftMs = WEEK_MS;
  refusal = null;
  lagMs = 0;
  questions = [];
  jest.mocked(api.get).mockImplementation(async (path, options) => {
    const asked = (options?.params ?? {}) as Asked;
    questions.push([path.replace('/social/wall', ''), asked.through, asked.before].filter(Boolean).join(' '));
    const [data, refused] = [answer(path, asked), refusal];
    if (lagMs) await new Promise((resolve) => setTimeout(resolve, lagMs));
    if (refused) throw refused;
    return { data } as never;
  });
  wire = openWire();
  assignSocket(wire.socket);
  post(60);
  wall = openWall();
  leave = wall.follow();
  await pass();
});
afterEach(() => {
  leave();
  disconnectSocket();
  jest.useRealTimers();
});

test('a wall that was read far down stays so, whatever is posted above', async () => {
  expect(shown()).toBe('60-41');
  await wall.morePosts();
  post(3);
  questions = [];
  await pass(30_000);
  expect(questions).toEqual(['p21', '/quota']);
  expect(shown()).toBe('63-21');
});

test('a page that comes after newer posts leaves no gap', async () => {
  lagMs = 300;
  const paging = wall.morePosts();
  post(3);
  wire.say('social:wall:changed');
  lagMs = 0;
  await pass(100);
  void wall.load();
  await pass(200);
  await paging;
  expect(shown()).toBe('63-24');
});

test('an anchor that the server no longer reaches is given up', async () => {
  await wall.morePosts();
  posts = posts.filter(({ id }) => id !== 'p21');
  await wall.load();
  expect(shown()).toBe('60-41');
  questions = [];
  await wall.load();
  expect(questions[0]).toBe('');
});

test('at 150 posts the wall goes on from the next page alone', async () => {
  posts = [];
  post(200);
  await wall.load();
  for (let pages = 1; pages < 8; pages += 1) await wall.morePosts();
  expect(shown()).toBe('200-41');
  await wall.morePosts();
  expect(shown()).toBe('40-21');
});

test('many changes are one question, and likes of others need none', async () => {
  questions = [];
  for (let count = 0; count < 3; count += 1) {
    wire.say('social:wall:changed');
    await pass(200);
  }
  wire.say('social:wall:engagement', { postId: 'p60', likes: 7, replies: 2 });
  wire.say('social:wall:engagement', { postId: 'p1', likes: 7, replies: 2 });
  expect(newest()).toMatchObject({ likes: 7, replies: 2 });
  await pass(299);
  expect(questions).toEqual([]);
  await pass(1);
  expect(questions).toEqual(['']);
});

test('the wall begins anew with the week, and waits ever longer for a server that is late', async () => {
  timeLeftMs = 1000;
  await wall.load();
  await wall.openReplies('p60');
  questions = [];
  timeLeftMs = 0;
  await pass(1000);
  expect(wall.store.getState()).toMatchObject({ posts: [], replies: null });
  await pass(50 + 100 + 200);
  expect(questions.filter((question) => question === '')).toHaveLength(4);
  posts = [];
  post(2);
  cycle = 'next week';
  timeLeftMs = WEEK_MS;
  await pass(400);
  expect(shown()).toBe('2-1');
});

test('a failure says why and keeps what was read; a closed wall is empty', async () => {
  refusal = NO_LINE;
  await wall.load();
  expect(wall.store.getState().failure).toBe('Não foi possível carregar o mural.');
  expect(shown()).toBe('60-41');
  refusal = { response: { status: 503, data: { error: 'O mural volta às 20h.' } } };
  await wall.load();
  expect(wall.store.getState()).toMatchObject({ failure: 'O mural volta às 20h.', posts: [], quota: null });
  refusal = null;
  await wall.load();
  expect(wall.store.getState()).toMatchObject({ failure: '', quota: { remaining: 3 } });
});

test.each<[string, () => Promise<void>, () => Promise<void>]>([
  ['further posts', () => wall.morePosts(), () => wall.morePosts()],
  ['replies', () => wall.openReplies('p60'), () => wall.openReplies('p60')],
  ['earlier replies', () => wall.moreReplies(), () => wall.moreReplies()],
  ['anything', () => wall.toggleLike(newest()), () => pass(30_000)],
])('the error goes once %s can be loaded again, and stays until then', async (_, fail, load) => {
  hasEarlierReplies = true;
  await wall.openReplies('p60');
  jest.mocked(api.put).mockRejectedValue(NO_LINE);
  refusal = NO_LINE;
  await fail();
  const { error } = wall.store.getState();
  expect(error).toMatch(/^Não foi possível/);
  await load();
  expect(wall.store.getState().error).toBe(error);
  refusal = null;
  await load();
  expect(wall.store.getState().error).toBe('');
});

test('what the service has refused can be read until the player goes on, whatever loads by itself', async () => {
  const data = { error: 'Suas publicações de hoje acabaram.' };
  jest.mocked(api.post).mockRejectedValue({ response: { status: 409, data } });
  await wall.publish({ text: 'Quem joga?' }, jest.fn());
  await pass(30_000);
  expect(wall.store.getState().error).toBe(data.error);
  await wall.openReplies('p60');
  expect(wall.store.getState().error).toBe('');
});

test('a like shows once the server has agreed, and no older answer takes it back', async () => {
  const post = newest();
  if (!post) throw new Error('The wall is empty');
  jest.mocked(api.put).mockRejectedValueOnce({ response: { data: { error: 'Devagar.' } } });
  await wall.toggleLike(post);
  expect(wall.store.getState().error).toBe('Devagar.');
  expect(newest()).toBe(post);

  lagMs = 300;
  const loading = wall.load();
  jest.mocked(api.put).mockImplementation(async () => {
    posts = posts.map((entry) => (entry.id === 'p60' ? { ...entry, liked: true, likes: 1 } : entry));
    return { data: { likes: 1, replies: 0 } } as never;
  });
  await wall.toggleLike(post);
  expect(newest()).toMatchObject({ liked: true, likes: 1 });
  await pass(300);
  await loading;
  expect(newest()).toMatchObject({ liked: true, likes: 1 });
});

test('what has failed is sent again under its key, and anything else under another', async () => {
  const keys: unknown[] = [];
  jest.mocked(api.post).mockImplementation(async (_, body) => {
    keys.push((body as { requestId: string }).requestId);
    throw new Error('No answer');
  });
  const onDone = jest.fn();
  await wall.publish({ text: 'Quem joga?' }, onDone);
  await wall.publish({ text: 'Quem joga?' }, onDone);
  await wall.publish({ text: 'Quem joga?', options: ['Eu', ''] }, onDone);
  expect(keys[1]).toBe(keys[0]);
  expect(keys[2]).not.toBe(keys[0]);
  expect(onDone).not.toHaveBeenCalled();
  expect(wall.store.getState().error).toBe('Não foi possível concluir. Tente novamente.');
});

test('an own reply shows at once and counts', async () => {
  await wall.openReplies('p60');
  jest.mocked(api.post).mockImplementation(async () => {
    replies.push({ id: 'r2', text: 'Eu, o café.', author: { id: 'ana' } });
    return { data: { likes: 4, replies: 2 } } as never;
  });
  await wall.sendReply('p60', { text: 'Eu, o café.', replyTo: 'r1' }, () => undefined);
  expect(api.post).toHaveBeenLastCalledWith(
    '/social/wall/p60/replies',
    expect.objectContaining({ text: 'Eu, o café.', replyTo: 'r1' }),
  );
  const { replies: open, posts: onWall } = wall.store.getState();
  expect(idsOf(open?.replies)).toBe('r1 r2');
  expect(onWall[0]).toMatchObject({ likes: 4, replies: 2 });
});

test('a reply that is taken down goes from under the eyes of its readers', async () => {
  wire.say('social:wall:engagement', { postId: 'p60', likes: 0, replies: 1 });
  await wall.openReplies('p60');
  expect(idsOf(wall.store.getState().replies?.replies)).toBe('r1');
  replies = [];
  wire.say('social:wall:engagement', { postId: 'p60', likes: 0, replies: 0 });
  await pass();
  expect(wall.store.getState().replies?.replies).toEqual([]);
});

test('replies to a post that is no longer the open one come too late', async () => {
  lagMs = 300;
  void wall.openReplies('p60');
  lagMs = 100;
  void wall.openReplies('p59');
  await pass(300);
  expect(wall.store.getState().replies?.postId).toBe('p59');
  void wall.openReplies('p58');
  wall.closeReplies();
  await pass(300);
  expect(wall.store.getState().replies).toBeNull();
});

test('replies go with their authors', async () => {
  replies.push({ id: 'r2', text: 'Boa!', author: { id: '' } });
  await wall.openReplies('p60');
  jest.mocked(api.post).mockResolvedValue({ data: { authors: [] } } as never);
  await pass(30_000);
  expect(idsOf(wall.store.getState().replies?.replies)).toBe('r2');
});

test('what the player has before the eyes is read', async () => {
  useSocialUnreadStore.getState().bindUser('ana');
  await wall.load();
  post();
  await wall.load();
  leave();
  expect(useSocialUnreadStore.getState()).toMatchObject({ viewingWall: false, unseenWall: false });
});
