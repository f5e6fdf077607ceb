/** Browsers could hear calls for a page that is closed, but this one leaves nobody behind to do so. */
export const receivesPush = false;

export const subscribeNotificationTaps = (
  _listener: (data: Record<string, unknown>) => void,
): (() => void) => {
  return () => undefined;
};

export const takeLaunchTap = (): Record<string, unknown> | null => null;
