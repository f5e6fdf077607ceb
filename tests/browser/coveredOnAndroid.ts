import type { Page } from 'playwright-core';

interface Layer {
  element: Element;
  /** Counts for more than `zIndex`. Browsers know none. */
  elevation: number;
  zIndex: number;
  /** If not, what is in it lies beside it, in the next view around both that holds its layers. */
  holdsLayers: boolean;
}

/** Runs in the page: draws its views once as a browser does and once as Android does, and compares. */
function findCovered(): string[] {
  type Props = Record<string, unknown>;
  const flatten = (style: unknown): Props =>
    Array.isArray(style) ? Object.assign({}, ...style.map(flatten)) : { ...(style as Props) };

  /** What its component was given: the element itself has lost what means nothing to a browser. */
  function propsOf(element: Element): Props {
    const fiber = Object.entries(element).find(([key]) => key.startsWith('__reactFiber$'))?.[1];
    const props: Props = { ...fiber?.return.memoizedProps };
    return { ...props, ...flatten(props.style) };
  }

  function onAndroid(element: Element): Layer {
    const props = propsOf(element);
    const { elevation = 0, zIndex, opacity = 1, pointerEvents = 'auto' } = props;
    // By React Native's `ViewShadowNode.cpp`, as far as the app makes use of it.
    const holdsLayers =
      props.collapsable === false ||
      elevation !== 0 ||
      zIndex !== undefined ||
      opacity !== 1 ||
      ['none', 'box-only'].includes(String(pointerEvents)) ||
      getComputedStyle(element).overflow !== 'visible' ||
      ['transform', 'shadowColor', 'id', 'accessible', 'aria-hidden'].some((name) => props[name]) ||
      Object.keys(props).some((name) => /^on(Click|Touch|Pointer|.*Responder)/.test(name) && props[name]);
    return { element, elevation: Number(elevation), zIndex: Number(zIndex ?? 0), holdsLayers };
  }
  const inBrowser = (element: Element): Layer => ({ ...onAndroid(element), elevation: 0, holdsLayers: true });

  /** All that is in a view, the lowest first. */
  function draw(view: Element, read: (element: Element) => Layer): Element[] {
    const layersIn = ({ children }: Element): Layer[] =>
      [...children]
        .map(read)
        .flatMap((layer) => [layer, ...(layer.holdsLayers ? [] : layersIn(layer.element))]);
    return layersIn(view)
      .sort((a, b) => a.elevation - b.elevation || a.zIndex - b.zIndex)
      .flatMap(({ element, holdsLayers }) => [element, ...(holdsLayers ? draw(element, read) : [])]);
  }

  function isPainted(element: Element): boolean {
    const { backgroundColor, backgroundImage } = getComputedStyle(element);
    return element.matches('img, svg') || backgroundImage !== 'none' || !backgroundColor.endsWith(', 0)');
  }
  const isText = ({ childElementCount, textContent }: Element) =>
    childElementCount === 0 && textContent !== '';
  const overlap = (a: DOMRect, b: DOMRect) =>
    a.left < b.right && b.left < a.right && a.top < b.bottom && b.top < a.bottom;

  function textAround(element: Element): string {
    const text = (element as HTMLElement).innerText?.trim();
    return text ? text.replace(/\s+/g, ' ').slice(0, 60) : textAround(element.parentElement!);
  }

  // Each dialog has a window of its own.
  return [...document.body.children].flatMap((window) => {
    const heights = new Map(draw(window, onAndroid).map((element, height) => [element, height]));
    const seen = draw(window, inBrowser)
      .map((element) => ({
        element,
        box: element.getBoundingClientRect(),
        height: heights.get(element)!,
        covers: isPainted(element),
      }))
      .filter(({ element, box, covers }) => box.width * box.height > 0 && (covers || isText(element)));
    return seen
      .filter(({ box, height }, index) =>
        seen
          .slice(0, index)
          .some((lower) => lower.covers && lower.height > height && overlap(lower.box, box)),
      )
      .map(({ element }) => textAround(element));
  });
}

/** The texts on or beside whatever an Android phone draws under something that lies below it in a browser. */
export const coveredOnAndroid = (page: Page): Promise<string[]> => page.evaluate(findCovered);
