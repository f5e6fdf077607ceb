import { initialWindowMetrics } from 'react-native-safe-area-context';
import { useWindowDimensions } from 'react-native';

const NONE = { frame: { width: 0, height: 0 }, insets: { top: 0, right: 0, bottom: 0, left: 0 } };
const { frame, insets } = initialWindowMetrics ?? NONE;
const startsLying = frame.width > frame.height;

/**
 * What the system's own bars and the camera cover of a phone that stands, also when it lies as the app starts, with its
 * camera at the side. Most views draw under their place and know nothing of it.
 */
export const SYSTEM_INSETS = {
  top: startsLying ? Math.max(insets.top, insets.left, insets.right) : insets.top,
  bottom: insets.bottom,
};

const LEAST_ABOVE = 8;

/** Free above what is read at the top of a screen. A phone that lies has its camera at the side. */
export function useTopInset(): number {
  const { width, height } = useWindowDimensions();
  return height > width ? SYSTEM_INSETS.top : 0;
}

/** The margin of what is read at the top of a screen without a bar, which the camera may push down. */
export const useTopMargin = (margin = LEAST_ABOVE): number => Math.max(margin, useTopInset() + LEAST_ABOVE);
