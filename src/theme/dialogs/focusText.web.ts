/** Keys and screen readers go on from a text, which is no stop on the way of the tab key. */
export function focusText(text: HTMLElement, options?: FocusOptions): void {
  text.tabIndex = -1;
  text.style.outline = 'none';
  text.addEventListener('blur', () => text.removeAttribute('tabindex'), { once: true });
  text.focus(options);
}
