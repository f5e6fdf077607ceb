import { request } from 'node:http';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { signedInPlayer } from '../testing/signedInPlayer';
import { INBOX_PATH } from './inboxPage';

let backend: Backend;
let playerId: string;

beforeAll(async () => {
  backend = await startBackend({ port: 0 });
  playerId = (await backend.addPlayer({ name: '<script>Zé', email: 'ze@pedravox.example' })).id;
});
afterAll(() => backend.close());

interface Reply {
  status?: number;
  page: string;
}

/** Unlike `fetch`, this lets a test name any host. */
function visit(headers: Record<string, string>, form?: Record<string, string>): Promise<Reply> {
  return new Promise((resolve, reject) => {
    const type = { 'content-type': 'application/x-www-form-urlencoded' };
    const visitor = request(`${backend.url}${INBOX_PATH}`, {
      method: form ? 'POST' : 'GET',
      headers: { ...headers, ...(form && type) },
    });
    visitor.on('error', reject).on('response', (response) => {
      let page = '';
      response.on('data', (part) => (page += String(part)));
      response.on('end', () => resolve({ status: response.statusCode, page }));
    });
    visitor.end(form && new URLSearchParams(form).toString());
  });
}

test('shows the players of this machine, and troubles the line that was asked for', async () => {
  const { host } = new URL(backend.url);
  const origin = backend.url;
  expect(await visit({ host, origin }, { player: playerId, delay: 'on' })).toMatchObject({ status: 303 });
  const { status, page } = await visit({ host });
  expect(status).toBe(200);
  expect(page).toContain('&#60;script&#62;Zé');
  expect(page.match(/aria-pressed="true">Atrasar/g)).toHaveLength(1);
  await visit({ host, origin }, { player: playerId, delay: 'off' });
  expect((await visit({ host })).page).not.toContain('aria-pressed="true">Atrasar');
});

test('sends the house away, closes the rooms, and lets a newcomer play for money', async () => {
  const { host } = new URL(backend.url);
  const press = (form: Record<string, string>) => visit({ host, origin: backend.url }, form);
  const { id, accessToken } = await signedInPlayer(backend);
  await press({ player: id, approve: '', credit: '' });
  const { body } = await callApi(backend, '/auth/me', { token: accessToken });
  expect(body).toMatchObject({ cpf_verified: true, wallet: { real_balance: 50 } });

  await press({ company: 'off', maintenance: 'on' });
  expect((await callApi(backend, '/game/rooms-lock', { token: accessToken })).body).toEqual({ locked: true });
  expect((await visit({ host })).page).toMatch(/value="on" aria-pressed="false">Jogadores da casa/);
  await press({ company: 'on', maintenance: 'off' });
});

test('seats a player at a table, for what the player can pay', async () => {
  const { host } = new URL(backend.url);
  const { id } = await backend.addPlayer({ name: 'Rosa', realCents: 300 });
  const sit = async (stake: string) => {
    const origin = backend.url;
    await visit({ host, origin }, { player: id, seat: '', mode: 'FFA_4P', stake });
    return (await visit({ host })).page.includes('Individual 4P, R$');
  };
  expect(await sit('5')).toBe(false);
  expect(await sit('2')).toBe(true);
  expect(await sit('2')).toBe(true);
});

test('opens a passport and the VIP, and does for a member what bank and support would', async () => {
  const { host } = new URL(backend.url);
  const { id, accessToken: token } = await signedInPlayer(backend, { cpfVerified: true });
  const press = async (form: Record<string, string>) => {
    await visit({ host, origin: backend.url }, form);
    return (await callApi(backend, '/game/me/vip', { token })).body;
  };
  const challenges = async () => (await callApi(backend, '/game/me/club-challenges', { token })).body;
  await press({ passportEve: 'on' });
  expect(await challenges()).toMatchObject({ today: null, event: { phase: 'SCHEDULED' } });
  await press({ passport: 'on' });
  await press({ player: id, challenge: '' });
  await press({ player: id, challenge: '' });
  expect(await challenges()).toMatchObject({ event: { completedCount: 1 }, celebrations: [{ dayIndex: 1 }] });
  await press({ passport: 'off' });
  expect(await challenges()).toMatchObject({ event: null });

  await press({ vipOpen: 'on' });
  await callApi(backend, '/game/me/vip/orders', { token, body: { idempotencyKey: 'a' } });
  expect((await visit({ host })).page).toContain('Pix do VIP');
  expect(await press({ player: id, vip: 'pay' })).toMatchObject({ state: 'active' });
  await callApi(backend, '/game/me/vip/support', {
    token,
    body: { subject: 'Selo', message: 'Cadê o <selo>?' },
  });
  expect((await visit({ host })).page).toContain('Cadê o &#60;selo&#62;?');
  await press({ player: id, vip: 'answer', vipReply: 'Está aí.' });
  const { body } = await callApi(backend, '/game/me/vip/support', { token });
  expect(body.messages).toMatchObject([{ reply: 'Está aí.', status: 'ANSWERED' }]);
  expect(await press({ player: id, vip: 'revoke' })).toMatchObject({ state: 'expired' });
  await press({ vipOpen: 'off' });
});

test('takes down what players have reported, once', async () => {
  const { host } = new URL(backend.url);
  const { chat, reports } = backend.service.social;
  const { id: rudeId } = await backend.addPlayer({ name: 'Rui' });
  const message = chat.say(rudeId, 'Cala a boca, <b>Zé</b>');
  const button = '>Tirar do ar: “Cala a boca, &#60;b&#62;Zé&#60;/b&#62;”, de Rui<';
  expect((await visit({ host })).page).not.toContain(button);
  reports.add(playerId, message.id, 'OFFENSE');
  expect((await visit({ host })).page).toContain(button);
  await visit({ host, origin: backend.url }, { takeDown: message.id });
  expect((await visit({ host })).page).not.toContain(button);
  expect(chat.has(message.id)).toBe(false);
});

test('links of a message can be opened and codes copied, whatever else stands in it', async () => {
  const { host } = new URL(backend.url);
  await callApi(backend, '/auth/forgot-password', { body: { email: 'ze@pedravox.example' } });
  const [{ text }] = backend.service.inbox.read('ze@pedravox.example');
  const address = text.slice(text.indexOf('http'));
  expect((await visit({ host })).page).toContain(`<a href="${address}" target="_blank">${address}</a>`);
});

test.each<Record<string, string>>([
  { host: 'pedravox.example' },
  { host: 'localhost.pedravox.example:3001' },
  { host: 'localhost:3001', origin: 'http://localhost:5000' },
  { host: 'localhost:3001', origin: 'https://pedravox.example' },
  { host: 'localhost:3001', origin: 'null' },
])('shuts the door on %j', async (headers) => {
  expect(await visit(headers)).toEqual({ status: 403, page: '' });
  expect(await visit(headers, { player: playerId, delay: 'on' })).toEqual({ status: 403, page: '' });
});
