import { useState } from 'react';
import { View, type LayoutChangeEvent, type ViewStyle } from 'react-native';
import type { GradientProps } from './Gradient';

const TOP = { x: 0, y: 0 };
const BOTTOM = { x: 0, y: 1 };

/** Painted by CSS, which asks for an angle: only where the colours run aslant does it follow from the view's shape. */
export function Gradient({ colors, locations, start = TOP, end = BOTTOM, style, ...view }: GradientProps) {
  const [heightPerWidth, setHeightPerWidth] = useState(1);
  const x = end.x - start.x;
  const y = end.y - start.y;
  const isAslant = x !== 0 && y !== 0;
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // A screen below another one has no size, and keeps its colours.
    if (layout.width > 0 && layout.height > 0) setHeightPerWidth(layout.height / layout.width);
  };
  const angle = 90 + (Math.atan2(y * heightPerWidth, x) * 180) / Math.PI;
  const stops = colors.map((color, index) =>
    locations ? `${String(color)} ${100 * locations[index]}%` : String(color),
  );
  const paint = { backgroundImage: `linear-gradient(${angle}deg, ${stops.join(', ')})` } as ViewStyle;
  return <View {...view} onLayout={isAslant ? measure : undefined} style={[style, paint]} />;
}
