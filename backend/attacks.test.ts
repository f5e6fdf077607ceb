import { randomUUID } from 'node:crypto';
import { readFile } from 'node:fs/promises';
import { request } from 'node:http';
import type { Socket } from 'socket.io-client';
import { exampleCpf } from './accounts/exampleCpf';
import { DAY_MS } from './calendar';
import { settings } from './settings';
import { startBackend, type Backend } from './startBackend';
import { callApi } from './testing/callApi';
import { connectedSocket } from './testing/connectPlayer';
import { manualClock } from './testing/manualClock';
import { sentCode } from './testing/sentCode';
import { sentToken } from './testing/sentToken';
import { signedInPlayer, type SignedInPlayer } from './testing/signedInPlayer';
import { randomPhone, signUpForm } from './testing/signUpForm';
import { until } from './testing/until';

const clock = manualClock();
let backend: Backend;
beforeAll(async () => {
  backend = await startBackend({ port: 0, clock });
});
afterAll(() => backend.close());

const many = (times: number, ask: (time: number) => Promise<{ status: number }>) =>
  Promise.all(Array.from({ length: times }, (_, time) => ask(time)));

const messages = () => backend.service.inbox.read().length;

/** One client of a cheat's own: what it asks for so often, and how many messages the service sends at most. */
const FLOODS: readonly (readonly [
  string,
  number,
  (thief: SignedInPlayer, time: number) => Promise<{ status: number }>,
])[] = [
  [
    'codes for phone after phone',
    settings.senderCodes.limit,
    () =>
      callApi(backend, '/auth/register', {
        body: signUpForm(),
        headers: { 'x-device-id': 'device-of-one-thief', 'idempotency-key': randomUUID() },
      }),
  ],
  [
    'copies of the own data',
    settings.dataExports.limit,
    ({ accessToken: token }) => callApi(backend, '/auth/data-export', { method: 'POST', token }),
  ],
];

test.each(FLOODS)('who asks for %s gets few', async (_, most, ask) => {
  const thief = await signedInPlayer(backend);
  const before = messages();
  await many(2 * most, (time) => ask(thief, time));
  expect(messages() - before).toBe(most);
});

/** What nobody does so often in earnest: each time is remembered, or makes other apps load: [what, how often, whether it went]. */
const HURRIES: readonly (readonly [string, number, (thief: SignedInPlayer) => Promise<boolean>])[] = [
  [
    'invites friends and takes it back',
    settings.invites.limit,
    async ({ accessToken: token }) => {
      const { status, body } = await callApi(backend, '/game/challenges', { method: 'POST', token });
      const { token: invite } = (body.challenge ?? {}) as { token?: string };
      if (invite) await callApi(backend, `/game/challenges/${invite}/cancel`, { method: 'POST', token });
      return status === 200;
    },
  ],
  [
    'enrols in a tournament and leaves it',
    settings.tournaments.enrolments.limit,
    async ({ accessToken: token }) => {
      const [{ id }] = backend.service.tournaments.all();
      const ask = (what: string) =>
        callApi(backend, `/game/tournaments/${id}/${what}`, { method: 'POST', token });
      const { status } = await ask('join');
      await ask('leave');
      return status === 200;
    },
  ],
  [
    'writes to the VIP support',
    settings.vip.questions.limit,
    async ({ id, accessToken: token }) => {
      const { vip } = backend.service;
      vip.isOpen = true;
      if (!vip.isMember(id)) vip.grant(id, 1, 'ADMIN');
      const body = { subject: 'Ajuda', message: 'Oi, tudo bem?' };
      const { status } = await callApi(backend, '/game/me/vip/support', { token, body });
      vip.isOpen = false;
      return status === 200;
    },
  ],
  [
    'sits down with computers and leaves',
    settings.givenUpMatches.limit,
    async ({ id }) => {
      const { matches, queue } = backend.service;
      if (queue.join(id, { mode: 'FFA_4P', betAmount: 0, allowPieceDraw: false })) return false;
      matches.start({ mode: 'FFA_4P', players: [id], fill: 'computer' }).leave(id);
      return true;
    },
  ],
];

test.each(HURRIES)('who %s without end has to wait', async (_, most, act) => {
  const startsAt = clock.now() + DAY_MS;
  backend.service.tournaments.add({ name: 'Copa', mode: 'INDIVIDUAL_1V1', startsAt, maxPlayers: 8 });
  const thief = await signedInPlayer(backend);
  let went = 0;
  for (let time = 0; time < most + 2; time += 1) if (await act(thief)) went += 1;
  expect(went).toBe(most);
});

test('one player asks for few Pix codes, which all stay in the history', async () => {
  const verified = { phoneVerified: true, cpfVerified: true, kycStatus: 'APPROVED' } as const;
  const { id, accessToken: token } = await signedInPlayer(backend, verified);
  const { limit } = settings.deposits.charges;
  const replies = await many(2 * limit, () =>
    callApi(backend, '/wallet/deposit', { token, body: { amount: 20 } }),
  );
  expect(replies.filter(({ status }) => status === 429)).toHaveLength(limit);
  expect(backend.service.deposits.of(id)).toHaveLength(limit);
});

test('an address that nobody confirms gets few mails a day', async () => {
  const { id, email } = await signedInPlayer(backend, { emailVerified: false });
  for (let minute = 0; minute < 2 * settings.confirmationMails.limit; minute += 1) {
    const token = backend.service.sessions.open(id).accessToken;
    const { status } = await callApi(backend, '/auth/email/verification/resend', { method: 'POST', token });
    expect(status).toBe(200);
    clock.advance(settings.emailLinkCooldownMs);
  }
  expect(backend.service.inbox.read(email)).toHaveLength(settings.confirmationMails.limit);
});

test('data go to nobody whose address is not confirmed', async () => {
  const { email, accessToken: token } = await signedInPlayer(backend, { emailVerified: false });
  const reply = await callApi(backend, '/auth/data-export', { method: 'POST', token });
  expect(reply.body).toMatchObject({ code: 'EMAIL_NOT_VERIFIED' });
  expect(backend.service.inbox.read(email)).toEqual([]);
});

test.each([
  ['a machine of its own network', 'https://10.0.0.5/push', 400],
  ['a name of its own network', 'https://router/push', 400],
  ['another service that listens there', 'https://push.example.com:8443/', 400],
  ['a push service', 'https://push.example.com/send/1', 200],
])('the service calls %s: %s %i', async (_, endpoint, status) => {
  const { id, accessToken: token } = await signedInPlayer(backend);
  const keys = { p256dh: `B${'a'.repeat(86)}`, auth: 'a'.repeat(22) };
  const body = { endpoint, keys, expectedUserId: id };
  expect((await callApi(backend, '/notifications/subscriptions', { token, body })).status).toBe(status);
});

test('one device guesses the passwords of few addresses', async () => {
  const headers = { 'x-device-id': 'device-of-a-guesser' };
  const guess = () =>
    callApi(backend, '/auth/login', { headers, body: { email: `${randomUUID()}@a.example`, password: 'x' } });
  const replies = await many(2 * settings.deviceGuesses.limit, guess);
  expect(replies.filter(({ status }) => status === 400)).toHaveLength(settings.deviceGuesses.limit);
});

type Request = readonly [path: string, body: object];

/** Each code takes few tries, but another one is soon asked for: [what it is for, the guesses heard in an hour, how]. */
const GUESSES: readonly (readonly [
  string,
  number,
  (player: SignedInPlayer, phone: string) => Promise<{ ask: Request; guess: Request }>,
])[] = [
  [
    'lets in whoever has a phone only',
    3 * settings.codeGuesses.limit,
    async ({ id }, phone) => {
      backend.service.accounts.change(id, { email: '' });
      return { ask: ['/auth/otp/send', { phone }], guess: ['/auth/otp/verify', { phone, otp: 'x' }] };
    },
  ],
  [
    'brings back a closed account by e-mail',
    3 * settings.codeGuesses.limit,
    async ({ id, email, password }) => {
      const closed = { status: 'CLOSED', closedAt: clock.now(), phoneVerified: false } as const;
      backend.service.accounts.change(id, closed);
      const { body } = await callApi(backend, '/auth/login', { body: { email, password } });
      const { reactivationRequestToken } = body;
      return {
        ask: ['/auth/account/reactivate/email/request', { reactivationRequestToken }],
        guess: ['/auth/account/reactivate/email/confirm', { reactivationRequestToken, code: 'x' }],
      };
    },
  ],
  [
    'gives a new PIN to whoever is signed in',
    settings.codeGuesses.limit,
    async () => ({
      ask: ['/auth/phone/change/request-current-otp', {}],
      guess: ['/wallet/pin/reset/request', { channel: 'sms', currentOtp: 'x' }],
    }),
  ],
];

test.each(GUESSES)('the code that %s is guessed at few times', async (_, most, prepare) => {
  const phone = randomPhone();
  const player = await signedInPlayer(backend, { phone, phoneVerified: true, withdrawPin: '280495' });
  const { ask, guess } = await prepare(player, phone);
  let heard = 0;
  for (let device = 0; device < 20; device += 1) {
    const headers = { 'x-device-id': `device-number-${device}` };
    const post = ([path, body]: Request) =>
      callApi(backend, path, { headers, body, token: player.accessToken });
    await post(ask);
    for (let time = 0; time < settings.codeTries; time += 1)
      if ((await post(guess)).status === 400) heard += 1;
  }
  expect(heard).toBe(most);
});

test('nobody makes an account of a phone whose codes they can only guess', async () => {
  const phone = randomPhone();
  let heard = 0;
  for (let device = 0; device < 15; device += 1) {
    const headers = { 'x-device-id': `device-number-${device}`, 'idempotency-key': randomUUID() };
    const post = (path: string, body: object) => callApi(backend, `/auth/register${path}`, { headers, body });
    const { pendingToken } = (await post('', { ...signUpForm(), phone })).body;
    for (let time = 0; time < settings.codeTries; time += 1)
      if ((await post('/complete', { pendingToken, otp: 'x' })).status === 400) heard += 1;
  }
  expect(heard).toBe(3 * settings.codeGuesses.limit);
});

test('a refresh token that comes often gives one session, and what has run out is forgotten', async () => {
  const { refreshToken } = await signedInPlayer(backend);
  const replies = await Promise.all(
    Array.from({ length: 20 }, () => callApi(backend, '/auth/token/refresh', { body: { refreshToken } })),
  );
  expect(new Set(replies.map(({ body }) => body.accessToken)).size).toBe(1);
});

test('a code that lets in again and again holds few sessions, and takes none of another device before they are over', async () => {
  const { mostSessions } = settings;
  settings.mostSessions = 3;
  const phone = randomPhone();
  const { id, accessToken } = await signedInPlayer(backend, { phone, phoneVerified: true });
  backend.service.accounts.change(id, { email: '' });
  await callApi(backend, '/auth/otp/send', { body: { phone } });
  const otp = sentCode(backend, phone);
  const enter = async () =>
    String((await callApi(backend, '/auth/otp/verify', { body: { phone, otp } })).body.accessToken);
  const isIn = async (token: string) => (await callApi(backend, '/auth/me', { token })).status === 200;
  const [first, second] = [await enter(), await enter()];
  await callApi(backend, '/auth/logout', { method: 'POST', token: first });
  const third = await enter();
  expect(await Promise.all([accessToken, second, third].map(isIn))).toEqual([true, true, true]);
  await enter();
  expect(await Promise.all([accessToken, second, third].map(isIn))).toEqual([false, true, true]);
  settings.mostSessions = mostSessions;
});

/** How the owner is told, and where: [what changes, the account before it, how it is changed]. */
const CHANGES: readonly (readonly [string, (player: SignedInPlayer, phone: string) => Promise<unknown>])[] = [
  [
    'A senha',
    async ({ email }) => {
      await callApi(backend, '/auth/forgot-password', { body: { email } });
      const token = sentToken(backend, email);
      await callApi(backend, '/auth/reset-password', { body: { token, password: 'outra-pedra' } });
    },
  ],
  [
    'Uma senha',
    async ({ id, email, accessToken: token }) => {
      backend.service.accounts.find(id)!.password = null;
      await callApi(backend, '/auth/legacy-phone/credentials', {
        token,
        body: { email, password: 'outra-pedra' },
      });
    },
  ],
  [
    'Um PIN de saque',
    async ({ id, accessToken: token }) => {
      backend.service.accounts.find(id)!.withdrawPin = null;
      await callApi(backend, '/wallet/pin/set', { token, body: { pin: '739154', confirmPin: '739154' } });
    },
  ],
  [
    'O PIN de saque',
    async ({ accessToken: token, password }, phone) => {
      await callApi(backend, '/wallet/pin/reset/request', { token, body: { channel: 'sms', password } });
      const body = { otp: sentCode(backend, phone), pin: '739154', confirmPin: '739154' };
      await callApi(backend, '/wallet/pin/reset/confirm', { token, body });
    },
  ],
  [
    'O e-mail',
    async ({ accessToken: token }) => {
      const email = `${randomUUID()}@pedravox.example`;
      await callApi(backend, '/auth/profile', { method: 'PUT', token, body: { email, pin: '280495' } });
      await fetch(`${backend.url}/api/v1/auth/email/change/confirm?token=${sentToken(backend, email)}`);
    },
  ],
  [
    'O telefone',
    async ({ accessToken: token }) => {
      const newPhone = randomPhone();
      await callApi(backend, '/auth/phone/change/start', { token, body: { newPhone, pin: '280495' } });
      await callApi(backend, '/auth/phone/change/confirm', {
        token,
        body: { otp: sentCode(backend, newPhone) },
      });
    },
  ],
];

test('who holds the phone of somebody else makes a PIN, and moves neither phone nor e-mail with it', async () => {
  const { accessToken: token } = await signedInPlayer(backend, { phone: randomPhone(), phoneVerified: true });
  const pin = '739154';
  const ask = async (path: string, body: object, method?: string) =>
    (await callApi(backend, path, { token, body, method })).body.code;
  await ask('/wallet/pin/set', { pin, confirmPin: pin });
  expect(await ask('/auth/phone/change/start', { newPhone: randomPhone(), pin })).toBe('PIN_TOO_NEW');
  expect(await ask('/auth/profile', { email: 'thief@a.example', pin }, 'PUT')).toBe('PIN_TOO_NEW');
});

test.each(CHANGES)('%s does not change without a word to its owner', async (what, change) => {
  const phone = randomPhone();
  const owner = { phone, phoneVerified: true, cpf: exampleCpf(), withdrawPin: '280495' };
  const player = await signedInPlayer(backend, owner);
  await change(player, phone);
  for (const place of [phone, player.email])
    expect(backend.service.inbox.read(place)[0].text).toMatch(new RegExp(`^${what} .* Não foi você\\?`));
});

describe('who sends pictures that never end', () => {
  const { ofOnePlayer, mostAtOnce } = settings.uploads;
  const PATHS = ['/kyc/documents', '/social/moments'];

  interface Begun {
    /** None while it is read, 0 once it is hung up on. */
    status?: number;
    stop: () => void;
  }

  function begin(token: string, path: string): Begun {
    const form = request(`${backend.url}/api/v1${path}`, {
      method: 'POST',
      headers: {
        authorization: `Bearer ${token}`,
        'content-type': 'multipart/form-data; boundary=x',
        'content-length': 1_000_000,
      },
    });
    const begun: Begun = { stop: () => form.destroy() };
    form.on('response', ({ statusCode }) => (begun.status = statusCode));
    form.on('error', () => (begun.status ??= 0));
    form.write('--x');
    return begun;
  }

  test('is heard with few, of whatever kind, and many such players hold no more than some', async () => {
    const forms: Begun[] = [];
    const count = (wanted?: number) => forms.filter(({ status }) => status === wanted).length;
    for (let thieves = 1; thieves <= Math.ceil(mostAtOnce / ofOnePlayer.limit); thieves += 1) {
      const { accessToken } = await signedInPlayer(backend, { cpf: exampleCpf() });
      for (let time = 0; time < 2 * ofOnePlayer.limit; time += 1)
        forms.push(begin(accessToken, PATHS[time % PATHS.length]));
      await until(() => count(429) === thieves * ofOnePlayer.limit);
    }
    await until(() => count() === mostAtOnce);
    expect(count(0)).toBeGreaterThan(0);
    forms.forEach(({ stop }) => stop());
  });

  test('cannot take the place of somebody else, whose line is slow', async () => {
    const forms: Begun[] = [];
    const start = async (times: number) => {
      const { accessToken } = await signedInPlayer(backend, { cpf: exampleCpf() });
      for (let time = 0; time < times; time += 1) forms.push(begin(accessToken, PATHS[0]));
    };
    await start(1);
    for (let sent = 0; sent < 2 * mostAtOnce; sent += ofOnePlayer.limit) await start(ofOnePlayer.limit);
    await until(() => forms.filter(({ status }) => status === undefined).length === mostAtOnce);
    expect(forms[0].status).toBeUndefined();
    forms.forEach(({ stop }) => stop());
  });

  test.each(PATHS)('is refused at %s with anything but a form', async (path) => {
    const { accessToken: token } = await signedInPlayer(backend, { cpf: exampleCpf() });
    expect((await callApi(backend, path, { token, body: ['x'.repeat(100_000)] })).status).toBe(415);
  });
});

const OWN_PHONE = 'phone-of-the-owner';

/** What still gets its turn while strangers sign in by the dozen. */
const IN_TIME: readonly (readonly [string, (player: SignedInPlayer) => Promise<unknown>])[] = [
  ['the files of the app are read', () => readFile(__filename)],
  [
    'players sign in on their own phones',
    ({ email, password }) =>
      callApi(backend, '/auth/login', { headers: { 'x-device-id': OWN_PHONE }, body: { email, password } }),
  ],
  [
    'a PIN is checked',
    ({ accessToken: token }) =>
      callApi(backend, '/auth/account/close/request', { token, body: { pin: '280495' } }),
  ],
  [
    'whoever has a PIN, and sets a first one without end, holds up nobody',
    ({ accessToken: token }) =>
      many(20, () =>
        callApi(backend, '/wallet/pin/set', { token, body: { pin: '739154', confirmPin: '739154' } }),
      ),
  ],
];

test.each(IN_TIME)('while many strangers sign in, %s', async (_, act) => {
  const player = await signedInPlayer(backend, { withdrawPin: '280495' });
  backend.service.accounts.find(player.id)!.devices = [OWN_PHONE];
  let answered = 0;
  const signIns = many(60, async (time) => {
    const headers = { 'x-device-id': `device-number-${time}` };
    const body = { email: `${randomUUID()}@a.example`, password: 'x' };
    return callApi(backend, '/auth/login', { headers, body }).finally(() => (answered += 1));
  });
  await until(() => answered > 0);
  await act(player);
  expect(answered).toBeLessThan(30);
  await signIns;
});

test('many pictures that are made at once do not keep the service from reading the files of the app', async () => {
  const idsOf = (wanted: string) =>
    backend.service.catalogue.items.flatMap(({ id, category }) => (category === wanted ? id : []));
  const looks = idsOf('AVATAR').flatMap((avatar) =>
    idsOf('AVATAR_BACKGROUND').map((background) => `/cosmetics/appearance/${avatar}/${background}`),
  );
  let made = 0;
  const pictures = Promise.all(
    looks.map((look) => fetch(`${backend.url}/api/v1${look}`).finally(() => (made += 1))),
  );
  await until(() => made > 0);
  await readFile(__filename);
  expect(made).toBeLessThan(looks.length / 2);
  await pictures;
});

/** What makes the apps of others load anew, and then comes again and again: [what, the event, how]. */
const RELOADS: readonly (readonly [
  string,
  string,
  (thief: SignedInPlayer) => Promise<() => Promise<{ status: number }>>,
])[] = [
  [
    'an old link of a closed account',
    'social:visibility:changed',
    async ({ id, email, accessToken }) => {
      await callApi(backend, '/auth/email/verification/resend', { method: 'POST', token: accessToken });
      backend.service.accounts.change(id, { status: 'CLOSED', closedAt: clock.now() });
      return () => fetch(`${backend.url}/api/v1/auth/email/verify?token=${sentToken(backend, email)}`);
    },
  ],
  [
    'a post that is deleted already',
    'social:wall:changed',
    async ({ id, accessToken }) => {
      const post = backend.service.social.wall.post(id, 'Bom dia!');
      const remove = () =>
        callApi(backend, `/social/wall/${post.id}`, { method: 'DELETE', token: accessToken });
      await remove();
      return remove;
    },
  ],
];

test.each(RELOADS)('%s makes no app load anew', async (_, news, begin) => {
  const heard: string[] = [];
  const { accessToken: token } = await signedInPlayer(backend);
  const socket = await connectedSocket(backend, token, (opening) =>
    opening.onAny((event: string) => heard.push(event)),
  );
  socket.emit('social:wall:join');
  const count = async () => {
    await socket.timeout(1000).emitWithAck('conn:ping');
    return heard.filter((event) => event === news).length;
  };
  await count();
  const goOn = await begin(await signedInPlayer(backend, { emailVerified: false }));
  const before = await count();
  expect(before).toBeGreaterThan(0);
  for (let time = 0; time < 3; time += 1) expect((await goOn()).status).toBe(200);
  expect(await count()).toBe(before);
  socket.disconnect();
});

describe('who wants to hold up the others by a socket', () => {
  const isOpen = async (token: string, say: (socket: Socket) => void) => {
    const socket = await connectedSocket(backend, token);
    say(socket);
    return socket
      .timeout(1000)
      .emitWithAck('conn:ping')
      .then(
        () => true,
        () => false,
      )
      .finally(() => socket.disconnect());
  };

  test.each([
    ['a move', true, { gameId: 'x' }],
    ['a text in place of a record', true, 'x'.repeat(7000)],
    ['more than any app says', false, { gameId: 'x'.repeat(9000) }],
  ])('is heard with %s: %s', async (_, expected, payload) => {
    const { accessToken } = await signedInPlayer(backend);
    expect(await isOpen(accessToken, (socket) => socket.emit('game:move', payload))).toBe(expected);
  });

  test('has a few connections, and the latest ones hold', async () => {
    const { id, accessToken } = await signedInPlayer(backend);
    const sockets: Socket[] = [];
    for (let at = 0; at < settings.mostConnections + 2; at += 1)
      sockets.push(await connectedSocket(backend, accessToken));
    await until(() => sockets.slice(0, 2).every(({ connected }) => !connected));
    expect(sockets.slice(2).every(({ connected }) => connected)).toBe(true);
    backend.service.players.hangUp(id);
  });

  const poll = (query = '', body?: string) =>
    fetch(`${backend.url}/socket.io/?EIO=4&transport=polling${query}`, {
      method: body === undefined ? 'GET' : 'POST',
      body,
    });
  /** Gives what says something on the new connection, and whether it was heard. */
  const greet = async () => {
    const { sid } = JSON.parse((await (await poll()).text()).slice(1)) as { sid: string };
    return async (words: string) => (await poll(`&sid=${sid}`, words)).ok;
  };
  const PONG = '3';

  test('only shakes hands, holds few connections, and none of a player', async () => {
    const { mostNameless } = settings;
    settings.mostNameless = 10;
    const { accessToken } = await signedInPlayer(backend);
    const socket = await connectedSocket(backend, accessToken);
    const first = await greet();
    expect(await first(PONG)).toBe(true);
    for (let time = 1; time < 10; time += 1) await greet();
    const last = await greet();
    settings.mostNameless = mostNameless;
    expect([await first(PONG), await last(PONG), socket.connected]).toEqual([false, true, true]);
    socket.disconnect();
  });

  test('asks on and on, and reads nothing, is heard no more', async () => {
    const { accessToken: token } = await signedInPlayer(backend);
    const say = await greet();
    await say(`40${JSON.stringify({ token })}`);
    // What one connection asks for goes to all of the player's.
    for (let time = 0; time < 3; time += 1) {
      const socket = await connectedSocket(backend, token);
      for (let event = 0; event < 200; event += 1) socket.emit('queue:stats:request');
      await socket.timeout(1000).emitWithAck('conn:ping');
      socket.disconnect();
    }
    await say('42["queue:stats:request"]');
    expect(await say(PONG)).toBe(false);
  });
});
