/** What one page of a browser keeps through a reload. An app has no pages. */
export const rememberInPage = (_name: string, _value: object | null): void => undefined;

export const recallInPage = (_name: string): unknown => null;
