import { useState } from 'react';
import { StyleSheet, View, type LayoutChangeEvent, type ViewStyle } from 'react-native';
import type { GradientProps } from './Gradient';

const TOP = { x: 0, y: 0 };
const BOTTOM = { x: 0, y: 1 };

/** Null for a view that does not say its size. */
function shapeOf(style: GradientProps['style']): number | null {
  const { width, height } = StyleSheet.flatten(style) ?? {};
  return typeof width === 'number' && typeof height === 'number' ? height / width : null;
}

/** Painted by CSS, which asks for an angle: only where the colours run aslant does it follow from the view's shape. */
export function Gradient({ colors, locations, start = TOP, end = BOTTOM, style, ...view }: GradientProps) {
  const [measuredShape, setMeasuredShape] = useState(1);
  const x = end.x - start.x;
  const y = end.y - start.y;
  const isAslant = x !== 0 && y !== 0;
  const knownShape = isAslant ? shapeOf(style) : null;
  const heightPerWidth = knownShape ?? measuredShape;
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    // A screen below another one has no size, and keeps its colours.
    if (layout.width > 0 && layout.height > 0) setMeasuredShape(layout.height / layout.width);
  };
  const angle = 90 + (Math.atan2(y * heightPerWidth, x) * 180) / Math.PI;
  const stops = colors.map((color, index) =>
    locations ? `${String(color)} ${100 * locations[index]}%` : String(color),
  );
  const paint = { backgroundImage: `linear-gradient(${angle}deg, ${stops.join(', ')})` } as ViewStyle;
  return (
    <View {...view} onLayout={isAslant && knownShape === null ? measure : undefined} style={[style, paint]} />
  );
}
