import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { manualClock } from '../testing/manualClock';
import { sentToken } from '../testing/sentToken';
import { signedInPlayer, signIn, type SignedInPlayer } from '../testing/signedInPlayer';

const PIN = '804215';
const clock = manualClock();
let backend: Backend;

beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterAll(() => backend.close());

/** "" for a link that did its work, else the code, which the page and a header both tell. */
async function open(path: string, token: string): Promise<string> {
  const reply = await fetch(`${backend.url}/api/v1/auth/email/${path}?token=${token}`);
  const code = /data-error-code="([A-Z0-9_]+)"/.exec(await reply.text())?.[1] ?? '';
  expect(reply.headers.get('x-error-code') ?? '').toBe(code);
  expect(reply.status).toBe(code ? 400 : 200);
  return code;
}

const me = async ({ accessToken: token }: SignedInPlayer) =>
  (await callApi(backend, '/auth/me', { token })).body;
const resend = ({ accessToken: token }: SignedInPlayer) =>
  callApi(backend, '/auth/email/verification/resend', { method: 'POST', token });
async function askChange({ accessToken: token }: SignedInPlayer, email: string): Promise<string> {
  await callApi(backend, '/auth/profile', { method: 'PUT', token, body: { email, pin: PIN } });
  return sentToken(backend, email);
}

test('a confirmation link confirms the address that it went to, however often it is opened', async () => {
  const player = await signedInPlayer(backend, { emailVerified: false });
  await resend(player);
  const token = sentToken(backend, player.email);
  backend.service.accounts.change(player.id, { email: 'mudou@pedravox.example' });
  expect(await open('verify', token)).toBe('LINK_EXPIRED');
  expect(await me(player)).toMatchObject({ email_verified: false });

  clock.advance(settings.emailLinkCooldownMs);
  await resend(player);
  const next = sentToken(backend, 'mudou@pedravox.example');
  for (let time = 0; time < 2; time += 1) expect(await open('verify', next)).toBe('');
  expect(await me(player)).toMatchObject({ email_verified: true });
  expect(await open('verify', 'made-up')).toBe('LINK_EXPIRED');
});

test('another link can be had after the cooldown, and only while there is something to confirm', async () => {
  const player = await signedInPlayer(backend, { emailVerified: false });
  const cooldown = settings.emailLinkCooldownMs / 1000;
  expect(await resend(player)).toMatchObject({ status: 200, body: { retryAfterSec: cooldown } });
  clock.advance(1500);
  const early = await resend(player);
  expect(early).toMatchObject({ status: 429, body: { retryAfterSec: cooldown - 1 } });
  expect(backend.service.inbox.read(player.email)).toHaveLength(1);
  clock.advance(settings.emailLinkCooldownMs);
  backend.service.accounts.change(player.id, { emailVerified: true });
  expect(await resend(player)).toMatchObject({ status: 400, body: { code: 'NOTHING_TO_VERIFY' } });
});

test('the newest address takes the place of the old one when its link is opened', async () => {
  const player = await signedInPlayer(backend, { withdrawPin: PIN });
  const former = await askChange(player, 'primeiro@pedravox.example');
  const latest = await askChange(player, 'segundo@pedravox.example');
  expect(await open('change/confirm', former)).toBe('LINK_EXPIRED');
  expect(await me(player)).toMatchObject({ email: player.email });
  expect(await open('change/confirm', latest)).toBe('');
  expect(await me(player)).toMatchObject({ email: 'segundo@pedravox.example', pending_email: null });
  expect(await open('change/confirm', latest)).toBe('LINK_ALREADY_USED');
  expect(await signIn(backend, 'segundo@pedravox.example')).toHaveProperty('accessToken');
});

test('an address that somebody else took meanwhile stays theirs; a link lives for a day', async () => {
  const player = await signedInPlayer(backend, { withdrawPin: PIN });
  const token = await askChange(player, 'disputado@pedravox.example');
  const { id: rival } = await backend.addPlayer({ name: 'Bia', email: 'Disputado@pedravox.example' });
  for (let time = 0; time < 2; time += 1) expect(await open('change/confirm', token)).toBe('EMAIL_IN_USE');
  expect(await me(player)).toMatchObject({ email: player.email });
  backend.service.accounts.change(rival, { email: 'bia@pedravox.example' });
  clock.advance(settings.emailLinkLifeMs);
  expect(await open('change/confirm', token)).toBe('LINK_EXPIRED');
});
