import { cancelAllLocalNotifications } from '../platform/localNotifications';
import { hasPushNotifications, readPushPermission } from '../platform/pushToken';
import { api } from '../services/api';
import { httpStatus, readApiError } from '../services/apiErrors';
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

/** What the server last said of a token. */
let known: (NativePushBinding & { active: boolean; at: number }) | null = null;
/** A registration that a detach has overtaken must not stand. */
let detaches = 0;

const isFor = (a: Partial<NativePushBinding> | null, b: NativePushBinding) =>
  a?.userId === b.userId && a.token === b.token;

const deleteToken = (token: string) => api.delete(PATH, { data: { token } });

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

/** The player has left while the server was told: it has to forget them again, now or when they are back. */
async function takeBack(late: NativePushBinding): Promise<void> {
  const { userId, token } = await readPushBinding();
  if (token === late.token && userId !== late.userId) return;
  await storePendingDetach(late);
  if (await readStoredAccessToken()) await flushPendingDetach(late.userId);
}

/** Calls for the player reach this phone from now on. Rejects with the reason in words. */
export async function registerPush(userId: string): Promise<void> {
  if (signedInUserId() !== userId) throw accountChanged();
  await flushPendingDetach(userId);
  const former = await readPushBinding();
  if (former.userId && former.userId !== userId) await detachPush();
  const detachesBefore = detaches;
  if (!hasPushNotifications())
    throw new PushActivationError('Notificações não disponíveis neste app.', 'error');
  const binding = { userId, token: await requestPushToken() };
  // The system may have asked the player for long.
  if (signedInUserId() !== userId) throw accountChanged();
  await postToken(binding.token);
  if (detaches !== detachesBefore || signedInUserId() !== userId) {
    await takeBack(binding);
    throw accountChanged();
  }
  await storePushBinding(binding);
  known = { ...binding, active: true, at: Date.now() };
  // A late retry would take this registration away.
  if ((await readPendingDetach())?.token === binding.token) await removePendingDetach();
}

/** No calls for the player reach this phone any more; what the server cannot hear now it hears later. */
export async function detachPush(): Promise<void> {
  detaches += 1;
  if (!hasPushNotifications()) return;
  const { userId, token } = await readPushBinding();
  if (userId && token) await storePendingDetach({ userId, token });
  // Before the server answers: by then the phone may be registered for the next player.
  await forgetBinding();
  await cancelAllLocalNotifications().catch(() => undefined);
  if (userId) await flushPendingDetach(userId);
}

/** The player wants no more calls here. */
export const turnOffPush = (_userId: string): Promise<void> => detachPush();

/** Tells the server what it could not hear when this player left. */
async function flushPendingDetach(userId: string): Promise<void> {
  const pending = await readPendingDetach();
  if (pending?.userId === userId) await deleteToken(pending.token).then(removePendingDetach, () => undefined);
}

/** The app has come up with the player who was signed in before. Rejects when the phone could not be registered. */
export async function resumePush(userId: string): Promise<void> {
  const settings = useSettingsStore.getState();
  await Promise.all([flushPendingDetach(userId), settings.loadFromStorage()]);
  if (useSettingsStore.getState().notificationsEnabled) await registerPush(userId);
}

async function askServer(binding: NativePushBinding): Promise<boolean> {
  const { data } = await api.get(`${PATH}/status`, { params: { token: binding.token } });
  const active = asRecord(data).active === true;
  // The answer may be about a player who has left meanwhile.
  if (!isFor(await readPushBinding(), binding)) return active;
  known = { ...binding, active, at: Date.now() };
  if (!active) {
    await forgetBinding();
    await useSettingsStore.getState().setNotificationsEnabled(false);
  }
  return active;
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
