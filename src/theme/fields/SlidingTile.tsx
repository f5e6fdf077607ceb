import { useEffect, useState, type ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { EdgedFace, type Face } from '../EdgedFace';
import { animateTo } from '../motion/animateTo';

const SLIDE_MS = 160;

interface SlidingTileProps {
  /** So many of equal width lie side by side. */
  parts: number;
  /** Place of the part that is chosen, from 0. */
  chosen: number;
  face: Face;
  borderRadius: number;
  /** All parts as they look on the tile, each with `flex: 1`. */
  children: ReactNode;
}

/** Lies on the chosen part of its parent, and slides to the next one. */
export function SlidingTile({ parts, chosen, face, borderRadius, children }: SlidingTileProps) {
  // It starts out in its place by percentage, so that it needs no measure to be drawn at first.
  const [firstChosen] = useState(chosen);
  const [partWidth, setPartWidth] = useState(0);
  const [slide] = useState(() => new Animated.Value(0));
  const way = chosen - firstChosen;
  useEffect(() => animateTo(slide, way, SLIDE_MS), [slide, way]);
  // Counted in parts: a tray that becomes wider or narrower takes its tile along at once.
  const slideBy = (width: number) => slide.interpolate({ inputRange: [0, 1], outputRange: [0, width] });
  const share = 100 / parts;
  return (
    <Animated.View
      onLayout={({ nativeEvent: { layout } }) => {
        // On a screen below another one nothing has a width.
        if (layout.width > 0) setPartWidth(layout.width);
      }}
      style={[
        styles.tile,
        {
          bottom: face.edgeBelow,
          left: `${firstChosen * share}%`,
          width: `${share}%`,
          transform: [{ translateX: slideBy(partWidth) }],
        },
      ]}
    >
      <EdgedFace face={face} borderRadius={borderRadius} />
      {/* The parts in ink stand still, and are seen where the tile lies at the moment. */}
      <View aria-hidden style={[styles.window, { borderRadius }]}>
        <Animated.View
          style={[
            styles.inked,
            {
              left: `${-100 * firstChosen}%`,
              width: `${100 * parts}%`,
              transform: [{ translateX: slideBy(-partWidth) }],
            },
          ]}
        >
          {children}
        </Animated.View>
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  // Over the parts, whose labels it hides.
  tile: { position: 'absolute', top: 0, pointerEvents: 'none' },
  window: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  inked: { position: 'absolute', top: 0, bottom: 0, flexDirection: 'row' },
});
