import { Platform, type TextStyle } from 'react-native';

/** A code that is read out at the door. The system has a face for it, of which the app's own has none. */
export const monospaced: TextStyle = {
  fontFamily: Platform.select({ ios: 'Menlo', default: 'monospace' }),
  fontWeight: '700',
};
