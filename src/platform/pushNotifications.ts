import { getNotificationsModule } from './getNotificationsModule';

type NotificationData = Record<string, unknown>;

/** Of those that come while the app is open, what the player knows already stays unseen and unheard. */
export function configureNativeNotificationHandler(
  isKnown: (data: NotificationData) => Promise<boolean>,
): void {
  getNotificationsModule()?.setNotificationHandler({
    handleNotification: async ({ request }) => {
      const isNews = !(await isKnown(request.content.data ?? {}));
      return {
        shouldShowBanner: isNews,
        shouldShowList: isNews,
        shouldPlaySound: isNews,
        shouldSetBadge: false,
      };
    },
  });
}

export function subscribeNotificationTaps(listener: (data: NotificationData) => void): () => void {
  const subscription = getNotificationsModule()?.addNotificationResponseReceivedListener((response) => {
    listener(response.notification.request.content.data ?? {});
  });
  return () => subscription?.remove();
}

/** The tap that started the app, given once: it may have been told before anybody listened. */
export function takeLaunchTap(): NotificationData | null {
  const push = getNotificationsModule();
  const response = push?.getLastNotificationResponse();
  if (response) push?.clearLastNotificationResponse();
  return response?.notification.request.content.data ?? null;
}
