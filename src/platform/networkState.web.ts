export const isDeviceOffline = (): boolean => typeof navigator !== 'undefined' && navigator.onLine === false;

export function subscribeNetworkRestored(listener: () => void): () => void {
  const onVisible = () => {
    if (document.visibilityState === 'visible') listener();
  };
  const connection = (navigator as Navigator & { connection?: EventTarget }).connection;
  document.addEventListener('visibilitychange', onVisible);
  window.addEventListener('online', listener);
  connection?.addEventListener('change', listener);
  return () => {
    document.removeEventListener('visibilitychange', onVisible);
    window.removeEventListener('online', listener);
    connection?.removeEventListener('change', listener);
  };
}
