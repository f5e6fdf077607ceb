export const hideNavigationBar = (): void => undefined;
