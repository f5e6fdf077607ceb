import type { animateNextLayout as animateOnPhone } from './animateNextLayout';
import { OPEN_MS } from './presenceTimes';
import { prefersReducedMotionSync } from './reducedMotion';

const topOf = (element: Element): number => element.getBoundingClientRect().top;

const canScroll = (element: Element): boolean => getComputedStyle(element).overflowY === 'auto';

/** All that may move: what stands beside the element, and beside each view around it, up to the one that scrolls. */
function standsOf(element: Element): (readonly [Element, () => number])[] {
  const parent = element.parentElement;
  if (!parent || canScroll(parent)) return [];
  const isOutermost = !parent.parentElement || canScroll(parent.parentElement);
  // What stands in a view that moves goes along with it.
  const standOf = (child: Element) => () => topOf(child) - (isOutermost ? 0 : topOf(parent));
  return [...[...parent.children].map((child) => [child, standOf(child)] as const), ...standsOf(parent)];
}

/** The browser moves the views themselves. To change a height bit by bit, it would lay out the list with each frame. */
export const animateNextLayout: typeof animateOnPhone = ({ currentTarget }) => {
  if (prefersReducedMotionSync()) return;
  const before = standsOf(currentTarget as unknown as Element).map(
    ([element, stand]) => [element, stand, stand()] as const,
  );
  // By then React has drawn what the press has changed, and the browser has not.
  requestAnimationFrame(() => {
    const ways = before.map(([element, stand, from]) => [element, from - stand()] as const);
    for (const [element, way] of ways)
      // Nobody sees those that stand below the window before and after.
      if (way !== 0 && topOf(element) + Math.min(0, way) < window.innerHeight)
        element.animate(
          { translate: [`0 ${way}px`, '0 0'] },
          { duration: OPEN_MS, easing: 'ease-in-out', composite: 'add' },
        );
  });
};
