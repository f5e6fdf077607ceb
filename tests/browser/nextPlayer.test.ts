/*
 * Signs one player out and another in on the same page, and then looks for traces of the first.
 * Two late arrivals are provoked on purpose: a profile reply held back since before the sign-out,
 * and a socket message addressed to the first player.
 */
import type { Page } from 'playwright-core';
import { comeBackTo, nextStatus, runApp, signIn, signOut, type RunningApp } from './openApp';

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

/** All that leaves the page, and all that its sockets bring in. */
function recordTraffic(page: Page): string[] {
  const lines: string[] = [];
  page.on('request', (request) => {
    const { authorization } = request.headers();
    lines.push([request.url(), authorization, request.postData()].join(' '));
  });
  page.on('websocket', (socket) => {
    socket.on('framesent', ({ payload }) => lines.push(`sent ${payload}`));
    socket.on('framereceived', ({ payload }) => lines.push(`received ${payload}`));
  });
  return lines;
}

/** Keeps the next profile on its way until the returned function lets it through. */
async function holdProfile(page: Page): Promise<() => void> {
  // The promise runs its callback at once, so the real resolver has replaced this empty function
  // before anything is returned.
  let release = () => {};
  const released = new Promise<void>((resolve) => {
    release = resolve;
  });
  const holdReply = async (route: Parameters<Parameters<Page['route']>[1]>[0]) => {
    // Fetched before the wait, so the reply belongs to the first player however late it is let
    // through. With `times: 1` the next player's own request passes freely.
    const response = await app.fetch(route);
    await released;
    await route.fulfill({ response });
  };
  await page.route('**/auth/me', holdReply, { times: 1 });
  return release;
}

test('nothing of a player reaches the one who plays next on the same page', async () => {
  const page = await app.visit();
  await signIn(page, 'renata@pedravox.example');
  await page.getByRole('img', { name: 'Avatar de Renata' }).waitFor();
  const [playerId, token] = await page.evaluate(() => [
    JSON.parse(localStorage.getItem('auth_user_cache') ?? '{}').id as string,
    localStorage.getItem('access_token') ?? '',
  ]);
  const releaseProfile = await holdProfile(page);
  // Set up before the request is provoked, which could otherwise be missed.
  const asked = page.waitForRequest('**/auth/me');
  await comeBackTo(page);
  await asked;
  await signOut(page);

  // Recording starts after the sign-out, as the first player's own requests rightly carry the
  // token.
  const traffic = recordTraffic(page);
  await signIn(page, 'davi@pedravox.example');
  await page.getByText('R$ 12').waitFor();
  releaseProfile();
  app.service.players.send(playerId, 'match:proposal', { gameId: playerId });
  await nextStatus(page);
  await nextStatus(page);

  expect(await page.getByText('Davi').count()).toBe(1);
  const shown = await page.content();
  // A token that was not found is `''`, which every text includes, so the test then fails instead
  // of passing emptily.
  for (const trace of [playerId, token, 'renata', 'Renata'])
    expect([shown, ...traffic].filter((text) => text.includes(trace))).toEqual([]);
});
