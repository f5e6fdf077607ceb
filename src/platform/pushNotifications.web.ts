export const subscribeNotificationTaps = (
  _listener: (data: Record<string, unknown>) => void,
): (() => void) => {
  return () => undefined;
};
