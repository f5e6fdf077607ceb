import { Linking } from 'react-native';

/** Opens a screen of the system by the name of what it does. */
export const openAndroidScreen = (action: string): Promise<void> => Linking.sendIntent(action);
