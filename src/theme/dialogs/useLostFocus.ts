/** On the phone a screen reader finds its own way. */
export const useLostFocus = (_titleId: string): void => undefined;
