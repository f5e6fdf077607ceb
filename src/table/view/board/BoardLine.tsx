import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { MovingView } from '../../../theme/motion/MovingView';
import { useReducedMotion } from '../../../theme/motion/reducedMotion';
import { useSlidingPlace } from './useSlidingPlace';

interface BoardLineProps {
  /** The opening tile's top left corner, seen from the middle of the felt. */
  x: number;
  y: number;
  /** Placed from that corner. */
  children: ReactNode;
}

/** All played tiles hang on the opening one: when the line is centred anew, this view alone moves. */
export function BoardLine({ x, y, children }: BoardLineProps) {
  const { ref, style } = useSlidingPlace({ x, y }, useReducedMotion());
  return (
    <MovingView ref={ref} style={[styles.line, { marginLeft: x, marginTop: y }, style]}>
      {children}
    </MovingView>
  );
}

const styles = StyleSheet.create({
  line: { position: 'absolute', left: '50%', top: '50%', pointerEvents: 'none' },
});
