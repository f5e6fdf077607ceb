import { mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { gzipSync } from 'node:zlib';
import { INBOX_PATH } from '../inboxPage/inboxPage';
import { startBackend, type Backend } from '../startBackend';
import { PAGE_POLICIES } from './webApp';

const folder = mkdtempSync(path.join(tmpdir(), 'web-app-'));
const SCRIPT = `index-${'0a'.repeat(16)}.js`;
let backend: Backend;

beforeAll(async () => {
  writeFileSync(path.join(folder, 'index.html'), '<title>Pedravox</title>');
  writeFileSync(path.join(folder, PAGE_POLICIES), JSON.stringify({ 'index.html': "script-src 'self'" }));
  writeFileSync(path.join(folder, SCRIPT), 'plain');
  writeFileSync(path.join(folder, `${SCRIPT}.gz`), gzipSync('compressed'));
  backend = await startBackend({ port: 0, webApp: folder });
});
afterAll(async () => {
  await backend.close();
  rmSync(folder, { recursive: true });
});

const get = async (address: string, headers: Record<string, string>) => {
  const reply = await fetch(`${backend.url}${address}`, { headers });
  return { status: reply.status, text: await reply.text(), cache: reply.headers.get('cache-control') };
};

test.each([
  ['/', { status: 200, text: '<title>Pedravox</title>', cache: 'no-cache' }],
  ['/convite/abc?ref=1', { status: 200, text: '<title>Pedravox</title>', cache: 'no-cache' }],
  ['/convite/%E0%A4%A', { status: 200, text: '<title>Pedravox</title>', cache: 'no-cache' }],
  [`/${SCRIPT}`, { status: 200, text: 'compressed', cache: 'public, max-age=31536000, immutable' }],
])('a browser that opens %s gets the app', async (address, reply) => {
  expect(await get(address, { accept: 'text/html', 'accept-encoding': 'gzip' })).toEqual(reply);
});

test.each([
  ['does not exist', '/api/v1/gone', 404, 'NOT_FOUND'],
  ['cannot be read', '/api/v1/%E0%A4%A', 400, 'INVALID_REQUEST'],
])('an address of the service that %s is no screen', async (_, address, expected, code) => {
  const { status, text } = await get(address, { accept: 'text/html' });
  expect([status, JSON.parse(text)]).toEqual([expected, { code, error: expect.stringMatching(/não/) }]);
});

test.each([
  ['every address of the app', '/carteira', "script-src 'self'"],
  ['a page of the service, which no other page may show inside itself', INBOX_PATH, "frame-ancestors 'none'"],
])('%s comes with its policy', async (_, address, policy) => {
  const { headers } = await fetch(backend.url + address, { headers: { accept: 'text/html' } });
  expect(headers.get('content-security-policy')).toBe(policy);
});

test('a file that is missing is no page, and whoever reads no packed files gets plain ones', async () => {
  expect(await get('/assets/gone.png', { accept: 'image/*' })).toMatchObject({ status: 404, text: '' });
  expect(await get(`/${SCRIPT}`, { 'accept-encoding': 'identity' })).toMatchObject({ text: 'plain' });
});
