/** On an iPhone only an app on the home screen can. */
export const supportsWebPush = (): boolean =>
  'serviceWorker' in navigator && 'PushManager' in window && 'Notification' in window;

export function isIosWebDevice(): boolean {
  const { userAgent, platform, maxTouchPoints } = navigator;
  // Tablets call themselves a Mac.
  return /iPhone|iPod|iPad/.test(userAgent) || (platform === 'MacIntel' && maxTouchPoints > 1);
}

export const isStandaloneWebApp = (): boolean =>
  (navigator as { standalone?: boolean }).standalone === true ||
  window.matchMedia('(display-mode: standalone), (display-mode: fullscreen)').matches;
