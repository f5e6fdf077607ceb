import { useEffect, useState, type ReactNode } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { animateTo } from '../../../theme/animateTo';
import { useReducedMotion } from '../../../theme/reducedMotion';
import { HAND_SELECT_MS } from '../../motion/tileTimings';
import { guardTableAnimation } from '../../tableGuards';
import { useTurnPulse, type Pulse } from '../hud/useTurnPulse';

const LIFT = -8;
const LIFTED_SCALE = 1.08;
const STILL_GLOW = 0.85;
const GLOW: Pulse = [
  { toValue: 0.4, duration: 700 },
  { toValue: 1, duration: 700 },
];

interface AnimatedHandTileProps {
  isLifted: boolean;
  isGlowing: boolean;
  /** On its way to the board. Its place in the hand stays. */
  isHidden: boolean;
  /** From 0 to 1 while the tile is being dealt. */
  reveal?: Animated.Value;
  children: ReactNode;
}

/** Lifts a tile of the hand that is chosen or can be. */
export function AnimatedHandTile({ isLifted, isGlowing, isHidden, reveal, children }: AnimatedHandTileProps) {
  const reducedMotion = useReducedMotion();
  const [lift] = useState(() => new Animated.Value(isLifted ? 1 : 0));
  useEffect(
    () => guardTableAnimation(() => animateTo(lift, isLifted ? 1 : 0, reducedMotion ? 0 : HAND_SELECT_MS)),
    [lift, isLifted, reducedMotion],
  );

  const translateY = lift.interpolate({ inputRange: [0, 1], outputRange: [0, LIFT] });
  const scale = lift.interpolate({ inputRange: [0, 1], outputRange: [1, LIFTED_SCALE] });
  const tile = (
    <Animated.View
      aria-hidden={isHidden}
      style={[{ transform: [{ translateY }, { scale }] }, isHidden && styles.hidden]}
    >
      {isGlowing && <Glow isStill={reducedMotion} />}
      {children}
    </Animated.View>
  );
  return (
    <Animated.View style={[{ zIndex: isLifted ? 1 : 0 }, reveal && dealtStyle(reveal)]}>{tile}</Animated.View>
  );
}

function Glow({ isStill }: { isStill: boolean }) {
  const opacity = useTurnPulse(!isStill, GLOW);
  return <Animated.View style={[styles.glow, { opacity: isStill ? STILL_GLOW : opacity }]} />;
}

/** The tile is set down from a little above its place. */
const dealtStyle = (reveal: Animated.Value) => ({
  opacity: reveal,
  transform: [
    { translateY: reveal.interpolate({ inputRange: [0, 1], outputRange: [16, 0] }) },
    { scale: reveal.interpolate({ inputRange: [0, 1], outputRange: [0.94, 1] }) },
  ],
});

const styles = StyleSheet.create({
  hidden: { opacity: 0, pointerEvents: 'none' },
  glow: {
    position: 'absolute',
    inset: -4,
    borderWidth: 2,
    borderRadius: 8,
    borderColor: 'rgba(74,222,128,0.9)',
    pointerEvents: 'none',
  },
});
