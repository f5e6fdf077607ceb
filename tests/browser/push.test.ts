import { setTimeout as wait } from 'node:timers/promises';
import type { CDPSession, Page, Worker } from 'playwright-core';
import type { PushNotice } from '../../backend/push/push';
import { openPushReceiver } from '../../backend/testing/pushReceiver';
import { until } from '../../backend/testing/until';
import { APP_URL } from '../helpers/chromium';
import { INBOX_PATH } from '../../backend/inboxPage/inboxPage';
import { WAIT_LIMIT_MS } from './hurry';
import { openTab, runApp, signIn, signOut, type RunningApp } from './openApp';

let app: RunningApp;
let receiver: Awaited<ReturnType<typeof openPushReceiver>>;

beforeAll(async () => {
  app = await runApp();
  receiver = await openPushReceiver();
});
afterAll(async () => {
  await app.close();
  await receiver.close();
});

const RENATA = 'renata@pedravox.example';
const APPROVED: PushNotice = {
  title: 'Identidade verificada',
  body: 'Seus documentos foram aprovados.',
  data: { type: 'kyc_approved' },
  lifeMs: 60_000,
};

/** Runs in the page, in the place of the browser's push service, which would be somewhere else. */
function subscribeTo(subscription: object): void {
  const KEY = 'test-subscription';
  const read = () =>
    localStorage.getItem(KEY) && {
      ...subscription,
      toJSON: () => subscription,
      unsubscribe: async () => localStorage.removeItem(KEY),
    };
  Object.assign(PushManager.prototype, {
    getSubscription: async () => read(),
    subscribe: async () => {
      localStorage.setItem(KEY, '1');
      return read();
    },
  });
}

/** A browser that allows notifications, and what it shows of them. */
async function visitReachable() {
  const page = await app.visit('/', { permissions: ['notifications'] });
  const context = page.context();
  await context.addInitScript(subscribeTo, receiver.subscription);
  await page.reload();
  await signIn(page, RENATA);
  const reminder = page.getByRole('dialog', { name: 'Não perca sua partida' });
  await reminder.waitFor();

  const devTools: CDPSession = await context.newCDPSession(page);
  let registrationId = '';
  devTools.on('ServiceWorker.workerRegistrationUpdated', ({ registrations }) => {
    registrationId = registrations.at(-1)?.registrationId ?? registrationId;
  });
  await devTools.send('ServiceWorker.enable');

  const worker = (): Worker => context.serviceWorkers()[0];
  const shown = () =>
    worker().evaluate(async () => {
      const { registration } = self as unknown as { registration: ServiceWorkerRegistration };
      return (await registration.getNotifications()).map(({ title }) => title);
    });
  const takeMessage = async () => {
    await until(() => receiver.received.length > 0, WAIT_LIMIT_MS);
    return JSON.stringify(receiver.received.shift()?.message);
  };
  const handOver = (data: string) =>
    devTools.send('ServiceWorker.deliverPushMessage', { origin: APP_URL, registrationId, data });
  return {
    page,
    reminder,
    shown,
    /** Hands the browser what the service has sent to it. */
    deliver: async () => handOver(await takeMessage()),
    /** Chromium at times forgets a notification as soon as it has shown it: the same message then comes again. */
    deliverUntilShown: async (title: string) => {
      const data = await takeMessage();
      await until(async () => {
        await handOver(data);
        await wait(500);
        return (await shown()).join() === title;
      }, WAIT_LIMIT_MS);
    },
    tap: () => worker().evaluate(tapNotification),
  };
}

/** Runs in the worker: a finger's tap. Gives the page that it opens; one that is open comes to the front. */
async function tapNotification(): Promise<string | null> {
  const scope = self as unknown as {
    registration: ServiceWorkerRegistration;
    clients: object;
    WindowClient: { prototype: object };
    NotificationEvent: new (type: string, init: object) => Event;
  };
  let opened: string | null = null;
  let done: Promise<unknown> = Promise.resolve();
  // Only a real tap may open windows.
  Object.assign(scope.clients, { openWindow: async (page: string) => void (opened = page) });
  Object.assign(scope.WindowClient.prototype, { focus: async () => undefined });
  const [notification] = await scope.registration.getNotifications();
  const event = new scope.NotificationEvent('notificationclick', { notification });
  Object.assign(event, { waitUntil: (work: Promise<unknown>) => (done = work) });
  self.dispatchEvent(event);
  await done;
  return opened;
}

const identityPage = (page: Page) => page.getByRole('heading', { name: 'Verificação de identidade' });

async function visitActivated() {
  const visitor = await visitReachable();
  await visitor.reminder.getByRole('button', { name: 'Ativar notificações' }).click();
  await visitor.reminder.waitFor({ state: 'hidden' });
  const playerId = (await visitor.page.evaluate(() => localStorage.getItem('web_push_account')))!;
  return { ...visitor, playerId, call: (notice = APPROVED) => app.service.push.send(playerId, notice) };
}

test('a player who accepts the reminder is called, and a tap leads to what it is about', async () => {
  const { page, call, deliverUntilShown, shown, tap } = await visitActivated();
  call();
  await deliverUntilShown('Identidade verificada');
  expect(await tap()).toBeNull();
  await identityPage(page).waitFor();
  expect(await shown()).toEqual([]);

  // Of another kind: Chromium may still be closing the first one, and would take its successor along.
  call({ ...APPROVED, title: 'Envie seus documentos de novo', data: { type: 'kyc_rejected' } });
  await deliverUntilShown('Envie seus documentos de novo');
  // The inbox is no page of the app: the same tap has to open one.
  await page.goto(INBOX_PATH);
  const address = await tap();
  await identityPage(await openTab(page.context(), address!)).waitFor();
});

test('the notification of a match goes with its proposal', async () => {
  const { page, playerId, deliverUntilShown, shown } = await visitActivated();
  const { id: rivalId } = await app.backend.addPlayer({ name: 'Caio' });
  const { proposals } = app.service;
  await page.goto(INBOX_PATH);
  proposals.propose({
    id: 'match-1',
    mode: 'INDIVIDUAL_1V1',
    players: [playerId, rivalId],
    onCancelled: () => undefined,
  });
  await deliverUntilShown('Partida encontrada');
  await page.goto('/');
  await page.getByRole('button', { name: 'Aceitar partida' }).waitFor();
  expect(await shown()).toEqual(['Partida encontrada']);
  proposals.decline(rivalId, 'match-1');
  await until(async () => (await shown()).length === 0, WAIT_LIMIT_MS);
});

test('a browser that its player has left shows nothing more, and old calls lead to the sign-in', async () => {
  const { page, call, deliver, deliverUntilShown, shown } = await visitActivated();
  call();
  await deliverUntilShown('Identidade verificada');
  call();
  await signOut(page);
  expect(await shown()).toEqual([]);
  await deliver();
  await page.goto('/identidade');
  await page.getByPlaceholder('E-mail').waitFor();
  expect(await shown()).toEqual([]);
});
