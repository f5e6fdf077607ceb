/** On the phone a screen reader finds its own way. */
export const focusControl = (_id: string): void => undefined;
