import { Platform, type ViewStyle } from 'react-native';

/** A gradient from top to bottom as the view's own ground: in long lists a `Gradient` for each view is too much. */
export function litFromAbove(...stops: string[]): ViewStyle {
  const paint = `linear-gradient(180deg, ${stops.join(', ')})`;
  return Platform.OS === 'web'
    ? ({ backgroundImage: paint } as ViewStyle)
    : { experimental_backgroundImage: paint };
}
