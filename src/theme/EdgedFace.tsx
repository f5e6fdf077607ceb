import { Animated, StyleSheet, View, type ViewStyle } from 'react-native';
import { Gradient, type GradientProps } from './Gradient';

export interface Face extends Pick<GradientProps, 'colors' | 'locations' | 'start' | 'end'> {
  /** Colour of the same shape that shows below the face. */
  edge: string;
  /** How far it shows, in px. */
  edgeRight?: number;
  edgeBelow: number;
  /** A line of light along the top. */
  topLight?: string;
}

interface EdgedFaceProps {
  face: Face;
  borderRadius: ViewStyle['borderRadius'];
  /** From 0 to 1 while the face is pressed down onto its edge. */
  sink?: Animated.Value;
}

/** Fills its parent with a lit face and, outside of the parent's box, the edge under it. */
export function EdgedFace({ face, borderRadius, sink }: EdgedFaceProps) {
  const { edge, edgeRight = 0, edgeBelow, topLight, ...gradient } = face;
  const shownBelow = sink ? sink.interpolate({ inputRange: [0, 1], outputRange: [edgeBelow, 0] }) : edgeBelow;
  return (
    <>
      <Animated.View
        style={[
          styles.layer,
          { borderRadius, backgroundColor: edge },
          { transform: [{ translateX: edgeRight }, { translateY: shownBelow }] },
        ]}
      />
      <Gradient {...gradient} style={[styles.layer, { borderRadius }]} />
      {topLight && (
        <View style={[styles.layer, { borderRadius, borderTopWidth: 1, borderTopColor: topLight }]} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  // Behind everything: icons are no positioned elements in a browser and would vanish under the face.
  layer: { ...StyleSheet.absoluteFill, zIndex: -1 },
});
