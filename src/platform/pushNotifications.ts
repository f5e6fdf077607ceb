import { isRunningInExpoGo } from 'expo';

type NotificationData = Record<string, unknown>;

/** The development host app has no push module: there nothing is ever heard. */
export function subscribeNotificationTaps(listener: (data: NotificationData) => void): () => void {
  if (isRunningInExpoGo()) return () => undefined;
  const { addNotificationResponseReceivedListener } =
    require('expo-notifications') as typeof import('expo-notifications');
  const subscription = addNotificationResponseReceivedListener((response) => {
    listener(response.notification.request.content.data ?? {});
  });
  return () => subscription.remove();
}
