import { prefersReducedMotionSync } from '../../theme/motion/reducedMotion';

const COMING = [{ opacity: 0.35 }, { opacity: 1 }];
const COMING_TIMES = { duration: 120, easing: 'cubic-bezier(.215,.61,.355,1)' };

const DOUBLE_TAP_MS = 400;
/** As far as the second tap of a quick pair falls from the first. */
const TAP_REACH_PX = 24;

let lastTap: { x: number; y: number } | null = null;
document.addEventListener('pointerdown', ({ clientX: x, clientY: y }) => (lastTap = { x, y }), true);

/** The bar at the top looks the same on both screens and stands still; what follows it comes in. */
function fadeIn(screen: Element): void {
  let view = screen.querySelector('[data-testid="topBar"]')?.nextElementSibling;
  for (; view; view = view.nextElementSibling) view.animate(COMING, COMING_TIMES);
}

/** The tap that led here may be followed by a second one, which is not meant for what lies here at its place. */
function shieldFromSecondTap(screen: Element): void {
  if (!lastTap) return;
  const shield = document.createElement('div');
  const side = 2 * TAP_REACH_PX;
  shield.style.cssText = `position:fixed;z-index:9999;width:${side}px;height:${side}px`;
  shield.style.left = `${lastTap.x - TAP_REACH_PX}px`;
  shield.style.top = `${lastTap.y - TAP_REACH_PX}px`;
  lastTap = null;
  screen.append(shield);
  setTimeout(() => shield.remove(), DOUBLE_TAP_MS);
}

/** A screen takes taps as soon as it is there, but for one place. */
export function enterScreen(id: string): void {
  const screen = document.getElementById(id);
  if (!screen) return;
  shieldFromSecondTap(screen);
  if (!prefersReducedMotionSync()) fadeIn(screen);
}
