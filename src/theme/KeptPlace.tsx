import type { ReactNode } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { keptHeight, rememberHeight, type Place } from './placeHeights';

interface KeptPlaceProps extends Place {
  /** What the place is kept for has come. */
  isFilled: boolean;
  /** It is higher than usual for as long as the player wants it. */
  isUnfolded?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** From the start as high as it was last time with all that comes into it: nothing below it moves under a finger. */
export function KeptPlace({ isFilled, isUnfolded = false, style, children, ...place }: KeptPlaceProps) {
  return (
    <View
      style={[style, !isFilled && { minHeight: keptHeight(place) }]}
      onLayout={({ nativeEvent }) => {
        const { height } = nativeEvent.layout;
        // A screen below another one takes no room.
        if (isFilled && !isUnfolded && height > 0) rememberHeight(place.name, height);
      }}
    >
      {children}
    </View>
  );
}
