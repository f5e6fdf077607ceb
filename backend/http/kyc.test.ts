import { exampleCpf } from '../accounts/exampleCpf';
import { settings } from '../settings';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { sentCode } from '../testing/sentCode';
import { signedInPlayer } from '../testing/signedInPlayer';
import { randomPhone } from '../testing/signUpForm';

let backend: Backend;
beforeAll(async () => {
  backend = await startBackend({ port: 0 });
});
afterAll(() => backend.close());

const JPEG = Uint8Array.from([0xff, 0xd8, 0xff, 0xe0, 1, 2, 3]);
const HEIC = new TextEncoder().encode('\0\0\0\x18ftypheic');
const TEXT = new TextEncoder().encode('not a picture');

async function openIdentity(given: Parameters<typeof signedInPlayer>[1] = {}) {
  const player = await signedInPlayer(backend, given);
  const ask = (path: string, body?: object, method = body ? 'POST' : 'GET') =>
    callApi(backend, path, { token: player.accessToken, method, body });
  const status = async () => (await ask('/kyc/status')).body;
  const send = async (photos: Record<string, Uint8Array>, type = 'RG') => {
    const form = new FormData();
    form.append('document_type', type);
    for (const [name, bytes] of Object.entries(photos))
      form.append(name, new File([bytes as BlobPart], `${name}.jpg`, { type: 'image/jpeg' }));
    const reply = await fetch(`${backend.url}/api/v1/kyc/documents`, {
      method: 'POST',
      headers: { authorization: `Bearer ${player.accessToken}` },
      body: form as unknown as BodyInit,
    });
    return { status: reply.status, ...((await reply.json()) as { code?: string }) };
  };
  return { ...player, ask, status, send };
}

test('from a newcomer to a verified player, with a refusal on the way', async () => {
  const { id, accessToken, ask, status, send } = await openIdentity();
  const correct = async (body: object) =>
    (await callApi(backend, '/auth/profile', { token: accessToken, method: 'PUT', body })).status;
  expect(await status()).toMatchObject({ kyc_document_status: 'NONE', needs_cpf: true });
  expect((await ask('/auth/cpf/verify', { cpf: '52998224720' })).body).toMatchObject({ code: 'CPF_INVALID' });
  expect((await ask('/auth/cpf/verify', { cpf: '52998224725' })).status).toBe(200);

  expect(await send({ front: JPEG, selfie: JPEG })).toMatchObject({ status: 200 });
  expect(await send({ front: JPEG, selfie: JPEG })).toMatchObject({ status: 409 });
  backend.service.identity.reject(id, 'A foto ficou escura.');
  expect(backend.service.inbox.read()[0]).toMatchObject({ page: '/identidade' });
  expect(await status()).toMatchObject({
    kyc_document_status: 'REJECTED',
    kyc_review_notes: 'A foto ficou escura.',
    needs_cpf: false,
    cpf_verified: false,
  });
  const correction = { name: 'Ana Maria Souza', cpf: exampleCpf() };
  expect(await correct(correction)).toBe(200);
  expect(await send({ front: HEIC, selfie: JPEG, back: JPEG, cpf_document: JPEG })).toMatchObject({
    status: 200,
  });
  backend.service.identity.approve(id);
  expect(await status()).toMatchObject({
    kyc_document_status: 'APPROVED',
    kyc_review_notes: null,
    cpf_verified: true,
  });
  expect(await correct({ ...correction, cpf: exampleCpf() })).toBe(400);

  const phone = randomPhone();
  await ask('/auth/phone/verify/start', { phone });
  const otp = sentCode(backend, phone);
  expect((await ask('/auth/phone/verify/confirm', { phone: randomPhone(), otp })).status).toBe(400);
  expect((await ask('/auth/phone/verify/confirm', { phone, otp })).status).toBe(200);
  expect(await status()).toMatchObject({ phone_verified: true, withdraw_pin_required: true });
  // A verified number only changes with a proof.
  expect((await ask('/auth/phone/verify/start', { phone: randomPhone() })).status).toBe(409);
});

test.each([
  ['without a selfie', { front: JPEG }, 'RG', 400],
  ['with a text that is named like a photo', { front: TEXT, selfie: JPEG }, 'RG', 400],
  [
    'among so many parts that everybody would wait for them',
    { front: JPEG, selfie: JPEG, ...Object.fromEntries(Array.from({ length: 100 }, (_, at) => [at, JPEG])) },
    'RG',
    400,
  ],
  ['with a name without end', { front: JPEG, selfie: JPEG, ['a'.repeat(5000)]: JPEG }, 'RG', 400],
  ['of a kind that nobody knows', { front: JPEG, selfie: JPEG }, 'CARTEIRINHA', 400],
  [
    'that are too large',
    { front: new Uint8Array(settings.largestDocumentsBytes).fill(0xff, 0, 1), selfie: JPEG },
    'RG',
    413,
  ],
])('takes no documents %s', async (_, photos, type, expected) => {
  const { send, status } = await openIdentity({ cpf: exampleCpf() });
  if (expected === 413) photos.front?.set(JPEG);
  expect(await send(photos as Record<string, Uint8Array>, type)).toMatchObject({ status: expected });
  expect(await status()).toMatchObject({ kyc_document_status: 'NONE' });
});

test('the CPF of another account is refused, and cannot be looked for number by number', async () => {
  const owner = await openIdentity({ cpf: '11144477735' });
  expect(owner.id).toBeTruthy();
  const { ask } = await openIdentity();
  const tries = [];
  for (let time = 0; time <= settings.cpfAttempts.limit; time += 1)
    tries.push((await ask('/auth/cpf/verify', { cpf: '11144477735' })).status);
  expect(tries).toEqual([...Array<number>(settings.cpfAttempts.limit).fill(409), 429]);
  expect((await ask('/auth/profile', { cpf: '11144477735' }, 'PUT')).status).toBe(429);
});

test.each([
  ['by mail', {}, 'email'],
  ['by text, without a confirmed address', { emailVerified: false, phoneVerified: true }, 'phone'],
])('whoever wants no notifications hears of the review %s', async (_, given, where) => {
  const phone = randomPhone();
  const { id, email } = await openIdentity({ cpf: exampleCpf(), phone, kycStatus: 'PENDING', ...given });
  const heard = () => backend.service.inbox.read(where === 'email' ? email : phone).map(({ text }) => text);
  backend.service.identity.reject(id, 'A foto ficou escura.');
  backend.service.identity.approve(id);
  expect(heard()).toEqual([
    expect.stringContaining('Seus documentos foram aprovados.'),
    expect.stringContaining('Envie seus documentos de novo'),
  ]);
});

test('documents that are refused after a withdrawal have to be sent again', async () => {
  const { id, status } = await openIdentity({ cpf: exampleCpf(), kycStatus: 'APPROVED', realCents: 500 });
  backend.service.withdrawals.payOut(id, 500, 'first');
  expect(await status()).toMatchObject({ first_withdrawal_done: true });
  backend.service.identity.reject(id, 'O documento venceu.');
  expect(await status()).toMatchObject({ first_withdrawal_done: false });
});

test.each([
  ['verified', undefined],
  ['typed in the profile and then verified', '/auth/profile'],
])(
  'documents belong to a CPF, and one that is %s after their approval is reviewed with them',
  async (_, first) => {
    const { id, ask, send, status } = await openIdentity();
    expect(await send({ front: JPEG, selfie: JPEG })).toMatchObject({ status: 409, code: 'CPF_REQUIRED' });
    backend.service.identity.approve(id);
    const cpf = exampleCpf();
    if (first) await ask(first, { cpf }, 'PUT');
    expect((await ask('/auth/cpf/verify', { cpf })).status).toBe(200);
    expect(await status()).toMatchObject({
      kyc_document_status: 'PENDING',
      needs_cpf: false,
      cpf_verified: false,
    });
  },
);

test('another CPF than the one that was reviewed cannot be verified', async () => {
  const { ask } = await openIdentity({ cpf: '39053344705', kycStatus: 'APPROVED' });
  expect((await ask('/auth/cpf/verify', { cpf: '15350946056' })).status).toBe(400);
  expect((await ask('/auth/cpf/verify', { cpf: '39053344705' })).status).toBe(200);
});

test('a check that was given up keeps nobody from sending photos, nor from their review', async () => {
  const { identity } = backend.service;
  const { ask, send, status } = await openIdentity({ cpf: exampleCpf(), cpfVerified: true });
  const consent = { consent_accepted: true, consent_notice_version: '2026-10-29' };
  identity.isPartnerFirst = true;
  const { body } = await ask('/kyc/didit/session', consent);
  identity.finishCheck(String(body.session_id), 'abandoned');
  const givenUp = { didit_flow_primary: true, didit: { status: 'abandoned', can_open: true } };
  const photosFirst = { didit_flow_primary: false, didit: null };
  expect(await status()).toMatchObject(givenUp);
  identity.isPartnerFirst = false;
  expect(await status()).toMatchObject(photosFirst);
  identity.isPartnerFirst = true;
  expect(await status()).toMatchObject(givenUp);
  expect((await ask('/kyc/didit/session', consent)).status).toBe(200);

  identity.isPartnerFirst = false;
  expect(await send({ front: JPEG, selfie: JPEG })).toMatchObject({ status: 200 });
  identity.isPartnerFirst = true;
  expect(await status()).toMatchObject({ kyc_document_status: 'PENDING', ...photosFirst });
  identity.isPartnerFirst = false;
});

test('a check at the partner counts for its own player only', async () => {
  const [ana, eve] = [await openIdentity({ cpf: exampleCpf() }), await openIdentity()];
  const consent = { consent_accepted: true, consent_notice_version: '2026-10-29' };
  expect((await ana.ask('/kyc/didit/session', consent)).body).toMatchObject({ code: 'CHECK_UNAVAILABLE' });
  backend.service.identity.isPartnerFirst = true;
  expect((await ana.ask('/kyc/didit/session', { ...consent, consent_accepted: false })).status).toBe(400);
  const { body } = await ana.ask('/kyc/didit/session', consent);
  await fetch(String(body.url), {
    method: 'POST',
    headers: { 'content-type': 'application/x-www-form-urlencoded' },
    body: 'verdict=unreadName',
  });
  const sync = (who: typeof ana) => who.ask(`/kyc/didit/session/${String(body.session_id)}/sync`, {});
  expect((await sync(eve)).status).toBe(404);
  expect([(await sync(ana)).status, (await sync(ana)).status]).toEqual([200, 200]);
  expect(await ana.status()).toMatchObject({
    kyc_document_status: 'PENDING',
    needs_declared_document_name: true,
  });
  expect((await ana.ask('/kyc/didit/declared-name', { fullName: '' })).status).toBe(400);
  await ana.ask('/kyc/didit/declared-name', { fullName: 'Ana Souza' });
  expect(await ana.status()).not.toHaveProperty('needs_declared_document_name');

  backend.service.identity.reject(ana.id, 'O nome é de outra pessoa.');
  await sync(ana);
  expect(await ana.status()).toMatchObject({ kyc_document_status: 'REJECTED' });
});
