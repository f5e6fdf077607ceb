const ROLES: readonly (string | null)[] = ['switch', 'checkbox', 'radio', 'tab', 'menuitem'];

/** The space key presses these too; the components know it for buttons alone. */
export function pressWithSpace(event: KeyboardEvent): void {
  const control = event.target as HTMLElement;
  if (event.key !== ' ' || !ROLES.includes(control.getAttribute('role'))) return;
  // Or the page would scroll as well.
  event.preventDefault();
  if (!event.repeat) control.click();
}
