import { asRecord } from '../utils/readFields';
import { supportsWebPush } from './browserPush';
import { webLaunchHref } from './launchLinks';

type NotificationData = Record<string, unknown>;

/** The page itself tells of the rest; a tap comes from the worker that has shown the notification. */
export const configureNativeNotificationHandler = (
  _isKnown: (data: NotificationData) => Promise<boolean>,
): void => undefined;

export function subscribeNotificationTaps(listener: (data: NotificationData) => void): () => void {
  const hear = ({ data }: MessageEvent) => {
    const { type, data: tap } = asRecord(data);
    if (type === 'PUSH_TAP') listener(asRecord(tap));
  };
  const worker = supportsWebPush() ? navigator.serviceWorker : null;
  worker?.addEventListener('message', hear);
  return () => worker?.removeEventListener('message', hear);
}

let launchTap: NotificationData | null = webLaunchHref
  ? Object.fromEntries(new URL(webLaunchHref).searchParams)
  : null;

/** The tap that opened the page: its address says what was tapped. */
export function takeLaunchTap(): NotificationData | null {
  const tap = launchTap;
  launchTap = null;
  return tap;
}
