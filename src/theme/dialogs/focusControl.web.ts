/** For the next step of a dialog, where it doesn't stand in the place of the last one. */
export const focusControl = (id: string): void => document.getElementById(id)?.focus();
