import { Platform, type ViewStyle } from 'react-native';

/** A gradient as the view's own ground, at an angle of CSS: in long lists a `Gradient` for each view is too much. */
export function litAt(degrees: number, ...stops: string[]): ViewStyle {
  const paint = `linear-gradient(${degrees}deg, ${stops.join(', ')})`;
  return Platform.OS === 'web'
    ? ({ backgroundImage: paint } as ViewStyle)
    : { experimental_backgroundImage: paint };
}

export const litFromAbove = (...stops: string[]): ViewStyle => litAt(180, ...stops);
