import { prefersReducedMotionSync } from './reducedMotion';

/** Fades from what a browser shows to what it shows after the change. The page's style says how fast. */
export function changePage(change: () => void): void {
  if (!document.startViewTransition || prefersReducedMotionSync()) return change();
  const { ready } = document.startViewTransition(change);
  // Another change has come, or nobody sees the page.
  ready.catch(() => undefined);
}
