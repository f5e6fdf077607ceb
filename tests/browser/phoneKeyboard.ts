import type { Locator } from 'playwright-core';

const KEYBOARD_H = 290;

/** The part of the app that makes room for a browser's keyboard. On a phone it does nothing. */
const BROWSER_FRAME = `[style="padding-top: 0px; padding-bottom: ${KEYBOARD_H}px;"]`;

/** An entry of React's own record of the page. */
interface Fiber {
  memoizedProps: Readonly<Record<string, unknown>> | null;
  stateNode: object | null;
  return: Fiber | null;
  child: Fiber | null;
  sibling: Fiber | null;
}

/** Runs in the page, which then knows of a keyboard. Its window keeps its height, as a phone's does. */
function raiseKeyboard(keyboardHeight: number): void {
  const seen = { value: innerHeight - keyboardHeight, configurable: true };
  Object.defineProperty(visualViewport, 'height', seen);
  visualViewport?.dispatchEvent(new Event('scroll'));
}

/**
 * Runs in the page. Android's keyboard lies over a window that keeps its height: all room above it is made by the views
 * that avoid it. They do nothing in a browser; here they do what they do on a phone.
 */
function makeRoom(keyboardHeight: number): void {
  const root = document.getElementById('root')!;
  const [, container] = Object.entries(root).find(([key]) => key.startsWith('__reactContainer$'))!;
  const viewOf = ({ stateNode, child }: Fiber): HTMLElement =>
    stateNode instanceof HTMLElement ? stateNode : viewOf(child!);

  // From the outside in: one inside another is lower by then.
  const visit = (first: Fiber | null) => {
    for (let fiber = first; fiber; fiber = fiber.sibling) {
      const { enabled = true, keyboardVerticalOffset = 0, ...props } = fiber.memoizedProps ?? {};
      // Some have a behaviour only while somebody types on a phone.
      if (enabled && Object.hasOwn(props, 'behavior')) {
        const view = viewOf(fiber);
        // Counted from its parent's upper edge, wherever that is in the window.
        const lowerEdge = view.offsetTop + view.offsetHeight + Number(keyboardVerticalOffset);
        const room = Math.max(0, lowerEdge - (innerHeight - keyboardHeight));
        view.style.setProperty('padding-bottom', `${room}px`, 'important');
      }
      visit(fiber.child);
    }
  };
  visit(container.stateNode.current);
}

interface Target {
  button: Element;
  keyboardHeight: number;
}

/** Runs in the page: what is in the way of typing into the field, and of then pressing the button. */
function findTrouble(field: Element, { button, keyboardHeight }: Target): string[] {
  const around = (element: Element): Element[] =>
    element.parentElement ? [element.parentElement, ...around(element.parentElement)] : [];
  const overflow = (element: Element) => getComputedStyle(element).overflowY;
  const edges = (element: Element) => element.getBoundingClientRect();

  /** As far as Android goes for the view that has the focus. */
  const bringIntoSight = (element: Element) => {
    for (const view of around(element).filter((parent) => overflow(parent) === 'auto')) {
      const above = edges(element).top - edges(view).top;
      const below = edges(element).bottom - edges(view).bottom;
      if (above > 0 && below > 0) view.scrollTop += Math.min(above, below);
      if (above < 0 && below < 0) view.scrollTop += Math.max(above, below);
    }
  };
  const isInSight = (element: Element) => {
    const { top, bottom } = edges(element);
    const frames = around(element).filter((parent) => overflow(parent) !== 'visible');
    return (
      bottom <= innerHeight - keyboardHeight + 1 &&
      frames.every((frame) => top >= edges(frame).top - 1 && bottom <= edges(frame).bottom + 1)
    );
  };
  /** By what tells that there is more below. */
  const isFaded = (element: Element) => {
    const { left, right, top, bottom } = edges(element);
    return [...document.querySelectorAll('*')].some((other) => {
      const isAbove = element.compareDocumentPosition(other) === Node.DOCUMENT_POSITION_FOLLOWING;
      const place = edges(other);
      const isThere =
        place.left < right && place.right > left && place.top < bottom - 1 && place.bottom > top + 1;
      return isAbove && isThere && getComputedStyle(other).backgroundImage !== 'none';
    });
  };
  /** Unless they are told otherwise, scroll views take the first tap for themselves and close the keyboard. */
  const losesTap = (fiber: Fiber | null): boolean =>
    fiber !== null &&
    ((Object.hasOwn(fiber.stateNode ?? {}, 'scrollResponderHandleStartShouldSetResponderCapture') &&
      fiber.memoizedProps?.keyboardShouldPersistTaps !== 'handled') ||
      losesTap(fiber.return));

  const trouble: string[] = [];
  // A field that is tapped at the lower edge has the longest way. `scrollTo` is the app's own here, and takes its time.
  for (const view of around(field)) view.scrollTop = 0;
  bringIntoSight(field);
  if (!isInSight(field)) trouble.push('the field is hidden');
  if (isFaded(field)) trouble.push('the field is faded');
  bringIntoSight(button);
  if (!isInSight(button)) trouble.push('the button is hidden');
  const [, fiber] = Object.entries(button).find(([key]) => key.startsWith('__reactFiber$'))!;
  if (losesTap(fiber)) trouble.push('the first tap only closes the keyboard');
  return trouble;
}

/** What is in the way of those who type into the field on an Android phone, and then press the button. */
export async function troubleOfTyping(field: Locator, button: Locator): Promise<string[]> {
  const page = field.page();
  await page.addStyleTag({ content: `${BROWSER_FRAME} { padding-bottom: 0 !important }` });
  await field.click();
  await page.evaluate(raiseKeyboard, KEYBOARD_H);
  await page.locator(BROWSER_FRAME).waitFor({ state: 'attached' });
  await page.evaluate(makeRoom, KEYBOARD_H);
  const target = { button: (await button.elementHandle())!, keyboardHeight: KEYBOARD_H };
  return field.evaluate(findTrouble, target);
}
