/*
 * The browser's counterpart of the `Animated` tile, with the same props. The deal is a Web
 * Animation started once on mount, while lifting is a plain style change that a CSS transition
 * smooths. Both act on one element but on different properties, so neither overwrites the other.
 */
import { useLayoutEffect, useRef, type RefObject } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { useReducedMotion } from '../../../theme/motion/reducedMotion';
import { HAND_SELECT_MS, SLOWING_CSS } from '../../motion/tileTimings';
import { useTurnPulse } from '../hud/useTurnPulse';
import type { AnimatedHandTileProps } from './AnimatedHandTile';
import { DEAL, GLOW_PULSE, handTileStyles, LIFT } from './handTileMotion';

/** Once, as the tile comes: those before it may be played meanwhile. */
function useDeal(ref: RefObject<View | null>, dealtAfterMs: number | undefined): void {
  useLayoutEffect(() => {
    if (dealtAfterMs === undefined) return undefined;
    // The empty last frame stands for the tile's own style. `translate` is a property apart from
    // `transform`, so the deal adds to a lift instead of replacing it.
    const way = [{ opacity: 0, translate: `0 ${DEAL.drop}px` }, {}];
    // `backwards` applies the first frame during the delay too; without it the tile would show in
    // its place, vanish and then arrive.
    const motion = (ref.current as unknown as Element).animate(way, {
      delay: dealtAfterMs,
      duration: DEAL.tileMs,
      easing: SLOWING_CSS,
      fill: 'backwards',
    });
    return () => motion.cancel();
    // eslint-disable-next-line react-hooks/exhaustive-deps
  }, []);
}

/** The browser moves the tile by itself. With `Animated` each frame would draw the hand anew. */
export function AnimatedHandTile({
  isLifted,
  isGlowing,
  isHidden,
  dealtAfterMs,
  children,
}: AnimatedHandTileProps) {
  const ref = useRef<View>(null);
  const reducedMotion = useReducedMotion();
  useDeal(ref, dealtAfterMs);
  return (
    <View
      ref={ref}
      aria-hidden={isHidden}
      style={[!reducedMotion && styles.moving, isLifted && styles.lifted, isHidden && handTileStyles.hidden]}
    >
      {isGlowing && <Glow isStill={reducedMotion} />}
      {children}
    </View>
  );
}

/**
 * Takes only the ref from the pulse, no animated style as on the phone.
 */
function Glow({ isStill }: { isStill: boolean }) {
  const { ref } = useTurnPulse(true, GLOW_PULSE);
  return <View ref={ref} style={[handTileStyles.glow, isStill && handTileStyles.stillGlow]} />;
}

/**
 * Only `transform` has a transition: the `zIndex` changes at once, so a rising tile is above its
 * neighbours from the start. Without `moving`, under reduced motion, the lift is a jump.
 */
const styles = StyleSheet.create({
  moving: {
    transitionProperty: 'transform',
    transitionDuration: `${HAND_SELECT_MS}ms`,
    transitionTimingFunction: SLOWING_CSS,
  } as ViewStyle,
  lifted: { zIndex: 1, transform: [{ translateY: LIFT.y }, { scale: LIFT.scale }] },
});
