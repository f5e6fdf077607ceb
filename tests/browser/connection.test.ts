import { hurryUntil, passSplash, nextStatus, runApp, type RunningApp } from './openApp';

const AN_HOUR_MS = 60 * 60_000;
/** A notice that nothing takes away stays for longer. */
const BACK_WITHIN_MS = 8000;
/** One to each deployment, then five more: after these a start no longer asks who the player is. */
const PROFILE_REQUESTS = 7;
const SILENT_START_MS = 12_000;

let app: RunningApp;
beforeAll(async () => {
  app = await runApp();
});
afterAll(() => app.close());

test('a lost line comes back by itself, and a player who waits for it is told', async () => {
  const { page, playerId } = await app.visitAs('Ana');
  const heard: string[] = [];
  const timesHeard = (event: string) => heard.filter((frame) => frame.includes(event)).length;
  page.on('websocket', (socket) =>
    socket.on('framereceived', ({ payload }) => void heard.push(String(payload))),
  );

  app.service.line(playerId).cut(200);
  await hurryUntil(page, async () => timesHeard('conn:capabilities') > 0);
  app.service.players.send(playerId, 'test:news', {});
  expect(await nextStatus(page)).toBe(200);
  expect(timesHeard('test:news')).toBe(1);

  app.service.line(playerId).cut(AN_HOUR_MS);
  await page.reload();
  await passSplash(page);
  await page.getByText('Ana', { exact: true }).waitFor();
  const notice = page.getByText('Reconectando…');
  await hurryUntil(page, () => notice.isVisible());

  app.service.line(playerId).cut(0);
  await hurryUntil(page, () => notice.isHidden(), BACK_WITHIN_MS);
  await hurryUntil(page, () => page.getByText('R$ 0').isVisible());
});

test('money and coins that were asked for in vain come with the line', async () => {
  const { page, playerId } = await app.visitAs('Bia');
  let lost = 0;
  page.on('requestfailed', (request) => {
    if (request.url().endsWith('/auth/me')) lost += 1;
  });
  app.service.line(playerId).cut(AN_HOUR_MS);
  await page.reload();
  await passSplash(page);
  while (lost < PROFILE_REQUESTS) await page.clock.fastForward(1000);

  app.service.line(playerId).cut(0);
  await hurryUntil(page, () => page.getByText('R$ 0').isVisible());
  await hurryUntil(page, () => page.getByRole('button', { name: 'Moedas do Clube' }).isVisible());
});

test('on a line that takes everything and answers nothing the player soon stands in the lobby', async () => {
  const { page, playerId } = await app.visitAs('Caio');
  // Requests that are never answered would keep the browser from loading the page again.
  await page.getByText('Grátis').first().waitFor();
  app.service.line(playerId).delay(AN_HOUR_MS);
  await page.reload();
  const name = page.getByText('Caio', { exact: true });
  await hurryUntil(page, () => name.isVisible(), SILENT_START_MS);

  app.service.line(playerId).delay(0);
  await hurryUntil(page, () => page.getByText('R$ 0').isVisible());
});
