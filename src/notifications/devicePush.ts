import { cancelAllLocalNotifications } from '../platform/localNotifications';
import { hasPushNotifications, readPushPermission } from '../platform/pushToken';
import { api } from '../services/api';
import { httpStatus, readApiError } from '../services/apiErrors';
import { requestDeadline } from '../services/requestDeadline';
import { readStoredAccessToken } from '../services/tokenStorage';
import { signedInUserId } from '../store/auth.store';
import { useSettingsStore } from '../store/settings.store';
import { asRecord } from '../utils/readFields';
import { accountChanged, PushActivationError, refusedByBackend } from './activationOutcome';
import {
  readPendingDetach,
  readPushBinding,
  removePendingDetach,
  removePushBinding,
  storePendingDetach,
  storePushBinding,
  type NativePushBinding,
} from './device/pushBinding';
import { logNativePush, redactPushToken } from './device/pushLog';
import { requestPushToken } from './device/requestPushToken';

const PATH = '/auth/push-token';
const STATUS_LIFE_MS = 120_000;
/** A player who joins a queue waits for the answer. */
const STATUS_LIMIT_MS = 3000;

/** What the server last said of a token. */
let known: (NativePushBinding & { active: boolean; at: number }) | null = null;
/** A registration that a detach has overtaken must not stand. */
let detaches = 0;

let lastChange: Promise<unknown> = Promise.resolve();

/** One after the other: of two requests on their way the server might hear the first one last. */
function inTurn<Result>(change: () => Promise<Result>): Promise<Result> {
  const done = lastChange.then(change);
  lastChange = done.catch(() => undefined);
  return done;
}

const isFor = (a: Partial<NativePushBinding> | null, b: NativePushBinding) =>
  a?.userId === b.userId && a.token === b.token;

async function forgetBinding(): Promise<void> {
  known = null;
  await removePushBinding();
}

async function postToken(token: string): Promise<void> {
  logNativePush(`POST ${PATH} start`, { token: redactPushToken(token) });
  try {
    await api.post(PATH, { token });
  } catch (failure) {
    const { error } = readApiError(asRecord(asRecord(failure).response).data);
    logNativePush(`POST ${PATH} failed`, {
      httpStatus: httpStatus(failure) ?? null,
      error: error?.slice(0, 200) ?? null,
      token: redactPushToken(token),
    });
    throw refusedByBackend(failure);
  }
  logNativePush(`POST ${PATH} success`, { token: redactPushToken(token) });
}

async function tellPendingDetach(userId: string): Promise<void> {
  const pending = await readPendingDetach();
  if (pending?.userId !== userId || !(await readStoredAccessToken())) return;
  const { token } = pending;
  await api.delete(PATH, { data: { token } }).then(removePendingDetach, () => undefined);
}

/** Tells the server what it could not hear when this player left. */
const flushPendingNativePushDetach = (userId: string): Promise<void> =>
  inTurn(() => tellPendingDetach(userId));

/** The server is to call the player with this token no more. It hears so now, or when they are back. */
async function disown(binding: NativePushBinding): Promise<void> {
  await storePendingDetach(binding);
  flushPendingNativePushDetach(binding.userId).catch(() => undefined);
}

async function unbind(): Promise<void> {
  const { userId, token } = await readPushBinding();
  if (userId && token) await storePendingDetach({ userId, token });
  await forgetBinding();
  await cancelAllLocalNotifications().catch(() => undefined);
  await tellPendingDetach(userId ?? signedInUserId());
}

async function bind(binding: NativePushBinding, refuseIfOver: () => void): Promise<void> {
  // The system may have asked the player for long.
  refuseIfOver();
  const { userId, token } = await readPushBinding();
  try {
    await postToken(binding.token);
    refuseIfOver();
  } catch (failure) {
    // Without a clear no the server may have taken the token all the same.
    const isOpen = (httpStatus((failure as Error).cause) ?? 500) >= 500;
    if (isOpen && token !== binding.token) await disown(binding);
    throw failure;
  }
  await storePushBinding(binding);
  known = { ...binding, active: true, at: Date.now() };
  // A late retry would take this registration away.
  if ((await readPendingDetach())?.token === binding.token) await removePendingDetach();
  if (userId && token && token !== binding.token) await disown({ userId, token });
}

/** Calls for the player reach this phone from now on. Rejects with the reason in words. */
export async function registerPush(userId: string): Promise<void> {
  const detachesBefore = detaches;
  const refuseIfOver = () => {
    if (detaches !== detachesBefore || signedInUserId() !== userId) throw accountChanged();
  };
  refuseIfOver();
  await flushPendingNativePushDetach(userId);
  await inTurn(async () => {
    const former = await readPushBinding();
    if (former.userId && former.userId !== userId) await unbind();
  });
  if (!hasPushNotifications())
    throw new PushActivationError('Notificações não disponíveis neste app.', 'error');
  const token = await requestPushToken();
  await inTurn(() => bind({ userId, token }, refuseIfOver));
}

/** No calls for the player reach this phone any more; what the server cannot hear now it hears later. */
export async function detachPush(): Promise<void> {
  detaches += 1;
  if (hasPushNotifications()) await inTurn(unbind);
}

/** The player wants no more calls here. */
export const turnOffPush = (_userId: string): Promise<void> => detachPush();

/** The app has come up with the player who was signed in before. Rejects when the phone could not be registered. */
export async function resumePush(userId: string): Promise<void> {
  const settings = useSettingsStore.getState();
  await Promise.all([flushPendingNativePushDetach(userId), settings.loadFromStorage()]);
  if (!useSettingsStore.getState().notificationsEnabled) return;
  await registerPush(userId);
  // Until then the server may have said that it does not know the phone, which turns the switch off.
  await settings.setNotificationsEnabled(true);
}

async function askServer(binding: NativePushBinding): Promise<boolean> {
  const before = known;
  const ask = (signal: AbortSignal) =>
    api.get(`${PATH}/status`, { params: { token: binding.token }, signal, tellsOwnErrors: true });
  const { data } = await requestDeadline(ask, STATUS_LIMIT_MS);
  const active = asRecord(data).active === true;
  // The answer may be about a player who has left meanwhile, or older than a new registration.
  const isNews = async () => known === before && isFor(await readPushBinding(), binding);
  if (active) {
    if (await isNews()) known = { ...binding, active, at: Date.now() };
    return true;
  }
  return inTurn(async () => {
    if (!(await isNews())) return isFor(known, binding);
    await forgetBinding();
    await useSettingsStore.getState().setNotificationsEnabled(false);
    return false;
  });
}

export const canOfferPush = (): boolean => true;

/** Announcements ask for it in browsers only. */
export const invitesToPush = async (_userId: string): Promise<boolean> => false;

/** Whether calls for the player reach this phone. */
export async function isPushActive(userId: string): Promise<boolean> {
  if (!hasPushNotifications()) return false;
  const status = await readPushPermission().catch(() => undefined);
  const { token, userId: boundId } = await readPushBinding();
  if (status !== 'granted' || boundId !== userId || !token) return false;
  const binding = { userId, token };
  const answer = isFor(known, binding) ? known : null;
  if (answer && Date.now() - answer.at < STATUS_LIFE_MS) return answer.active;
  return askServer(binding).catch(() => answer?.active ?? false);
}

/** A phone's notification of a match goes with its tap. */
export const closeMatchNotification = async (_gameId: string): Promise<void> => undefined;
