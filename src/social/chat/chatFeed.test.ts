import { openWire } from '../../../tests/helpers/openWire';
import { useSocialUnreadStore } from '../../frame/socialUnread.store';
import { api } from '../../services/api';
import { assignSocket } from '../../services/realtime/socketState';
import { disconnectSocket } from '../../services/socket';
import { openChatFeed, type ChatFeed } from './chatFeed';

jest.mock('../../services/api', () => ({
  ...jest.requireActual<object>('../../services/api'),
  api: { get: jest.fn(), post: jest.fn() },
}));
jest.mock('../../services/realtime/socketDiagnostics', () => ({ reportSocketDiagnostic: jest.fn() }));

const PAGE = 50;
const DAY_MS = 86_400_000;

interface Said {
  id: string;
  createdAt: string;
  author: { id: string; name: string };
  replyTo?: { authorName: string; text: string };
}

let said: Said[];
let cycle: string;
let timeLeftMs: number;
/** What the next questions meet instead of an answer. */
let refusal: object | null;
let lagMs: number;
let questions: string[];
let wire: ReturnType<typeof openWire>;
let feed: ChatFeed;
let leave: () => void;

function say(count = 1, authorId = 'ana', isHeard = true): void {
  for (let left = count; left > 0; left -= 1) {
    const number = said.length + 1;
    const message = {
      id: `m${number}`,
      createdAt: new Date(Date.UTC(2027, 0, 1) + number).toISOString(),
      author: { id: authorId, name: authorId },
    };
    said.push(message);
    if (isHeard) wire.say('social:chat:message', message);
  }
}

function readPage(before = Infinity) {
  const older = said.filter(({ id }) => Number(id.slice(1)) < before);
  const messages = older.slice(-PAGE);
  return {
    messages,
    hasMore: older.length > PAGE,
    nextBefore: messages[0]?.id.slice(1) ?? '',
    cycle,
    serverTime: new Date(0).toISOString(),
    cycleEnd: new Date(timeLeftMs).toISOString(),
  };
}

const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);

/** The numbers of the messages on screen; a gap, a repetition or a wrong order shows. */
function shown(): string {
  const numbers = feed.store.getState().messages.map(({ id }) => Number(id.slice(1)));
  const isWhole = numbers.every((number, index) => index === 0 || number === numbers[index - 1] + 1);
  return isWhole ? `${numbers[0]}-${numbers.at(-1)}` : numbers.join(' ');
}

beforeEach(async () => {
  jest.useFakeTimers();
  said = [];
  cycle = 'today';
  timeLeftMs = DAY_MS;
  refusal = null;
  lagMs = 0;
  questions = [];
  jest.mocked(api.get).mockImplementation(async (_, options) => {
    const before = (options?.params as { before?: string } | undefined)?.before;
    questions.push(before ?? 'newest');
    const data = readPage(before === undefined ? undefined : Number(before));
    if (lagMs) await new Promise((resolve) => setTimeout(resolve, lagMs));
    if (refusal) throw refusal;
    return { data } as never;
  });
  wire = openWire();
  assignSocket(wire.socket);
  say(120);
  feed = openChatFeed();
  leave = feed.follow();
  await pass();
});
afterEach(() => {
  leave();
  disconnectSocket();
  jest.useRealTimers();
});

test('what is said while the server is asked is not lost, and nothing comes twice', async () => {
  lagMs = 300;
  const loading = feed.load();
  say(3);
  wire.say('social:chat:message', said.at(-1));
  await pass(300);
  await loading;
  expect(shown()).toBe('71-123');
  expect(questions).toEqual(['newest', 'newest']);
});

test('after a cut the talk goes on where it stopped, however much was said', async () => {
  wire.drop();
  expect(feed.store.getState().isConnected).toBe(false);
  say(70);
  expect(shown()).toBe('71-120');
  wire.connect();
  await pass();
  expect(shown()).toBe('71-190');
  expect(feed.store.getState()).toMatchObject({ isConnected: true, hasNews: false });
});

test.each([
  [
    'is cut again',
    () => {
      wire.drop();
      wire.connect();
    },
  ],
  ['loses the answer', () => void (refusal = new Error('Network Error'))],
])('a talk that goes on while the app catches up has no gap when the line %s', async (_, trouble) => {
  wire.drop();
  say(70, 'ana', false);
  lagMs = 1000;
  wire.connect();
  await pass(100);
  say();
  await pass(600);
  trouble();
  await pass(5000);
  refusal = null;
  await Promise.all([feed.load(), pass(5000)]);
  expect(shown()).toBe('71-191');
});

test('the way back has no gap after the oldest messages have made room', async () => {
  say(300);
  await pass(500);
  expect(shown()).toBe('239-420');
  await feed.loadOlder();
  expect(shown()).toBe('221-420');
  await feed.loadOlder();
  expect(shown()).toBe('171-370');
});

test('who reads above keeps the place, and finds all that was said on the way down', async () => {
  feed.setPinned(false);
  say(200);
  await pass(500);
  expect(shown()).toBe('71-270');
  expect(feed.store.getState().hasNews).toBe(true);
  feed.setPinned(true);
  await pass();
  expect(shown()).toBe('121-320');
  await feed.loadOlder();
  void feed.showNewest();
  await pass();
  expect(shown()).toBe('271-320');
  expect(feed.store.getState()).toMatchObject({ hasNews: false, isPinned: true });
});

test('what is taken down does not come back with an answer that was on its way', async () => {
  lagMs = 300;
  const loading = feed.load();
  wire.say('social:chat:changed', { removedId: 'm71' });
  expect(shown()).toBe('72-120');
  await pass(300);
  await loading;
  expect(shown()).toBe('72-120');
});

test('what is taken down is gone from the answers that quote it too, however far above', async () => {
  const answer = said[30];
  answer.replyTo = { authorName: 'bia', text: 'Vendo fichas' };
  const quote = () => feed.store.getState().messages.find(({ id }) => id === answer.id)?.replyTo?.text;
  await feed.loadOlder();
  expect(quote()).toBe('Vendo fichas');
  delete answer.replyTo;
  wire.say('social:chat:changed', { removedId: 'm100' });
  await pass(500);
  expect([quote(), feed.store.getState().messages.length]).toEqual([undefined, 99]);
});

test('many changes are one question, and those of the old kind none', async () => {
  questions = [];
  wire.say('social:chat:changed', { legacy: true });
  await pass(1000);
  for (let count = 0; count < 3; count += 1) {
    wire.say('social:chat:changed', {});
    await pass(200);
  }
  await pass(299);
  expect(questions).toEqual([]);
  await pass(1);
  expect(questions).toEqual(['newest']);
});

test('whoever may no longer be seen is gone at once', async () => {
  wire.say('social:visibility:changed');
  expect(feed.store.getState()).toMatchObject({ messages: [], isKnown: false });
  say();
  await pass(500);
  expect(shown()).toBe('72-121');
});

test('authors change, and only those who were asked about go', async () => {
  say(1, 'bia');
  say(1, '');
  jest.mocked(api.post).mockImplementation(async () => {
    say(1, 'caio');
    return { data: { authors: [{ id: 'bia', name: 'Bia Nova' }] } } as never;
  });
  await pass(30_500);
  expect(feed.store.getState().messages.map(({ author }) => author.name)).toEqual([
    'Bia Nova',
    'Jogador',
    'caio',
  ]);
});

test('the chat begins anew with the day, and waits ever longer for a server that is late', async () => {
  timeLeftMs = 1000;
  await feed.load();
  questions = [];
  timeLeftMs = 0;
  await pass(1000);
  expect(feed.store.getState()).toMatchObject({ messages: [], isKnown: false });
  await pass(50 + 100 + 200);
  expect(questions).toHaveLength(4);
  said = [];
  cycle = 'tomorrow';
  timeLeftMs = DAY_MS;
  await pass(400);
  expect(feed.store.getState()).toMatchObject({ messages: [], isKnown: true });
});

test('a failure says why and keeps what was read; a closed chat is empty', async () => {
  refusal = { isAxiosError: true, request: {} };
  await feed.load();
  expect(feed.store.getState().failure).toBe('Não foi possível carregar o chat.');
  expect(shown()).toBe('71-120');
  refusal = { response: { status: 503, data: { error: 'O chat volta às 20h.' } } };
  await feed.load();
  expect(feed.store.getState()).toMatchObject({ failure: 'O chat volta às 20h.', messages: [] });
  refusal = null;
  // By itself.
  await pass(12_000);
  expect(feed.store.getState().failure).toBe('');
  expect(shown()).toBe('71-120');
});

test('who comes back finds the talk where it was, and then what was said and taken down meanwhile', async () => {
  leave();
  say(2);
  said = said.filter(({ id }) => id !== 'm119');
  lagMs = 300;
  feed = openChatFeed();
  leave = feed.follow();
  expect(shown()).toBe('71-120');
  await pass(300);
  expect(shown()).toMatch(/ 117 118 120 121 122$/);
});

test('what the player has before the eyes is read', async () => {
  useSocialUnreadStore.getState().bindUser('ana');
  say();
  await pass(500);
  leave();
  expect(useSocialUnreadStore.getState()).toMatchObject({ viewingChat: false, unseenChat: false });
});
