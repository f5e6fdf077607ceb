import { useLayoutEffect, useRef, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { MovingView } from '../../../theme/motion/MovingView';
import { useReducedMotion } from '../../../theme/motion/reducedMotion';
import { guardTableAnimation } from '../../tableGuards';
import { useSlidingPlace } from './useSlidingPlace';

interface AnimatedBoardTileProps {
  left: number;
  top: number;
  zIndex: number;
  /** A flight shows the tile, on its way or already in this place. */
  isHidden: boolean;
  children: ReactNode;
}

/** A tile of the board, in its place beside the others. */
export function AnimatedBoardTile({ left, top, zIndex, isHidden, children }: AnimatedBoardTileProps) {
  const reducedMotion = useReducedMotion();
  const { settle, ref, style } = useSlidingPlace({ x: left, y: top }, reducedMotion);

  const wasHidden = useRef(isHidden);
  useLayoutEffect(
    () =>
      guardTableAnimation(() => {
        const hasLanded = wasHidden.current && !isHidden;
        wasHidden.current = isHidden;
        return hasLanded && !reducedMotion ? settle() : undefined;
      }),
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [isHidden],
  );

  return (
    <MovingView
      ref={ref}
      aria-hidden={isHidden}
      style={[styles.tile, { left, top, zIndex }, isHidden && styles.hidden, style]}
    >
      {children}
    </MovingView>
  );
}

const styles = StyleSheet.create({
  tile: { position: 'absolute', pointerEvents: 'none' },
  hidden: { opacity: 0 },
});
