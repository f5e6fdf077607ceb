import Constants from 'expo-constants';
import { getNotificationsModule } from './getNotificationsModule';

interface NotificationChannel {
  id: string;
  name: string;
  /** For what cannot wait: it comes up over other apps and vibrates. */
  isUrgent: boolean;
}

const VIBRATION_MS = [0, 250, 250, 250];

export const hasPushNotifications = (): boolean => getNotificationsModule() !== null;

/** Names this app to the Expo push service; null in a build without one. */
export function readPushProjectId(): string | null {
  const extra = Constants.expoConfig?.extra as { eas?: { projectId?: unknown } } | undefined;
  const id = extra?.eas?.projectId ?? Constants.easConfig?.projectId;
  return typeof id === 'string' && id ? id : null;
}

export async function readPushPermission(): Promise<string | undefined> {
  return (await getNotificationsModule()?.getPermissionsAsync())?.status;
}

export async function askPushPermission(): Promise<string | undefined> {
  return (await getNotificationsModule()?.requestPermissionsAsync())?.status;
}

export async function createNotificationChannel({ id, name, isUrgent }: NotificationChannel): Promise<void> {
  const module = getNotificationsModule();
  const importance = module?.AndroidImportance[isUrgent ? 'HIGH' : 'DEFAULT'];
  if (importance === undefined) return;
  await module?.setNotificationChannelAsync(id, {
    name,
    importance,
    ...(isUrgent && { vibrationPattern: VIBRATION_MS }),
  });
}

export async function readPushToken(projectId: string): Promise<string> {
  return (await getNotificationsModule()?.getExpoPushTokenAsync({ projectId }))?.data ?? '';
}
