import { Platform, type ScrollView, type View } from 'react-native';

/** The lists of both platforms are elements that can also be scrolled. */
type Scroller = Element & Pick<ScrollView, 'scrollTo' | 'getScrollResponder'>;

function scrollerOf(view: Element): Scroller | null {
  const parent = view.parentElement;
  // Those that scroll to the side alone are as high as what is in them.
  const isScroller = parent && 'getScrollResponder' in parent && parent.scrollHeight > parent.clientHeight;
  if (!parent || isScroller) return parent as Scroller | null;
  return scrollerOf(parent);
}

/** Scrolls the list around a view until all of it is to be seen, or its head comes first. Bars lie over the list's end. */
export function scrollIntoSight(view: View | null, coveredBelow: number): void {
  const element = view as unknown as Element | null;
  const scroller = element && scrollerOf(element);
  if (!scroller) return;
  const { top, bottom } = element.getBoundingClientRect();
  const sight = scroller.getBoundingClientRect();
  const way = Math.min(top - sight.top, Math.max(0, bottom - sight.bottom + coveredBelow));
  // In browsers `animateNextLayout` lets all glide that has another place by now.
  if (way !== 0) scroller.scrollTo({ y: scroller.scrollTop + way, animated: Platform.OS !== 'web' });
}
