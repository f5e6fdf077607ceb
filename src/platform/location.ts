import * as Location from 'expo-location';

/** Whether the app may read the position while it is open. */
export const readLocationPermission = async (): Promise<boolean> =>
  (await Location.getForegroundPermissionsAsync()).granted;

export const requestLocationPermission = async (): Promise<boolean> =>
  (await Location.requestForegroundPermissionsAsync()).granted;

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
