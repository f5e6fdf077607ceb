import { useLayoutEffect, useRef, type RefObject } from 'react';
import { StyleSheet, View, type Animated, type ViewStyle } from 'react-native';
import { useReducedMotion } from '../../../theme/motion/reducedMotion';
import { HAND_SELECT_MS, SLOWING_CSS } from '../../motion/tileTimings';
import { useTurnPulse } from '../hud/useTurnPulse';
import type { AnimatedHandTileProps } from './AnimatedHandTile';
import { DEAL_DROP, GLOW_PULSE, handTileStyles, LIFT } from './handTileMotion';

/** Follows the deal without drawing the tile anew for each step of it. */
function useReveal(ref: RefObject<View | null>, reveal: Animated.Value | undefined): void {
  useLayoutEffect(() => {
    if (!reveal) return undefined;
    const { style } = ref.current as unknown as HTMLElement;
    const show = (share: number) => {
      style.opacity = String(share);
      style.translate = `0 ${DEAL_DROP * (1 - share)}px`;
    };
    show(0);
    const listener = reveal.addListener(({ value }) => show(value));
    return () => {
      reveal.removeListener(listener);
      style.opacity = '';
      style.translate = '';
    };
  }, [ref, reveal]);
}

/** The browser moves the tile by itself. With `Animated` each frame would draw the hand anew. */
export function AnimatedHandTile({ isLifted, isGlowing, isHidden, reveal, children }: AnimatedHandTileProps) {
  const ref = useRef<View>(null);
  const reducedMotion = useReducedMotion();
  useReveal(ref, reveal);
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

function Glow({ isStill }: { isStill: boolean }) {
  const { ref } = useTurnPulse(true, GLOW_PULSE);
  return <View ref={ref} style={[handTileStyles.glow, isStill && handTileStyles.stillGlow]} />;
}

const styles = StyleSheet.create({
  moving: {
    transitionProperty: 'transform',
    transitionDuration: `${HAND_SELECT_MS}ms`,
    transitionTimingFunction: SLOWING_CSS,
  } as ViewStyle,
  lifted: { zIndex: 1, transform: [{ translateY: LIFT.y }, { scale: LIFT.scale }] },
});
