/*
 * Checks liquidity alerts, counts of searching players and open tables, over HTTP as well as over
 * sockets. One backend serves all the tests, so each of them makes new players instead of relying
 * on what an earlier one left. Every player gets a connected socket, which is kept in a list so
 * that all can be disconnected before the backend closes.
 */
import type { Socket } from 'socket.io-client';
import { startBackend, type Backend } from '../startBackend';
import { callApi } from '../testing/callApi';
import { connectedSocket } from '../testing/connectPlayer';
import { signedInPlayer } from '../testing/signedInPlayer';

const ALERTS = '/notifications/liquidity-alerts';
const JOIN = { mode: 'INDIVIDUAL_1V1', betAmount: 0, background: false };

let backend: Backend;
const sockets: Socket[] = [];

beforeAll(async () => {
  backend = await startBackend({ port: 0, pauses: 0 });
  // The counts below expect Ana to be the only one searching, so the house must stay out of the
  // queue.
  backend.service.queue.sendHouse(false);
});
afterAll(async () => {
  sockets.forEach((socket) => socket.disconnect());
  await backend.close();
});

async function newPlayer() {
  const { accessToken: token } = await signedInPlayer(backend);
  const socket = await connectedSocket(backend, token);
  sockets.push(socket);
  return {
    call: async (path: string, method?: string, body?: object) =>
      callApi(backend, path, { token, method, body }),
    // Waits for the acknowledgement of the event and rejects if none comes within two seconds.
    ask: (event: string, payload: object) => socket.timeout(2000).emitWithAck(event, payload),
    /** What is said in answer to the event. */
    hear: (answer: string, event: string, payload?: object) =>
      new Promise((resolve) => {
        // The listener has to be in place before the event goes out, or a quick answer would be
        // missed. Without an answer the promise stays open until the test itself times out.
        socket.once(answer, resolve);
        socket.emit(event, payload);
      }),
  };
}

test('alerts are kept for each player, and wrong ones change nothing', async () => {
  const [ana, bia] = [await newPlayer(), await newPlayer()];
  const before = Date.now();
  const wanted = { enabled: true, stakes: [0, 5], durationMinutes: 30 };
  const { body } = await ana.call(ALERTS, 'PUT', wanted);
  expect(body).toMatchObject({ enabled: true, stakes: [0, 5], pushActive: false });
  // Measured from before the call, so the time the request took is included. Rounding to minutes
  // absorbs it: 1,800,040 ms still gives 30.
  const lastsMs = Date.parse(String(body.availableUntil)) - before;
  expect(Math.round(lastsMs / 60_000)).toBe(30);

  // In order: nothing at all, no details, text in place of a boolean, no stakes, a stake that is
  // not offered, and a duration that is not offered.
  for (const wrong of [
    {},
    { enabled: true },
    { ...wanted, enabled: 'true' },
    { ...wanted, stakes: [] },
    { ...wanted, stakes: [3] },
    { ...wanted, durationMinutes: 45 },
  ])
    expect((await ana.call(ALERTS, 'PUT', wrong)).status).toBe(400);
  // Equal down to availableUntil, so none of the refused bodies replaced or prolonged the setting.
  expect((await ana.call(ALERTS)).body).toEqual(body);
  expect((await bia.call(ALERTS)).body).toMatchObject({ enabled: false, stakes: [] });
  // Turning alerts off needs neither stakes nor a duration, and it clears the end time.
  expect((await ana.call(ALERTS, 'PUT', { enabled: false })).body).toMatchObject({
    enabled: false,
    availableUntil: null,
  });
});

test('who searches shows in the counts of the others, and is told that somebody is called', async () => {
  const [ana, bia] = [await newPlayer(), await newPlayer()];
  await bia.call(ALERTS, 'PUT', { enabled: true, stakes: [0], durationMinutes: 60 });
  const joined = await ana.hear('queue:joined', 'queue:join', JOIN);
  // Bia's alert covers stake 0, the one Ana searches at, so the reply comes with an open table.
  expect(joined).toEqual({ openTable: { betAmount: 0, expiresAt: expect.any(String) } });

  const counts = '/notifications/liquidity-counts?mode=INDIVIDUAL_1V1';
  const one = { mode: 'INDIVIDUAL_1V1', byStake: { 0: { searching: 1 } } };
  // Bia sees Ana, while Ana, who is the only one searching, gets empty counts because the asker is
  // left out.
  expect((await bia.call(counts)).body).toEqual(one);
  expect((await ana.call(counts)).body).toEqual({ ...one, byStake: {} });
  // The socket gives the same counts as HTTP, here without a payload to name the mode.
  expect(await bia.hear('liquidity:counts', 'liquidity:counts:request')).toEqual(one);
  expect((await bia.call('/notifications/liquidity-counts?mode=CHESS')).status).toBe(400);
});

test('a table that is not there has closed, without a word that the app would show', async () => {
  const ana = await newPlayer();
  const { status, body } = await ana.call('/notifications/open-tables/none');
  expect([status, body.error]).toEqual([404, undefined]);
  expect(await ana.ask('open-table:get', { openTableId: 'none' })).toEqual({ ok: false, openTable: null });
  // A payload without an id still has to be acknowledged with a refusal, or ask would run into its
  // timeout.
  expect(await ana.ask('open-table:join', {})).toMatchObject({ ok: false, code: 'OPEN_TABLE_EXPIRED' });
});
