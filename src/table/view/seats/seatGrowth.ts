import type { ViewStyle } from 'react-native';
import { portraitSeatScale } from '../../board/portraitSeatGeometry';

/** A seat of an upright tablet grows, with all that is on it, from where it stands. */
export function seatGrowth(shortSide: number, from: 'top' | 'bottom' | 'left' | 'right'): ViewStyle | null {
  const scale = portraitSeatScale(shortSide);
  return scale === 1 ? null : { transform: [{ scale }], transformOrigin: from };
}
