import { useLayoutEffect, useRef, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { MovingView } from '../../../theme/motion/MovingView';
import { useReducedMotion } from '../../../theme/motion/reducedMotion';
import { winningMomentLeftMs } from '../../results/winningMoment';
import { guardTableAnimation } from '../../session/tableGuards';
import { useSlidingPlace } from './useSlidingPlace';

/** How a tile looks while the one that has won the round is in the light. */
export type TileLight = 'winning' | 'aside' | null;

interface AnimatedBoardTileProps {
  left: number;
  top: number;
  zIndex: number;
  /** A flight shows the tile, on its way or already in this place. */
  isHidden: boolean;
  light: TileLight;
  children: ReactNode;
}

/** A tile of the board, in its place beside the others. */
export function AnimatedBoardTile({ left, top, zIndex, isHidden, light, children }: AnimatedBoardTileProps) {
  const reducedMotion = useReducedMotion();
  const { settle, swell, dim, ref, style } = useSlidingPlace({ x: left, y: top }, reducedMotion);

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

  const wasAside = useRef(false);
  useLayoutEffect(
    () =>
      guardTableAnimation(() => {
        if (light === 'winning') return reducedMotion ? undefined : swell(winningMomentLeftMs());
        const isAside = light === 'aside';
        if (isAside === wasAside.current) return undefined;
        wasAside.current = isAside;
        return dim(isAside);
      }),
    // eslint-disable-next-line react-hooks/exhaustive-deps
    [light],
  );

  return (
    <MovingView
      ref={ref}
      aria-hidden={isHidden}
      style={[styles.tile, { left, top, zIndex }, style, isHidden && styles.hidden]}
    >
      {children}
    </MovingView>
  );
}

const styles = StyleSheet.create({
  tile: { position: 'absolute', pointerEvents: 'none' },
  hidden: { opacity: 0 },
});
