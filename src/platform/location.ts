import * as Location from 'expo-location';
import { Platform } from 'react-native';

/** Whether the app may read the position while it is open. */
export const readLocationPermission = async (): Promise<boolean> =>
  (await Location.getForegroundPermissionsAsync()).granted;

export const requestLocationPermission = async (): Promise<boolean> =>
  (await Location.requestForegroundPermissionsAsync()).granted;

/** "askable": the system would still put the question to the player. */
type LocationAccess = 'granted' | 'askable' | 'blocked';

export async function readLocationAccess(): Promise<LocationAccess> {
  const { granted, canAskAgain, status } = await Location.getForegroundPermissionsAsync();
  if (granted) return 'granted';
  // Browsers never ask again after a no, whatever the module says.
  const isRefusedInBrowser = Platform.OS === 'web' && status === Location.PermissionStatus.DENIED;
  return canAskAgain && !isRefusedInBrowser ? 'askable' : 'blocked';
}

/** Degrees; the accuracy in metres. */
export interface Position {
  lat: number;
  lng: number;
  accuracy?: number;
}

export async function readPosition(): Promise<Position> {
  const { coords } = await Location.getCurrentPositionAsync({ accuracy: Location.Accuracy.Balanced });
  return { lat: coords.latitude, lng: coords.longitude, accuracy: coords.accuracy ?? undefined };
}
