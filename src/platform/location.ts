import * as Location from 'expo-location';

/** Whether the app may read the position while it is open. */
export const readLocationPermission = async (): Promise<boolean> =>
  (await Location.getForegroundPermissionsAsync()).granted;

export const requestLocationPermission = async (): Promise<boolean> =>
  (await Location.requestForegroundPermissionsAsync()).granted;
