import { getNotificationsModule } from './getNotificationsModule';

interface LocalNotification {
  /** A later one with the same id takes its place. */
  id: string;
  title: string;
  body: string;
  delaySeconds: number;
}

/** Only where the player has allowed notifications: this is no moment to ask. */
export async function scheduleLocalNotification(notification: LocalNotification): Promise<void> {
  const module = getNotificationsModule();
  const permission = await module?.getPermissionsAsync();
  if (!module || permission?.status !== 'granted') return;
  const { id, title, body, delaySeconds } = notification;
  await module.scheduleNotificationAsync({
    identifier: id,
    content: { title, body, sound: true },
    trigger: {
      type: module.SchedulableTriggerInputTypes.TIME_INTERVAL,
      seconds: delaySeconds,
      channelId: 'default',
    },
  });
}

export async function cancelLocalNotification(id: string): Promise<void> {
  await getNotificationsModule()?.cancelScheduledNotificationAsync(id);
}

export async function cancelAllLocalNotifications(): Promise<void> {
  await getNotificationsModule()?.cancelAllScheduledNotificationsAsync();
}
