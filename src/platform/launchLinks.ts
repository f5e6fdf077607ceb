import { requireOptionalNativeModule } from 'expo';
import { Linking } from 'react-native';

/** `modules/launch-link`. */
const native = requireOptionalNativeModule<{ forget: (link: string) => Promise<void> }>('LaunchLink');

/** The address that the page was opened with; the phone has none. */
export const webLaunchHref = '';

/** The newest link that led to the app, until it is forgotten. */
export const getLaunchLink = (): Promise<string | null> => Linking.getInitialURL();

export const forgetLaunchLink = async (link: string): Promise<void> => native?.forget(link);

export function subscribeLinkEvents(listener: (url: string | null | undefined) => void): () => void {
  const subscription = Linking.addEventListener('url', (event) => listener(event?.url));
  return () => subscription.remove();
}
