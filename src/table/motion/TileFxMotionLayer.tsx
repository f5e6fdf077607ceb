/*
 * Draws the ink of one layer as SVG paths on a canvas of 224 units with its origin in the middle,
 * and hands the layer's course to a hook whose result moves the wrapping view.
 */
import { StyleSheet } from 'react-native';
import Svg, { Path } from 'react-native-svg';
import { MovingView } from '../../theme/motion/MovingView';
import type { TileFxLayer } from './tileFxInk';
import { usePassingMotion } from './usePassingMotion';

/**
 * The web variant takes the same props, so a change here concerns both.
 */
export interface TileFxMotionLayerProps {
  layer: TileFxLayer;
  ms: number;
  isSlowing?: boolean;
  onDone?: () => void;
}

/** A drawing that is made once; only the view around it moves. It begins when it is mounted. */
export function TileFxMotionLayer({ layer, ms, isSlowing, onDone }: TileFxMotionLayerProps) {
  // The course is spread last: a field it shares with the values before it would win.
  const passing = usePassingMotion({ durationMs: ms, isSlowing, ...layer.course }, 0, onDone);
  return (
    <MovingView {...passing} style={[StyleSheet.absoluteFill, passing.style]}>
      <Svg width="100%" height="100%" viewBox="-112 -112 224 224">
        {layer.ink.map(({ width, fill = 'none', ...mark }, index) => (
          <Path
            key={index}
            {...mark}
            fill={fill}
            strokeWidth={width}
            strokeLinecap="round"
            strokeLinejoin="round"
          />
        ))}
      </Svg>
    </MovingView>
  );
}
