// Shows what the service tells a player, also while no page of the app is open.

/** Where the worker, which is stopped between two messages, keeps for whom the browser has subscribed. */
const STORE = 'push';
const BINDING = '/push-binding';

/** Same origin, but not the app. */
const OTHER_PAGES = /^\/(admin|caixa-de-entrada|parceira-de-identidade)(\/|$)/;

/** An app in front of the player says these itself. */
const TOLD_BY_APP = /^(match_proposal|TOURNAMENT_MATCH_READY|tournament_(reminder|starting)|TOURNAMENT_REMINDER_\d+)$/;

async function readBinding() {
  const stored = await (await caches.open(STORE)).match(BINDING);
  return stored ? stored.json() : { userId: null, enabled: false };
}

async function bind({ userId, enabled }) {
  await (await caches.open(STORE)).put(BINDING, new Response(JSON.stringify({ userId, enabled })));
  // What still stands there was for the player before.
  for (const notification of await self.registration.getNotifications()) notification.close();
}

/** The match has begun, or will not. */
async function closeProposal(gameId) {
  for (const notification of await self.registration.getNotifications({ tag: 'match_proposal' }))
    if (notification.data.tap.gameId === gameId) notification.close();
}

async function appWindows() {
  const windows = await self.clients.matchAll({ type: 'window', includeUncontrolled: true });
  return windows.filter(({ url }) => !OTHER_PAGES.test(new URL(url).pathname));
}

async function show({ playerId, title, body, data, page }) {
  const { userId, enabled } = await readBinding();
  if (!enabled || playerId !== userId) return;
  const isInFront = (await appWindows()).some(({ visibilityState }) => visibilityState === 'visible');
  if (isInFront && TOLD_BY_APP.test(data.type)) return;
  await self.registration.showNotification(title, {
    body,
    icon: '/app-icon.png',
    lang: 'pt-BR',
    // The newest of a kind takes the place of the one before, and is heard as well.
    tag: data.type,
    renotify: true,
    data: { tap: data, page },
  });
}

async function follow({ tap, page }) {
  const [app] = await appWindows();
  if (!app) return self.clients.openWindow(page);
  app.postMessage({ type: 'PUSH_TAP', data: tap });
  return app.focus();
}

// A new version has nothing to wait for: it serves no pages.
self.addEventListener('install', () => self.skipWaiting());

self.addEventListener('message', (event) => {
  const { type, gameId } = event.data ?? {};
  if (type === 'PUSH_BINDING')
    event.waitUntil(bind(event.data).then(() => event.ports[0]?.postMessage(true)));
  if (type === 'MATCH_TERMINATE') event.waitUntil(closeProposal(gameId));
});

self.addEventListener('push', (event) => {
  if (event.data) event.waitUntil(show(event.data.json()));
});

self.addEventListener('notificationclick', (event) => {
  event.notification.close();
  event.waitUntil(follow(event.notification.data));
});
