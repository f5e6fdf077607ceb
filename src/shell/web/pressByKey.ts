const ROLES: Partial<Record<string, readonly (string | null)[]>> = {
  ' ': ['switch', 'checkbox', 'radio', 'tab', 'menuitem'],
  Enter: ['link'],
};

/** These keys press these controls too; the components know it for buttons alone. */
export function pressByKey(event: KeyboardEvent): void {
  const control = event.target as HTMLElement;
  if (!ROLES[event.key]?.includes(control.getAttribute('role'))) return;
  // Or the page would scroll as well.
  event.preventDefault();
  if (!event.repeat) control.click();
}
