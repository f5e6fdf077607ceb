import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Gradient, type GradientProps } from './Gradient';

interface PaintedSurfaceProps extends Pick<GradientProps, 'colors' | 'locations' | 'start' | 'end'> {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

const TOP_LEFT = { x: 0, y: 0 };
const RIGHT = { x: 1, y: 0.65 };

/** Its paint is lit from the upper left. */
export const PaintedSurface = ({ style, children, ...paint }: PaintedSurfaceProps) => (
  <View style={[styles.surface, style]}>
    <Gradient start={TOP_LEFT} end={RIGHT} {...paint} style={styles.paint} />
    {children}
  </View>
);

const styles = StyleSheet.create({
  surface: { overflow: 'hidden' },
  // Icons are no positioned elements in a browser and would vanish under the paint.
  paint: { ...StyleSheet.absoluteFill, zIndex: -1 },
});
