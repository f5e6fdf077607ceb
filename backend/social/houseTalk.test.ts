import type { Socket } from 'socket.io-client';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { connectedSocket } from '../testing/connectPlayer';
import { manualClock } from '../testing/manualClock';
import { signedInPlayer, type SignedInPlayer } from '../testing/signedInPlayer';

const LONGEST_PAUSE_MS = 10_000;

// Nine in the evening in Brasília.
const clock = manualClock(Date.parse('2026-03-03T00:00:00Z'));
let backend: Backend;
let ana: SignedInPlayer;
let socket: Socket;
let sent = 0;

beforeEach(async () => {
  backend = await startBackend({ port: 0, clock });
  ana = await signedInPlayer(backend);
  socket = await connectedSocket(backend, ana.accessToken);
});
afterEach(async () => {
  socket.disconnect();
  await backend.close();
});

const send = (path: string, text: string, more: object = {}) =>
  callApi(backend, `/social${path}`, {
    token: ana.accessToken,
    body: { text, requestId: String((sent += 1)), ...more },
  });

const chat = () => backend.service.social.chat.page(ana.id).messages;

/** What was said since, by others. */
async function heardAfter(text: string, more: object = {}) {
  await send('/chat', text, more);
  clock.advance(LONGEST_PAUSE_MS);
  const messages = chat();
  return messages.slice(messages.findLastIndex((message) => message.text === text) + 1);
}

test('whoever writes for the first time is greeted, and whoever asks somebody gets an answer', async () => {
  const [greeting, ...others] = await heardAfter('Cheguei');
  expect(others).toEqual([]);
  expect(greeting).toMatchObject({
    text: expect.stringMatching(/^Boa noite! /),
    replyTo: { authorName: 'Ana', text: 'Cheguei' },
  });
  const [answer] = await heardAfter('Tudo bem?', { replyTo: greeting.id });
  expect(answer).toMatchObject({ author: greeting.author, replyTo: { text: 'Tudo bem?' } });
  expect(answer.text).not.toMatch(/^Boa noite/);
});

test('a post is liked and answered', async () => {
  await send('/wall', 'Ganhei do meu pai!');
  clock.advance(LONGEST_PAUSE_MS);
  const post = backend.service.social.wall.page(ana.id, {}).posts.at(-1);
  expect(post).toMatchObject({ text: 'Ganhei do meu pai!', likes: 1, replies: 1 });
});

test('nobody talks to those who have gone, or while the house is away', async () => {
  backend.service.queue.sendHouse(false);
  expect(await heardAfter('Alguém aí?')).toEqual([]);
  backend.service.queue.sendHouse(true);
  ana = await signedInPlayer(backend);
  expect(await heardAfter('Só passei')).toEqual([]);
});
