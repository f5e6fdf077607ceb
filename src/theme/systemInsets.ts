import { initialWindowMetrics } from 'react-native-safe-area-context';
import { useWindowDimensions } from 'react-native';

const initial = initialWindowMetrics?.insets;

/** What the system's own bars and the camera cover. Most views draw under their place and know nothing of it. */
export const SYSTEM_INSETS = { top: initial?.top ?? 0, bottom: initial?.bottom ?? 0 };

/** Free above what is read at the top of a screen. A phone that lies has its camera at the side. */
export function useTopInset(): number {
  const { width, height } = useWindowDimensions();
  return height > width ? SYSTEM_INSETS.top : 0;
}
