import { Linking } from 'react-native';

export const openUrl = async (url: string): Promise<void> => {
  await Linking.openURL(url);
};

export const canOpenAppSettings = true;

export const openAppSettings = (): Promise<void> => Linking.openSettings();

/** Opens a screen of Android by the name of what it does. */
export const openAndroidScreen = (action: string): Promise<void> => Linking.sendIntent(action);
