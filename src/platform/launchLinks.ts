import { Linking } from 'react-native';

/** The address that the page was opened with; the phone has none. */
export const webLaunchHref = '';

/** The link that launched the app: the same one for the whole life of the process. */
export const getLaunchLink = (): Promise<string | null> => Linking.getInitialURL();

export function subscribeLinkEvents(listener: (url: string | null | undefined) => void): () => void {
  const subscription = Linking.addEventListener('url', (event) => listener(event?.url));
  return () => subscription.remove();
}
