import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { getItem, setItem } from '../platform/storage';

const KEY = '@pedravox_place_heights';

/** By the names of the places. */
let heights: Partial<Record<string, number>> = {};

// Rooms are loaded before they are drawn.
getItem(KEY)
  .then((stored) => {
    heights = { ...JSON.parse(stored ?? '{}'), ...heights };
  })
  .catch(() => undefined);

function remember(name: string, height: number): void {
  // A screen below another one takes no room.
  if (height === 0 || height === heights[name]) return;
  heights[name] = height;
  setItem(KEY, JSON.stringify(heights)).catch(() => undefined);
}

interface KeptPlaceProps {
  /** By which the device remembers how high it was. */
  name: string;
  /** Before the device knows it. */
  firstHeight: number;
  /** What the place is kept for has come. */
  isFilled: boolean;
  /** It is higher than usual for as long as the player wants it. */
  isUnfolded?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** From the start as high as it was last time with all that comes into it: nothing below it moves under a finger. */
export function KeptPlace({
  name,
  firstHeight,
  isFilled,
  isUnfolded = false,
  style,
  children,
}: KeptPlaceProps) {
  return (
    <View
      style={[style, !isFilled && { minHeight: heights[name] ?? firstHeight }]}
      onLayout={({ nativeEvent }) => {
        if (isFilled && !isUnfolded) remember(name, nativeEvent.layout.height);
      }}
    >
      {children}
    </View>
  );
}
