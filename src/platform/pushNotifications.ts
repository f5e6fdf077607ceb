import { notificationsModule } from './notificationsModule';

/** Whether calls of the service can arrive here while the app is closed. */
export const receivesPush = true;

type NotificationData = Record<string, unknown>;

export function subscribeNotificationTaps(listener: (data: NotificationData) => void): () => void {
  const subscription = notificationsModule()?.addNotificationResponseReceivedListener((response) => {
    listener(response.notification.request.content.data ?? {});
  });
  return () => subscription?.remove();
}

/** The tap that started the app, given once: it may have been told before anybody listened. */
export function takeLaunchTap(): NotificationData | null {
  const push = notificationsModule();
  const response = push?.getLastNotificationResponse();
  if (response) push?.clearLastNotificationResponse();
  return response?.notification.request.content.data ?? null;
}
