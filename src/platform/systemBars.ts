import { setVisibilityAsync } from 'expo-navigation-bar';

/** A swipe from the edge shows the bar for a moment. `setHidden` reaches the system only once, this one each time. */
export const hideNavigationBar = (): void => {
  setVisibilityAsync('hidden').catch(() => undefined);
};
