export const subscribeNotificationTaps = (
  _listener: (data: Record<string, unknown>) => void,
): (() => void) => {
  return () => undefined;
};

export const takeLaunchTap = (): Record<string, unknown> | null => null;
