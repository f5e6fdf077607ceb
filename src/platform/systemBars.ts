import { NavigationBar } from 'expo-navigation-bar';

/** A swipe from the edge shows the bar for a moment. */
export function hideNavigationBar(): void {
  try {
    NavigationBar.setHidden(true);
  } catch {
    // A device without the control keeps its bar.
  }
}
