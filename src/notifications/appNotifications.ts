import { Platform } from 'react-native';
import { signedInUserId } from '../store/auth.store';
import { useSettingsStore } from '../store/settings.store';
import {
  outcomeOf,
  mapActivationError,
  PushActivationError,
  type PushActivationOutcome,
} from './activationOutcome';
import { logNativePush } from './device/pushLog';
import { withTimeout } from './device/withTimeout';
import { isPushActive, registerPush, turnOffPush } from './devicePush';

const NATIVE_PUSH_ACTIVATION_TIMEOUT_MS = 120_000;

const isWanted = () => useSettingsStore.getState().notificationsEnabled;

/** Whether the player wants notifications, and calls for them reach this device. */
export async function areAppNotificationsActive(): Promise<boolean> {
  const userId = signedInUserId();
  return userId !== '' && isWanted() && isPushActive(userId);
}

/** Turns notifications on for the signed-in player. Rejects with the reason in words, and shows nothing itself. */
export async function activateAppNotifications(): Promise<void> {
  const userId = signedInUserId();
  if (!userId) throw new PushActivationError('Faça login para ativar notificações.', 'error');
  await registerPush(userId);
  await useSettingsStore.getState().setNotificationsEnabled(true);
}

/** The server may have denied, just before, that it knows the phone, and so have turned the switch off. */
async function verifyActivation(): Promise<PushActivationOutcome> {
  const pushActive = await isPushActive(signedInUserId());
  if (pushActive && !isWanted()) await useSettingsStore.getState().setNotificationsEnabled(true);
  const settingsOn = isWanted();
  logNativePush('areAppNotificationsActive result', { pushActive, settingsOn });
  if (pushActive && settingsOn) return outcomeOf('activated');
  logNativePush(
    pushActive
      ? 'activation finished: push active but settings off'
      : 'activation finished but native push inactive',
  );
  return outcomeOf(pushActive ? 'backend_status_false' : 'error');
}

async function tryActivation(): Promise<PushActivationOutcome> {
  if (await areAppNotificationsActive()) return outcomeOf('already_active');
  await withTimeout(activateAppNotifications(), NATIVE_PUSH_ACTIVATION_TIMEOUT_MS);
  return verifyActivation();
}

/** The same for those who tell the player how it went: never rejects. */
export async function requestAppNotificationActivation(): Promise<PushActivationOutcome> {
  const timeoutMs = NATIVE_PUSH_ACTIVATION_TIMEOUT_MS;
  logNativePush('activation start', { platform: Platform.OS, timeoutMs });
  try {
    return await tryActivation();
  } catch (failure) {
    const outcome = mapActivationError(failure);
    const { kind, diagnosticCode = null } = outcome;
    if (kind === 'timeout') logNativePush('activation timeout', { timeoutMs });
    const message = (failure instanceof Error ? failure.message : String(failure)).slice(0, 200);
    logNativePush('activation failed', { outcome: kind, diagnosticCode, message });
    return outcome;
  }
}

/** On this device. */
export async function turnOffAppNotifications(): Promise<void> {
  await turnOffPush(signedInUserId());
  await useSettingsStore.getState().setNotificationsEnabled(false);
}
