import { supportsWebPush, isIosWebDevice, isStandaloneWebApp } from '../platform/browserPush';
import { getItem, removeItem, setItem } from '../platform/storage';
import { api } from '../services/api';
import { signedInUserId } from '../store/auth.store';
import { useSettingsStore } from '../store/settings.store';
import { WEB_PUSH_KEY } from '../utils/buildSettings';
import { asRecord } from '../utils/readFields';
import { accountChanged, PushActivationError, refusedByBackend } from './activationOutcome';
import { bindPushWorker, findPushWorker, startPushWorker } from './device/pushWorker';
import { withTimeout } from './device/withTimeout';

const SUBSCRIPTIONS = '/notifications/subscriptions';
const ACCOUNT_KEY = 'web_push_account';
const SERVICE_KEY = 'web_push_vapid_public_key';
const PUSH_ACTIVATION_TIMEOUT_MS = 25_000;
const STATUS_LIFE_MS = 120_000;
/** A player who joins a queue waits for the answer. */
const STATUS_LIMIT_MS = 3000;

/** 65 bytes, of which the first is 4. */
const PUBLIC_KEY = /^B[A-P][\w-]{85}$/;

export type PushStatus = 'ready' | 'unsupported' | 'denied' | 'unavailable';

/** Whether this browser can be subscribed. */
export function pushStatus(): PushStatus {
  if (!supportsWebPush()) return 'unsupported';
  if (!PUBLIC_KEY.test(WEB_PUSH_KEY)) return 'unavailable';
  return Notification.permission === 'denied' ? 'denied' : 'ready';
}

/** An iPhone's player is told how to get there. */
const needsHomeScreen = () => isIosWebDevice() && !isStandaloneWebApp() && !supportsWebPush();

/** Whether it makes sense to ask the player for notifications. */
export const canOfferPush = (): boolean => pushStatus() === 'ready' || needsHomeScreen();

/** Whether an announcement may ask for them. */
export const invitesToPush = async (userId: string): Promise<boolean> =>
  pushStatus() === 'ready' && !(await isPushActive(userId));

/** The newest registration; null once its player has left or has given up waiting, for then it must not stand. */
let newest: symbol | null = null;

/** The subscription that the server knew when it was last asked. */
let known: { endpoint: string; at: number } | null = null;

const refusals: Record<Exclude<PushStatus, 'ready'>, () => PushActivationError> = {
  unsupported: () =>
    new PushActivationError(
      'Não disponível neste dispositivo',
      needsHomeScreen() ? 'ios_install_required' : 'unsupported',
    ),
  denied: () => new PushActivationError('Notificações bloqueadas no navegador', 'permission_denied'),
  unavailable: () => new PushActivationError('Indisponível no momento', 'unavailable'),
};

function explainSubscribeFailure(failure: unknown): PushActivationError {
  const { name, message } = failure as Error;
  if (name !== 'NotAllowedError') return new PushActivationError(message, 'subscribe_failed');
  return Notification.permission === 'denied'
    ? new PushActivationError(
        'Notificações bloqueadas no navegador. Libere nas configurações do site.',
        'permission_denied',
      )
    : new PushActivationError('Permissão de notificações não concedida.', 'permission_dismissed');
}

async function subscribe({ pushManager }: ServiceWorkerRegistration): Promise<PushSubscription> {
  // One of before may belong to another key of the service, or be known to it as somebody else's.
  await (await pushManager.getSubscription())?.unsubscribe();
  const options = { userVisibleOnly: true, applicationServerKey: WEB_PUSH_KEY };
  return pushManager.subscribe(options).catch((failure: unknown) => {
    throw explainSubscribeFailure(failure);
  });
}

async function activate(userId: string, own: symbol): Promise<void> {
  const refuseIfOver = () => {
    if (newest !== own || signedInUserId() !== userId) throw accountChanged();
  };
  const worker = await startPushWorker();
  const subscription = await subscribe(worker);
  try {
    refuseIfOver();
    await api.post(SUBSCRIPTIONS, { ...subscription.toJSON(), expectedUserId: userId });
    refuseIfOver();
    await bindPushWorker(worker, userId);
    refuseIfOver();
    await Promise.all([setItem(ACCOUNT_KEY, userId), setItem(SERVICE_KEY, WEB_PUSH_KEY)]);
    known = { endpoint: subscription.endpoint, at: Date.now() };
  } catch (failure) {
    // The browser has one subscription, which by now may be that of a newer registration.
    if (newest === own || newest === null)
      await Promise.allSettled([bindPushWorker(worker, null), subscription.unsubscribe()]);
    throw refusedByBackend(failure);
  }
}

/** Calls for the player reach this browser from now on. Rejects with the reason in words. */
export async function registerPush(userId: string): Promise<void> {
  const status = pushStatus();
  if (status !== 'ready') throw refusals[status]();
  const own = Symbol();
  newest = own;
  try {
    await withTimeout(activate(userId, own), PUSH_ACTIVATION_TIMEOUT_MS);
  } catch (failure) {
    if (newest === own) newest = null;
    throw failure;
  }
}

/** No calls for the player reach this browser any more, whatever of this fails. */
export async function detachPush(): Promise<void> {
  newest = null;
  known = null;
  const worker = supportsWebPush() ? await findPushWorker().catch(() => undefined) : undefined;
  const subscription = await worker?.pushManager.getSubscription().catch(() => null);
  await Promise.allSettled([
    removeItem(ACCOUNT_KEY),
    worker && bindPushWorker(worker, null),
    subscription?.unsubscribe(),
    subscription && api.delete(SUBSCRIPTIONS, { data: { endpoint: subscription.endpoint } }),
  ]);
}

/** A push service can give a subscription up that the browser still holds: then only the server knows. */
async function isKnownToServer({ endpoint }: PushSubscription): Promise<boolean> {
  if (known?.endpoint === endpoint && Date.now() - known.at < STATUS_LIFE_MS) return true;
  const request = { params: { endpoint }, timeout: STATUS_LIMIT_MS, tellsOwnErrors: true };
  const reply = await api.get(SUBSCRIPTIONS, request).catch(() => null);
  if (reply && asRecord(reply.data).active !== true) return false;
  known = { endpoint, at: Date.now() };
  return true;
}

/** Whether calls for the player reach this browser. */
export async function isPushActive(userId: string): Promise<boolean> {
  if (pushStatus() !== 'ready' || Notification.permission !== 'granted') return false;
  const [account, serviceKey] = await Promise.all([getItem(ACCOUNT_KEY), getItem(SERVICE_KEY)]);
  if (account !== userId || serviceKey !== WEB_PUSH_KEY) return false;
  const subscription = await (await findPushWorker())?.pushManager.getSubscription();
  if (!subscription) return false;
  const asked = newest;
  if (await isKnownToServer(subscription)) return true;
  // The answer may be older than a new registration.
  if (newest !== asked) return false;
  await detachPush();
  await useSettingsStore.getState().setNotificationsEnabled(false);
  return false;
}

/** The player wants no more calls here, which the service has to hear first. */
export async function turnOffPush(userId: string): Promise<void> {
  await api.put('/notifications/preference', { enabled: false, expectedUserId: userId });
  await detachPush();
}

/** A browser remembers by itself for whom it has subscribed. */
export const resumePush = async (_userId: string): Promise<void> => undefined;

/** Its proposal has ended: a tap would lead to nothing. */
export async function closeMatchNotification(gameId: string): Promise<void> {
  const worker = supportsWebPush() ? await findPushWorker() : undefined;
  worker?.active?.postMessage({ type: 'MATCH_TERMINATE', gameId });
}
