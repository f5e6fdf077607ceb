/** On the phone a screen reader finds its own way. */
export const useTitleFocus = (_titleId: string): void => undefined;
